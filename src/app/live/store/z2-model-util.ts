import type { LiveMatchHeader, LiveResult } from './live-records';
import type { WireHeader, WireResult } from './wire-records';

/**
 * Sets every field, also those that the record lacks: assigned to a stored header, it clears what the
 * platform no longer sends.
 */
export const parseHeaderObject = (record: WireHeader, hasLmt: boolean): LiveMatchHeader => ({
  id: record.id,
  round: record.r,
  matchCode: record.mc,
  home: record.h,
  away: record.a,
  leagueName: record.lg,
  leagueSortValue: record.lsv,
  sport: record.s,
  sportName: record.sn,
  sportSortValue: record.ssv,
  kickOffTime: record.kot,
  liveStatus: record.ls,
  streamSource: record.ss,
  showInLive: record.liv,
  lastChangeTime: record.lct,
  brMatchId: record.bri,
  imgStreamId: record.sti,
  hasLmt,
  externalId: record.eid,
  matchInfo: record.inf,
  bettingAllowed: record.ba,
  feed: record.fd,
  leagueId: record.lid,
  leagueGroupToken: record.gr,
  bonusDisabled: record.bd,
  feedConstructId: record.fci,
  statsPerformId: record.spi,
  sisCompetitionId: record.sis,
});

/** Sets every field, as `parseHeaderObject` does. */
export const parseResultObject = (record: WireResult): LiveResult => ({
  matchLiveId: record.mi,
  matchCode: record.mc,
  resultType: record.rt,
  phase: record.p,
  phaseStartedTime: record.pst,
  currentPhaseMinute: record.cpm,
  currentMinute: record.cm,
  remainingPeriodTime: record.rpt,
  homeStat: record.hs,
  awayStat: record.as,
  powerPlay: record.pp,
  servingPlayer: record.spl,
  lastChangeTime: record.lct,
  esSource: record.es,
  firstGoal: record.fg,
  lastGoal: record.lg,
});
