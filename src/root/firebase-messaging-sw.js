// Shows the pushes that arrive while no page of the client is in view: the library does it by itself.
importScripts('./push-project.js', './firebase-app-compat.js', './firebase-messaging-compat.js');

firebase.initializeApp(self.pushProject);
firebase.messaging();
