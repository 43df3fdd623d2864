import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { DomainService } from './domain.service';
import { notEmpty } from './not-empty';
import { postForm } from './post-form';

/** What a request says in its address. What isn't set is left out. */
export type Values = Record<string, string | number | boolean | null | undefined>;

/** Requests to one of the platform's base addresses. */
class Door {
  constructor(
    private readonly http: HttpClient,
    private readonly base: () => string,
  ) {}

  /**
   * `path` is written as in the platform's own table of routes, such as "/ticketsStatus/:pin/:code.json": it takes the
   * values that it names, and the others are the query. An empty answer has failed.
   */
  get<Reply>(path: string, values: Values = {}): Observable<Reply> {
    return this.find<Reply>(path, values).pipe(notEmpty());
  }

  /** The same where there may be nothing to find: then the answer is null. */
  find<Reply>(path: string, values: Values = {}): Observable<Reply | null> {
    return this.http.get<Reply | null>(this.address(path, values));
  }

  post<Reply>(path: string, body: unknown, values: Values = {}): Observable<Reply> {
    return this.http.post<Reply | null>(this.address(path, values), body).pipe(notEmpty());
  }

  put<Reply>(path: string, body: unknown, values: Values = {}): Observable<Reply> {
    return this.http.put<Reply | null>(this.address(path, values), body).pipe(notEmpty());
  }

  /** The older endpoints take what they are told as a form. */
  postForm<Reply>(path: string, fields: Values, values: Values = {}): Observable<Reply> {
    const address = this.address(path, values);
    return postForm<Reply | null>(this.http, address, Object.fromEntries(written(fields))).pipe(notEmpty());
  }

  /** For what asks by itself, such as a picture. */
  address(path: string, values: Values = {}): string {
    const query = new Map(written(values));
    const place = path.replace(/:(\w+)/g, (_, name: string) => {
      const value = query.get(name);
      if (value === undefined) throw new Error(`${path} needs ${name}`);
      query.delete(name);
      return encodeURIComponent(value);
    });
    const rest = new URLSearchParams([...query]).toString();
    return this.base() + place + (rest && `?${rest}`);
  }
}

const written = (values: Values): [string, string][] =>
  Object.entries(values).flatMap(([name, value]) => (value == null ? [] : [[name, String(value)]]));

/** The way to the platform's endpoints: the older ones, and under `rest` those of its REST interface. */
@Injectable({ providedIn: 'root' })
export class PlatformApi extends Door {
  readonly rest: Door;

  constructor() {
    const http = inject(HttpClient);
    const domain = inject(DomainService);
    super(http, () => domain.getAddress());
    this.rest = new Door(http, () => domain.getRestApiAddress());
  }
}
