// The worker of all pages. Pushes have one of their own, firebase-messaging-sw.js: joined here, each would show twice.

// The cache is for files. What the client asks the platform goes past it, or a dead line would look like
// an error of the server.
self.addEventListener('fetch', (event) => {
  if (event.request.destination === '') event.stopImmediatePropagation();
});

importScripts('./ngsw-worker.js');
