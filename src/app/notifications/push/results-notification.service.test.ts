/*
 * Drives ResultsNotificationService through switching a match on and off, clearing out earlier
 * days and following a newly placed ticket. A stub for PushService records what is asked and
 * confirms only the topics a test lets through. Its answers hang on module variables that are set
 * back before each test, while ticket and settings replies are flushed by hand.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { beforeEach, expect, it, vi } from 'vitest';
import { settled, startClient } from '../../../testing/core';
import { playedMatch, playedTicket } from '../../../testing/played-ticket';
import { DeviceStore } from '../../core/device/device-store';
import { DeviceKey } from '../../core/device/stored-keys';
import { PlatformTime } from '../../core/platform-time';
import { PaidInSlips } from '../../ticket/pay-in/paid-in-slips.service';
import { PushService } from './push.service';
import { ResultsNotificationService } from './results-notification.service';

/**
 * Sport "B" without tip types yields a single topic, the plain result; status 0 counts as still
 * ahead.
 */
const match = playedMatch({
  code: 31,
  sport: 'B',
  status: 0,
  kickOffTime: Date.now(),
  ticketStatusTipType: [],
});
/**
 * With a status set and results that are not "LIVE", hasResultAhead drops it, so no topic is asked
 * for it.
 */
const ended = { ...match, code: 32, status: 2, matchResults: { status: 'FINISHED' } };
const ticket = playedTicket({}, [match, ended]);

/** The push service takes every topic, unless a test says otherwise. */
let takes: (topic: string) => boolean;
let token: string | null;
const asked = vi.fn();
let http: HttpTestingController;

const stored = () => TestBed.inject(DeviceStore).get(DeviceKey.resultMatches);

beforeEach(() => {
  takes = () => true;
  token = 'token';
  asked.mockClear();
  // Records the whole list, then confirms only the accepted part, which is all the service may
  // remember.
  const take = (way: string) => (topics: string[]) => {
    asked(way, topics);
    return Promise.resolve(topics.filter((topic) => takes(topic)));
  };
  const pushes = {
    getToken: () => Promise.resolve(token),
    subscribeTopics: take('subscribe'),
    unsubscribeTopics: take('unsubscribe'),
  };
  http = startClient({ icParams: { zorb2ResultsNotificationEnabled: 'true' } }, [
    { provide: PushService, useValue: pushes },
  ]);
});

it('shows as switched on and off only what the push service has confirmed', async () => {
  const results = TestBed.inject(ResultsNotificationService);
  takes = () => false;
  expect(await results.subscribeMatchesForNotification(ticket, [match, ended])).toBe(false);
  expect(results.isMatchSubscribedForNotifications(ticket, match)).toBe(false);

  takes = () => true;
  expect(await results.subscribeMatchesForNotification(ticket, [match, ended])).toBe(true);
  expect(asked).toHaveBeenLastCalledWith('subscribe', ['result_1_7_31']);
  expect(results.isMatchSubscribedForNotifications(ticket, match)).toBe(true);

  takes = () => false;
  expect(await results.unsubscribeMatchesForNotification(ticket, [match])).toBe(false);
  expect(results.isMatchSubscribedForNotifications(ticket, match)).toBe(true);
});

it('gives up the matches of earlier days, once the push service agrees and none can still run', async () => {
  // Months count from 0, so this is 00:30 on 4 February; less three hours of grace it is 21:30 on
  // the 3rd, and only the 2nd lies before that day.
  TestBed.inject(PlatformTime).learn(new Date(2031, 1, 4, 0, 30).getTime());
  const running = '#2031-02-03;1,7,3#2031-02-04;1,7,4';
  await TestBed.inject(DeviceStore).set(DeviceKey.resultMatches, `#2031-02-02;1,6,1;1,6,2${running}`);
  takes = (topic) => topic.endsWith('1');
  await TestBed.inject(ResultsNotificationService).initMatchMap();
  expect(asked.mock.calls).toEqual([['unsubscribe', ['result_1_6_1', 'result_1_6_2']]]);
  // The refused topic keeps its day alive, since withoutTopics drops a day only when no token is
  // left.
  expect(await stored()).toBe(`#2031-02-02;1,6,2${running}`);
});

it.each([
  ['wants results', { bettingDisabled: true }, 1],
  ['wants none', { resultsDisabled: true }, 0],
  ['is unknown to the platform', null, 0],
])('follows a new ticket once it is placed, on a device that %s', async (_, settings, count) => {
  // Has to come first, as it subscribes to the outcomes; with nothing stored it asks the push
  // service for nothing, so the count comes from the ticket alone.
  await TestBed.inject(ResultsNotificationService).initMatchMap();
  TestBed.inject(PaidInSlips).outcomes.next({ uuid: 'refused', placed: false, ticket: null });
  TestBed.inject(PaidInSlips).outcomes.next({ uuid: 'placed', placed: true, ticket: null });
  await settled();
  http.expectOne(({ url }) => url.endsWith('/getTicketByUuid/placed.json')).flush({ ITicket: ticket });
  http.expectOne(({ url }) => url.endsWith('/getNotificationSettings.html')).flush(settings);
  await settled();
  expect(asked).toHaveBeenCalledTimes(count);
});

it('asks for nothing without a push token', async () => {
  token = null;
  await TestBed.inject(ResultsNotificationService).subscribeTicketForResNotifications('placed');
  // The missing token ends the call before the ticket or the settings are requested.
  http.verify();
  expect(asked).not.toHaveBeenCalled();
});
