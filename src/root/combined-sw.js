// One worker for the whole scope: the caching worker now, the push worker joins it here.

// The cache is for files. What the client asks the platform goes past it, or a dead line would look like
// an error of the server.
self.addEventListener('fetch', (event) => {
  if (event.request.destination === '') event.stopImmediatePropagation();
});

importScripts('./ngsw-worker.js');
