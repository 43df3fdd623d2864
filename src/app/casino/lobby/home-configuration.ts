import type { CasinoHomeConfiguration, CasinoHomeRoom, SentLobby } from './lobby-records';
import { FAVORITES, gamesOfRoom, isShownAnyway, withoutGaps } from './lobby-rules';

/** A room can outlive its lobby. */
type SentRoom = Omit<CasinoHomeRoom, 'iLobby'> & { iLobby?: SentLobby | null };

type SentConfiguration = Omit<CasinoHomeConfiguration, 'casinoHomeRooms'> & {
  casinoHomeRooms?: SentRoom[] | null;
};

/**
 * The configuration of the casino's start page as the platform sends it holds every game of a lobby once for each
 * room: megabytes. This leaves the games that the start page can show.
 */
export function shortened(configuration: SentConfiguration | null): CasinoHomeConfiguration | null {
  if (!configuration) return null;
  const { casinoHomeRooms, ...others } = configuration;
  if (!casinoHomeRooms) return others;
  const rooms = casinoHomeRooms.flatMap(({ iLobby, ...room }) =>
    iLobby ? [withItsGames({ ...room, iLobby: withoutGaps(iLobby) })] : [],
  );
  return { ...others, casinoHomeRooms: rooms };
}

function withItsGames(room: CasinoHomeRoom): CasinoHomeRoom {
  const { casinoRoomCode, iLobby, maxNumberOfGames } = room;
  if (casinoRoomCode === FAVORITES) return room;
  const games = gamesOfRoom(iLobby.lobbyCasinoGames ?? [], casinoRoomCode);
  // Whether some can be shown is only known later. They stay, beside as many as are wanted of the others.
  let left = maxNumberOfGames ?? Infinity;
  const end = games.findIndex(({ casinoGame }) => isShownAnyway(casinoGame) && --left < 0);
  return { ...room, iLobby: { ...iLobby, lobbyCasinoGames: end === -1 ? games : games.slice(0, end) } };
}

export async function readHomeConfiguration(reply: Blob): Promise<CasinoHomeConfiguration | null> {
  const text = await reply.text();
  return text === '' ? null : shortened(JSON.parse(text) as SentConfiguration | null);
}
