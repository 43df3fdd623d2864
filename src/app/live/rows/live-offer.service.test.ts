/*
 * Checks the two texts of the live offer service with tables of phases, sports and times. The
 * service injects nothing, so one plain instance serves both tables.
 */
import { LiveOfferService } from './live-offer.service';

const service = new LiveOfferService();
/**
 * Built in local time because formatDate prints local time, so the expected text holds in any time
 * zone. Month 2 is March.
 */
const kickOff = new Date(2030, 2, 7, 18, 30).getTime();

// FRAME35 and FRAME36 stand on both sides of the last frame that is shown by name.
it.each([
  ['FIRST_HALF', 'S', 37, "37'"],
  ['FIRST_HALF', 'S', undefined, ''],
  ['FIRST_HALF', 'ES', 37, 'match_live_status.FIRST_HALF'],
  ['PAUSE', 'S', 45, 'match_live_status.PAUSE_S'],
  ['PAUSE', 'H', 45, 'match_live_status.PAUSE'],
  ['FIRST_PAUSE', 'B', 10, 'match_live_status.FIRST_PAUSE_B'],
  ['FIRST_PAUSE_CS', 'CS', 10, 'match_live_status.FIRST_PAUSE_CS_CS'],
  ['FRAME35', 'SN', 10, 'match_live_status.FRAME35'],
  ['FRAME36', 'SN', 10, "10'"],
  ['NOT_STARTED', 'ES', 0, '07.03 18:30'],
])('phase %s of sport %s at minute %s reads %s', (phase, sport, minute, text) => {
  expect(service.getMinuteOrKickOffTime(phase, minute, kickOff, sport)).toBe(text);
});

// 6005 seconds are 100 minutes and 5 seconds: minutes don't roll over into hours. 0 seconds is a
// time and still shows, while undefined lets ice hockey fall back to the minute.
it.each([
  ['B', 'SECOND_QUARTER', 65, 5, ' 01:05'],
  ['H', 'EXTRATIME_HOCKEY', 6005, 5, ' 100:05'],
  ['B', 'FIRST_QUARTER', 0, 5, ' 00:00'],
  ['B', 'PAUSE', 65, 5, ''],
  ['B', 'FIRST_PERIOD', undefined, 12, ''],
  ['H', 'FIRST_PERIOD', undefined, 12, " 12'"],
  ['S', 'FIRST_HALF', 65, 5, ''],
])('sport %s in %s with %s seconds left, minute %s: "%s"', (sport, phase, seconds, minute, text) => {
  expect(service.calculateRemainingTime(sport, phase, seconds, minute)).toBe(text);
});
