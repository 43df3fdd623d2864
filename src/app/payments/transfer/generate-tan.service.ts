import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { PlatformApi } from '../../core/http/platform-api';

interface TanReply {
  string?: string | null;
}

/** The player's transaction number. */
@Injectable({ providedIn: 'root' })
export class GenerateTanService {
  private readonly api = inject(PlatformApi);

  /** Null for a player who has none yet. */
  getTan(): Observable<TanReply | null> {
    return this.api.find('/profile/getTan.json');
  }

  /** A new one takes the place of the last. */
  generateTan(): Observable<TanReply> {
    return this.api.get('/profile/generateTan.json');
  }
}
