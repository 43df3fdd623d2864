import type { WireHeader } from '../../src/app/live/store/wire-records';
import type { Fixture } from '../offer/fixtures';

/** Sports with trackers and streams at the outside providers. */
export const TRACKED = ['S', 'T', 'B', 'H', 'V'];

type Ids = Pick<WireHeader, 'eid' | 'ss' | 'sti' | 'fci' | 'spi' | 'sis'>;

/** The stream of a match at each source. The codes of running football follow each other, so there is one of each. */
const streams: ((matchCode: number) => Ids)[] = [
  () => ({ ss: 'BRS' }),
  () => ({ ss: 'BRSV2' }),
  (code) => ({ ss: 'IMG', sti: `img-${String(code)}` }),
  (code) => ({ ss: 'SIS', sis: `comp-${String(code)}` }),
  (code) => ({ ss: 'FC', fci: 9_000_000 + code }),
  (code) => ({ ss: 'SP', spi: `fixture-${String(code)}` }),
  // Found by the sport that its outside id names.
  (code) => ({ ss: 'SIS', eid: `SIS_HR_${String(code)}` }),
  () => ({}),
];

/** How outside partners know a running match. "BA" is the mark of those that the bet builder takes. */
export const outsideIds = ({ id, matchCode, sport }: Fixture): Ids => ({
  eid: `${sport === 'S' ? 'BA' : 'VX'}_${String(id)}`,
  ...(TRACKED.includes(sport) ? streams[matchCode % streams.length]?.(matchCode) : {}),
});
