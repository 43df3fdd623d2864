import { Injectable } from '@angular/core';
import { strFromU8, unzlibSync } from 'fflate';

/** What arrives on the web socket. */
export interface MessageFrame {
  headers: Partial<Record<string, string>>;
  body: string;
}

/** A frame that does not say is compressed. */
export const isCompressed = ({ headers }: MessageFrame): boolean => (headers.ZIP || 'T') === 'T';

/** The one decoder of message bodies: JSON, plain or as Base64 of a zlib stream. */
@Injectable({ providedIn: 'root' })
export class MessageUtilService {
  /** The decoded body of a frame, or null when it cannot be read. */
  decodeFrame(frame: MessageFrame): unknown {
    return this.decodeMessage(frame.body, isCompressed(frame));
  }

  /** The decoded value, or null when the body cannot be read. */
  decodeMessage(body: string, compressed: boolean): unknown {
    try {
      return JSON.parse(compressed ? strFromU8(unpacked(bytesOf(body))) : body) as unknown;
    } catch (error) {
      console.error(error, 'err msg', body);
      return null;
    }
  }
}

/** Room for what is unpacked, as new odds come several times a second. A whole offer doesn't fit. */
let room: Uint8Array | undefined;

/** Only good until the next call. */
function unpacked(bytes: Uint8Array): Uint8Array {
  room ??= new Uint8Array(1 << 19);
  if (bytes.length * 8 > room.length) return unzlibSync(bytes);
  const content = unzlibSync(bytes, { out: room });
  // What had no room would be missing.
  return content.length < room.length ? content : unzlibSync(bytes);
}

function bytesOf(base64: string): Uint8Array {
  const text = atob(base64);
  const bytes = new Uint8Array(text.length);
  for (let i = 0; i < text.length; i++) bytes[i] = text.charCodeAt(i);
  return bytes;
}
