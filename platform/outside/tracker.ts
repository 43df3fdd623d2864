import { Document, Routes } from '../routing';

export const TRACKER_SCRIPT = '/api/tracker/$lang.js';

/** In the place of the vendor's match trackers, of which nothing is shown yet. */
const script = `window.SRLive = { addWidget: () => 0, getWidget: () => undefined, removeWidget: () => {} };`;

export const trackerRoutes: Routes = {
  'GET /api/tracker/:file': () => new Document('text/javascript', script),
};
