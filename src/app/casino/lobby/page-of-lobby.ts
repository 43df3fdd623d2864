import { RoutePath } from '../../core/navigation/route-path';

/** The lobby of virtual games stands apart from the casino's. */
export const pageOfLobby = (implementationName: string, code: string): string =>
  [
    implementationName === 'virtual' ? '/lobby' : RoutePath.CASINO_LOBBY,
    encodeURIComponent(implementationName),
    encodeURIComponent(code),
  ].join('/');
