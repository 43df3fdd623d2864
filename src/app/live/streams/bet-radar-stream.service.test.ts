/*
 * Drives the stream service against a faked HTTP backend and checks which addresses it asks for,
 * which headers go along and what address comes out. A fresh client, a stored session and a
 * service are set up before each test, and matches are built from a few fields over a running
 * default. Replies are flushed by hand, so a stream's address is there as soon as the last one is
 * given. The remaining tests cover matches without a usable id, when a stream is offered, and the
 * text about the least stake.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { startClient } from '../../../testing/core';
import { AppConfig } from '../../core/config/app-config';
import { AuthStateService } from '../../core/session/auth-state.service';
import type { LiveMatchHeader } from '../store/live-records';
import { BetRadarStreamService } from './bet-radar-stream.service';

/**
 * Every source is switched on with the same priority, so the match's own `streamSource` alone
 * decides which one is opened.
 */
const ALL = 'BRS;1$Y#BRSV2;1$Y#IMG;1$Y#SIS;1$Y#FC;1$Y#SP;1$Y';

let http: HttpTestingController;
let service: BetRadarStreamService;

beforeEach(async () => {
  const icParams = {
    enableMatchStream: 'true',
    streamPriority: ALL,
    imgStreamBaseUrl: 'https://img.example',
    imgStreamOperatorId: 'op',
    statsPerformApiUrl: 'https://sp.example',
  };
  http = startClient({ properties: { context: 'zorb' }, icParams });
  // Without a stored token, the checks that `x-auth-token` is absent would pass even if the
  // session were sent.
  await TestBed.inject(AuthStateService).saveToken('session', null, null, null);
  service = TestBed.inject(BetRadarStreamService);
});

const match = (fields: Partial<LiveMatchHeader>): LiveMatchHeader => ({
  matchCode: 1,
  hasLmt: false,
  liveStatus: 'RUNNING',
  ...fields,
});

/** What the platform and the partners are asked, each with its reply. */
type Exchanges = Record<string, object>;

// Exchanges stand in the order of the requests: IMG and SP ask the partner only once the
// platform's token reply is in. In the first row `m3u8Uri` wins over `url`, because a `stream` is
// present. A `sisCompetitionId` of 0 counts as missing, so the sport code is cut from
// `externalId`: "SIS_HR_7" gives "HR".
it.each<[Partial<LiveMatchHeader>, Exchanges]>([
  [
    { streamSource: 'BRS', brMatchId: 7 },
    { '/zorb/stream/m3u8.json?matchId=7': { stream: { m3u8Uri: 'found' }, url: 'other' } },
  ],
  [{ streamSource: 'BRSV2', brMatchId: 7 }, { '/zorb/stream/m3u8.json?matchId=7': { url: 'found' } }],
  [
    { streamSource: 'IMG', imgStreamId: 'i7' },
    {
      '/zorb/img/stream/token.json': { imgHashedToken: 'hash', tmstmp: 99 },
      'https://img.example/i7/stream?operatorId=op&auth=hash&timestamp=99&thumbnail=true': {
        hlsUrl: 'found',
      },
    },
  ],
  [
    { streamSource: 'SIS', sisCompetitionId: 'c7', externalId: 'SIS_HR_7' },
    { '/zorb/sis/v2/stream.json?competitionId=c7&mobile=true': { hlsUrl: 'found' } },
  ],
  [
    { streamSource: 'SIS', sisCompetitionId: 0, externalId: 'SIS_HR_7' },
    { '/zorb/sis/stream.json?sportCode=HR&mobile=true': { hlsUrl: 'found' } },
  ],
  [
    { streamSource: 'SP', statsPerformId: 'f7' },
    {
      [`/zorb/stream/statsPerform/getAccessToken.json?fixtureId=f7&referer=${location.origin}`]: {
        data: { outletKey: 'outlet', assetId: 'asset', oauthAccessToken: 'token' },
      },
      'https://sp.example/livestreamlaunch/outlet/asset?_fld=sl,aLng,sTok,mFmt,fst,fet,sst,set,pa,lTyp&_fmt=json':
        { launchInfo: { streamLauncher: [{ launcherURL: 'found' }] } },
    },
  ],
])('opens the stream of %j, and shows nobody the session', (fields, exchanges) => {
  const found: unknown[] = [];
  service.openMatchStream(match(fields))?.subscribe((address) => found.push(address));
  for (const [address, reply] of Object.entries(exchanges)) {
    // Platform paths are resolved against the page's origin; the partners' absolute addresses stay
    // as they are.
    const asked = http.expectOne(new URL(address, location.origin).href);
    expect(asked.request.headers.has('x-auth-token')).toBe(false);
    asked.flush(reply);
  }
  expect(found).toEqual(['found']);
});

it('asks for a stream of FeedConstruct in the name of the player', () => {
  const found: unknown[] = [];
  service
    .openMatchStream(match({ streamSource: 'FC', feedConstructId: 7 }))
    ?.subscribe((address) => found.push(address));
  const asked = http.expectOne(({ url }) => url.endsWith('/getStreamDetails.json'));
  expect(asked.request.params.get('feedConstructId')).toBe('7');
  expect(asked.request.headers.get('x-auth-token')).toBe('session');
  asked.flush({ data: { url: 'found' } });
  expect(found).toEqual(['found']);
});

// The known sources are switched on but find no id in the match; "NEW" and undefined yield no
// enabled source at all.
it.each(['BRS', 'BRSV2', 'IMG', 'SIS', 'FC', 'SP', 'NEW', undefined])(
  'asks nobody when %s does not know the match',
  (streamSource) => {
    expect(service.openMatchStream(match({ streamSource }))).toBeNull();
  },
);

// Naming SIS among the sources is enough to require a running match, even beside BRS.
it.each([
  ['true', 'BRS', 'STOPPED', true],
  ['true', 'BRS#SIS', 'STOPPED', false],
  ['true', 'BRS#SIS', 'RUNNING', true],
  ['true', '', 'RUNNING', false],
  ['false', 'BRS', 'RUNNING', false],
])('with streams %s, a match of "%s" that is %s: offered %s', (on, streamSource, liveStatus, isOffered) => {
  // Takes effect although the service already exists, since `streamEnabled` reads the parameters
  // at each call.
  AppConfig.icParams = { ...AppConfig.icParams, enableMatchStream: on };
  expect(service.streamEnabled(match({ streamSource, liveStatus }))).toBe(isOffered);
});

it('says how much has to be bet, once', () => {
  AppConfig.parameterValueMap = {
    BET_MINIMALNA_UPLATA: { value: 100, level: 'ROOT' },
    B_VALUTA: { value: 'RSD', level: 'ROOT' },
  };
  // Only the first `$$N` is filled; the two spaces come from joining amount and currency.
  expect(service.replaceStreamNotAllowedMessage('From $$N, not $$N')).toBe('From 100  RSD, not $$N');
});
