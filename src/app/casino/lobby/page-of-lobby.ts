import { pageAddress } from '../../core/navigation/page-address';
import { RoutePath } from '../../core/navigation/route-path';

/** The lobby of virtual games stands apart from the casino's. */
export const pageOfLobby = (implementationName: string, code: string): string =>
  pageAddress(implementationName === 'virtual' ? '/lobby' : RoutePath.CASINO_LOBBY, implementationName, code);
