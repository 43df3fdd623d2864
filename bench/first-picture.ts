import type { Browser } from 'playwright-core';
import { leftBefore } from '../e2e/devices';

const RUNS = 5;
/** The list of matches that brings the first odds. */
const FIRST_LIST = /\/offer\/\w+\/bonus\/mob\?/;

/** One request of a first visit until the first odds; times are in milliseconds. */
interface Loaded {
  name: string;
  start: number;
  end: number;
  kB: number;
}

interface Visit {
  /** When the page showed anything, and when it showed an odd. */
  picture: number;
  odds: number;
  loaded: Loaded[];
}

export interface FirstPictureFigures {
  picture: number;
  odds: { best: number; median: number };
  files: Loaded[];
  /** Requests that each had to wait for the one before: for the scripts, and for the first list of matches. */
  rounds: { scripts: number; data: number };
}

/** First visits on a slow phone: CPU throttled 4 times, 1.6 Mbit/s, 150 ms a request. */
export async function measureFirstPicture(browser: Browser, origin: string): Promise<FirstPictureFigures> {
  const visits: Visit[] = [];
  for (let run = 0; run < RUNS; run++) visits.push(await visit(browser, origin));
  visits.sort((one, other) => one.odds - other.odds);
  const median = visits[RUNS >> 1];
  if (!visits[0] || !median) throw new Error('There was no visit');

  const { loaded, picture, odds } = median;
  const scripts = loaded.filter(({ name }) => name === '/' || name.endsWith('.js'));
  const list = loaded.find(({ name }) => FIRST_LIST.test(name));
  return {
    picture,
    odds: { best: visits[0].odds, median: odds },
    files: loaded,
    rounds: { scripts: roundsOf(scripts), data: list ? 1 + roundsOf(endedBefore(loaded, list.start)) : NaN },
  };
}

async function visit(browser: Browser, origin: string): Promise<Visit> {
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    deviceScaleFactor: 2,
    isMobile: true,
    hasTouch: true,
    serviceWorkers: 'block', // It starts later, see index.html.
    storageState: leftBefore(origin),
  });
  const page = await context.newPage();
  const devtools = await context.newCDPSession(page);
  await devtools.send('Network.enable');
  await devtools.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: 150,
    downloadThroughput: 1.6e6 / 8,
    uploadThroughput: 750e3 / 8,
  });
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });

  const requests = new Map<string, Loaded>();
  devtools.on('Network.requestWillBeSent', ({ requestId, request, timestamp }) => {
    const name = request.url.replace(origin, '');
    requests.set(requestId, { name, start: timestamp * 1000, end: Infinity, kB: 0 });
  });
  devtools.on('Network.loadingFinished', ({ requestId, timestamp, encodedDataLength }) => {
    const request = requests.get(requestId);
    if (request) Object.assign(request, { end: timestamp * 1000, kB: encodedDataLength / 1000 });
  });

  await page.goto(origin, { waitUntil: 'commit' });
  const shown = await page.waitForFunction(
    () => /\d\.\d\d/.test(document.querySelector('wz-odd')?.textContent ?? '') && performance.now(),
  );
  const odds = Number(await shown.jsonValue());
  const picture = await page.evaluate(
    () => performance.getEntriesByName('first-contentful-paint')[0]?.startTime ?? NaN,
  );
  await context.close();

  const all = [...requests.values()];
  const begin = all[0]?.start ?? 0;
  const loaded = all.map((request) => ({
    ...request,
    start: request.start - begin,
    end: request.end - begin,
  }));
  return { picture, odds, loaded: endedBefore(loaded, odds) };
}

const endedBefore = (requests: Loaded[], time: number): Loaded[] => requests.filter(({ end }) => end <= time);

/** The most requests of which each began when the one before had ended. */
function roundsOf(requests: Loaded[]): number {
  let [rounds, free] = [0, -Infinity];
  for (const { start, end } of [...requests].sort((one, other) => one.end - other.end)) {
    if (start < free) continue;
    rounds++;
    free = end;
  }
  return rounds;
}
