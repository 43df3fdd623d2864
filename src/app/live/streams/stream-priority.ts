import type { LiveMatchHeader } from '../store/live-records';

/** Who carries the stream of a match. "BRS" and "BRSV2" are two generations of one provider. */
export type StreamSource = 'BRS' | 'BRSV2' | 'IMG' | 'SIS' | 'FC' | 'SP';

/** The sources of a match that the operator has switched on in a list like "BRS;1$Y#IMG;2$N", with their priorities. */
export function getEnabledStreamSources(
  { streamSource = '' }: LiveMatchHeader,
  streamPriority = '',
): Map<string, number> {
  const entries = streamPriority.split('#').map((entry) => entry.split(/[;$]/));
  const switchedOn = new Map(
    entries.flatMap(([code = '', priority = '', flag]) => (flag === 'Y' ? [[code, parseInt(priority)]] : [])),
  );
  return new Map(
    streamSource.split('#').flatMap((code) => {
      const priority = switchedOn.get(code);
      return priority === undefined ? [] : [[code, priority]];
    }),
  );
}

/** The lowest priority wins; of equal ones, the source that the match names first. */
export function getStreamByPriority(sources: ReadonlyMap<string, number>): string | undefined {
  let best: [code?: string, priority?: number] = [];
  for (const source of sources) {
    if (best[1] === undefined || source[1] < best[1]) best = source;
  }
  return best[0];
}
