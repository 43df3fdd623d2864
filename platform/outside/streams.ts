import { createHmac } from 'node:crypto';
import { readFileSync } from 'node:fs';
import type { IcParams } from '../../src/app/core/config/app-config';
import type { ZorbResponse } from '../../src/app/core/http/zorb-response';
import type { WireHeader } from '../../src/app/live/store/wire-records';
import { Call, Document, PLATFORM, Refusal, Routes } from '../routing';
import { partnerOrigin } from './partners';

const STREAMS = '/api/streams';
const IMG = '/api/img';
const IMG_OPERATOR = 'vexlor';
const IMG_KEY = 'key of the stream service that only the platform plays';

/**
 * What every stream shows: four seconds, whose end leads on to their start. Read when it is asked for, because
 * tests of the client run the platform where it has no files.
 */
function readClip(): { header: Buffer; picture: Buffer } {
  const clip = readFileSync(new URL('clip.mp4', import.meta.url));
  const start = clip.indexOf('moof') - 4;
  return { header: clip.subarray(0, start), picture: clip.subarray(start) };
}

const LENGTH = 4;
const TICKS = 12_000 * LENGTH;

/** So many parts are on offer at a time. */
const WINDOW = 6;

/** The same picture at its own place in time, so that players take it for one stream without an end. */
function part(number: number): Buffer {
  const copy = readClip().picture;
  copy.writeBigUInt64BE(BigInt(number * TICKS), copy.indexOf('tfdt') + 8);
  return copy;
}

function playlist(): string {
  const first = Math.floor(performance.now() / 1000 / LENGTH);
  const parts = Array.from({ length: WINDOW }, (_, index) => `#EXTINF:${LENGTH},\n${first + index}.m4s`);
  return [
    '#EXTM3U',
    '#EXT-X-VERSION:7',
    `#EXT-X-TARGETDURATION:${LENGTH}`,
    `#EXT-X-MEDIA-SEQUENCE:${first}`,
    '#EXT-X-MAP:URI="header.mp4"',
    ...parts,
    '',
  ].join('\n');
}

/** The address of the stream; nothing unless such a match runs. */
function streamOf(call: Call, isMeant: (match: WireHeader) => boolean): string | undefined {
  const isRunning = call.world.live.now().some(({ header }) => isMeant(header));
  return isRunning ? `${partnerOrigin(call)}${STREAMS}/live.m3u8` : undefined;
}

const imgHash = (timestamp: string): string => createHmac('sha256', IMG_KEY).update(timestamp).digest('hex');

/** Each of the running matches has one source, so any order of them shows all. */
export const parameters = (call: Call): IcParams => ({
  enableMatchStream: 'true',
  streamPriority: 'BRS;1$Y#BRSV2;1$Y#IMG;2$Y#SIS;3$Y#FC;4$Y#SP;5$Y',
  imgStreamBaseUrl: partnerOrigin(call) + IMG,
  imgStreamOperatorId: IMG_OPERATOR,
});

/** Where the client finds the stream of a match, and what stands in for those who carry it. */
export const routes: Routes = {
  /** Streams are for players with money in their account. */
  [`GET ${PLATFORM}/profile/isLiveStreamAllowed.json`]: ({ player }): ZorbResponse => ({
    zorbResponseStatus: player && player.balance > 0 ? 'OK' : 'ERROR',
  }),

  [`GET ${PLATFORM}/stream/m3u8.json`]: (call) => {
    const m3u8Uri = streamOf(call, ({ bri }) => String(bri) === call.query.matchId);
    return { stream: { m3u8Uri } };
  },

  [`GET ${PLATFORM}/sis/v2/stream.json`]: (call) => ({
    hlsUrl: streamOf(call, ({ sis }) => String(sis) === call.query.competitionId),
  }),

  [`GET ${PLATFORM}/sis/stream.json`]: (call) => ({
    hlsUrl: streamOf(call, ({ ss, eid }) => ss === 'SIS' && eid?.slice(4, 6) === call.query.sportCode),
  }),

  [`GET ${PLATFORM}/stream/feedConstruct/getStreamDetails.json`]: (call) => ({
    data: { url: streamOf(call, ({ fci }) => String(fci) === call.query.feedConstructId) },
  }),

  [`GET ${PLATFORM}/img/stream/token.json`]: ({ world }) => {
    const tmstmp = String(world.clock.now());
    return { imgHashedToken: imgHash(tmstmp), tmstmp };
  },

  [`GET ${IMG}/:id/stream`]: (call) => {
    const { operatorId, auth, timestamp = '' } = call.query;
    call.reply.header('access-control-allow-origin', '*');
    if (operatorId !== IMG_OPERATOR || auth !== imgHash(timestamp)) throw new Refusal(403, 'Not authorised');
    return { hlsUrl: streamOf(call, ({ sti }) => sti === call.params.id) };
  },

  [`GET ${STREAMS}/:file`]: ({ params: { file = '' }, reply }) => {
    reply.header('access-control-allow-origin', '*');
    if (file === 'live.m3u8') return new Document('application/vnd.apple.mpegurl', playlist());
    return new Document('video/mp4', file === 'header.mp4' ? readClip().header : part(parseInt(file)));
  },
};
