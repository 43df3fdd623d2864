import { AuthStateService } from './auth-state.service';

/** An address of the client's, by which another device goes on as the same player. It takes both values. */
export function withSession(authState: AuthStateService, address: string): string {
  const [token, utkn] = [authState.getToken(), authState.getUtkn()];
  if (!token || !utkn) return address;
  const session = `token=${encodeURIComponent(token)}&utkn=${encodeURIComponent(utkn)}`;
  return `${address}${address.includes('?') ? '&' : '?'}${session}`;
}
