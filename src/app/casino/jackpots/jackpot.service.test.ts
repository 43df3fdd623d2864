/*
 * Drives the real JackpotService through its two inputs, the loaded data and the pushed frames,
 * with the HTTP backend and the overlays replaced. Before each test a first load sets the
 * baseline: 11 is the gold casino jackpot and 14 the scheduled one. The tests then compare the
 * status map, the casino map and the announcements, which follow different rules.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { settled, startClient } from '../../../testing/core';
import { Overlays } from '../../core/overlays/overlays.service';
import { UserInfo } from '../../core/session/user-info';
import { UserService } from '../../core/session/user.service';
import { idsOf, JackpotStatus } from './jackpot-status';
import { JackpotService } from './jackpot.service';

const HOUR = 3_600_000;

const status = (fields: Partial<JackpotStatus>): JackpotStatus => ({
  jackpotConfigId: 11,
  jackpotId: 5,
  status: 0,
  amount: 100,
  ccy: 'EUR',
  lastChangeTime: Date.now(),
  winningUserUuid: null,
  winningDateTime: null,
  ...fields,
});
/**
 * One time fills two fields: `lastChangeTime` decides when a win is too old to hold,
 * `winningDateTime` whether it is new enough to announce.
 */
const won = (jackpotConfigId: number, winningDateTime: number, winningUserUuid = 'other') =>
  status({ jackpotConfigId, status: 1, lastChangeTime: winningDateTime, winningDateTime, winningUserUuid });

const toast = vi.fn(() => Promise.resolve());
const modal = vi.fn(() => Promise.resolve());
let http: HttpTestingController;
let service: JackpotService;
let listChanges: number;

/**
 * Sends a status as a frame and answers with the status map afterwards, as "key: run, amount". A
 * Map keeps the order of insertion, so the expected lists depend on it.
 */
const push = (data: JackpotStatus) => {
  service.updateJackpot({ headers: { ZIP: 'F' }, body: JSON.stringify({ data }) });
  return [...service.jackpotStatusMap].map(
    ([key, { jackpotId, amount }]) => `${key}: ${jackpotId}, ${amount}`,
  );
};

beforeEach(() => {
  toast.mockClear();
  modal.mockClear();
  const value = (id: string) => ({ value: id, level: 'ROOT' });
  http = startClient(
    { parameterValueMap: { M_JACKPOT_GOLD_CONFIG: value('11'), JACKPOT_SCHEDULED_CONFIG: value('14') } },
    [{ provide: Overlays, useValue: { modal, toast } }],
  );
  service = TestBed.inject(JackpotService);
  // Counting starts before the load, so the load itself is change 1.
  listChanges = 0;
  service.getJackpotListObservable().subscribe(() => listChanges++);
  service.loadJackpotData();
  // The win of 11 becomes the last known one and isn't announced; the win of 14 is 4 hours old,
  // beyond the 3 hours that a win is held.
  http
    .expectOne(({ url }) => url.endsWith('getJackpotData.json'))
    .flush({
      11: { activeJackpot: status({}), winningJackpot: won(11, Date.now() - HOUR) },
      14: { activeJackpot: status({ jackpotConfigId: 14 }), winningJackpot: won(14, Date.now() - 4 * HOUR) },
    });
});

it('holds counting and won jackpots, and drops those that are over', () => {
  // Loading puts only the scheduled jackpot into the status map; 11 gets there with its first
  // frame.
  expect([...service.jackpotStatusMap.keys()]).toEqual(['14_0']);
  expect(push(status({ amount: '120' as unknown as number }))).toEqual(['14_0: 5, 100', '11_0: 5, 120']);
  expect(listChanges).toBe(2);
  // Run 4 is older than the held run 5, so the status map refuses it, while the casino map takes
  // the status that came last.
  expect(push(status({ jackpotId: 4, amount: 90 }))).toEqual(['14_0: 5, 100', '11_0: 5, 120']);
  expect(service.getJackpotCasinoMap().get(11)?.data.amount).toBe(90);
  expect(push(status({ jackpotId: 6, amount: 10 }))).toEqual(['14_0: 5, 100', '11_0: 6, 10']);
  // Run 6 replaced run 5 under the same key: the size stayed 2, so no list change was emitted.
  expect(listChanges).toBe(2);
  expect(push(status({ jackpotConfigId: 14, amount: 0 }))).toEqual(['11_0: 6, 10']);
  expect(push(status({ jackpotConfigId: 99, amount: 0 }))).toEqual(['11_0: 6, 10']);
  // A removal has status -1 but deletes the counting entry, `11_0`.
  expect(push(status({ status: -1 }))).toEqual([]);
  expect(service.getJackpotCasinoMap().size).toBe(0);
});

it('takes texts for the numbers they are, and what is left out for 0', () => {
  const text = (id: number) => String(id) as unknown as number;
  push(status({ jackpotConfigId: text(11), jackpotId: text(10), amount: 70 }));
  // As texts '9' would be greater than '10'; only as numbers does run 9 count as the older one.
  push(status({ jackpotConfigId: text(11), jackpotId: text(9), amount: 60 }));
  expect(service.jackpotStatusMap.get('11_0')?.amount).toBe(70);
  expect(service.getJackpotCasinoMap().get(11)?.data.amount).toBe(60);
  // `JSON.stringify` leaves out an undefined field, so the frame has no status and is read as 0.
  push({ ...status({ jackpotId: 11, amount: 80 }), status: undefined as unknown as number });
  expect(service.jackpotStatusMap.get('11_0')?.amount).toBe(80);
  expect(idsOf([{ id: 11 }, { id: '12' }, { id: null }, {}])).toEqual([11, 12]);
});

it('announces a win of the casino once: to the winner as a win, to everybody else in a toast', async () => {
  TestBed.inject(UserService).saveIUserInfo({ uuid: 'me' } as UserInfo);
  const wins: boolean[] = [];
  service.getWiningJackpotSubject().subscribe(({ winningYou }) => wins.push(winningYou));
  const now = Date.now();
  // Of the four, the second repeats a known time and the third is no casino jackpot, which leaves
  // one win of somebody else and one of the user.
  for (const win of [won(11, now - 10), won(11, now - 10), won(14, now), won(11, now, 'me')]) push(win);
  // The announcement waits for the user's data, so nothing has been emitted right after the
  // pushes.
  await settled();
  expect(wins).toEqual([false, true]);
  expect(toast).toHaveBeenCalledOnce();
  expect(modal).toHaveBeenCalledOnce();
});

it('keeps what it holds until a new connection has loaded it anew', () => {
  const held = () => [service.jackpotStatusMap.size, service.getJackpotCasinoMap().size];
  const load = () => {
    service.loadJackpotData();
    return http.expectOne(({ url }) => url.endsWith('getJackpotData.json'));
  };
  // A failed load changes neither map; an empty answer, further down, clears both.
  load().flush(null, { status: 500, statusText: 'Broken' });
  expect(held()).toEqual([1, 1]);
  const request = load();
  expect(held()).toEqual([1, 1]);
  request.flush(null);
  expect(held()).toEqual([0, 0]);
});

it('tells the winner after a break of the line, and nobody else', async () => {
  TestBed.inject(UserService).saveIUserInfo({ uuid: 'me' } as UserInfo);
  const now = Date.now();
  // After the baseline of an hour ago, the first win is new but not the user's, the second is
  // announced, and the third has the time already noted.
  for (const winningJackpot of [won(11, now - 20), won(11, now - 10, 'me'), won(11, now - 10, 'me')]) {
    service.loadJackpotData();
    http
      .expectOne(({ url }) => url.endsWith('getJackpotData.json'))
      .flush({ 11: { activeJackpot: status({}), winningJackpot } });
    await settled();
  }
  expect(toast).not.toHaveBeenCalled();
  expect(modal).toHaveBeenCalledOnce();
});
