import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { DomainService } from '../../core/http/domain.service';
import { postForm } from '../../core/http/post-form';
import { ZorbResponse } from '../../core/http/zorb-response';

/** The player's answer to what the trader offers for a ticket. The uuid is the offer's. */
@Injectable({ providedIn: 'root' })
export class PrepayoutService {
  private readonly domain = inject(DomainService);
  private readonly http = inject(HttpClient);

  acceptPrepayment(uuid: string): Observable<ZorbResponse> {
    return this.answer('/ticket/acceptPrepayment.json', uuid);
  }

  rejectPrepayment(uuid: string): Observable<ZorbResponse> {
    return this.answer('/ticket/rejectPrepayment.json', uuid);
  }

  private answer(path: string, uuid: string): Observable<ZorbResponse> {
    return postForm(this.http, this.domain.getAddress() + path, { uuid });
  }
}
