import type { LobbiesInfo, LobbySummary } from '../../../casino/lobby/lobby-records';

/** In their order; virtual games have a lobby of their own elsewhere. */
export const lobbyTabs = (lobbies: LobbiesInfo): LobbySummary[] =>
  Object.values(lobbies)
    .filter(({ implementationName }) => implementationName !== 'virtual')
    .sort((one, other) => (one.order ?? Infinity) - (other.order ?? Infinity) || 0);
