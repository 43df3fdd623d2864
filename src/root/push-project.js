// The operator's project at the push service. Pages and the worker of pushes read it.
self.pushProject = {
  apiKey: 'vexlor-push-key',
  appId: '1:100200300400:web:0123456789abcdef',
  projectId: 'vexlor',
  messagingSenderId: '100200300400',
};
