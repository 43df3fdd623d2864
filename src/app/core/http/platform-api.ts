import { HttpClient, HttpParams } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, EmptyError, Observable, of, throwError } from 'rxjs';
import { DomainService } from './domain.service';
import { notEmpty } from './not-empty';

type Value = string | number | boolean;

/** What a request says in its address, or a form. What isn't set is left out. */
export type Values = Record<string, Value | readonly Value[] | null | undefined>;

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
  get<Reply>(path: string, values?: Values): Observable<Reply> {
    return this.find<Reply>(path, values).pipe(notEmpty());
  }

  /** The same where there may be nothing to find: then the answer is null. */
  find<Reply>(path: string, values?: Values): Observable<Reply | null> {
    return this.ask('GET', path, values);
  }

  /** Here and below an empty answer has failed too; where it means something, add `orNull()`. */
  post<Reply>(
    path: string,
    body: unknown,
    values?: Values,
    headers?: Record<string, string>,
  ): Observable<Reply> {
    return this.ask<Reply>('POST', path, values, { body, headers }).pipe(notEmpty());
  }

  put<Reply>(
    path: string,
    body: unknown,
    values?: Values,
    headers?: Record<string, string>,
  ): Observable<Reply> {
    return this.ask<Reply>('PUT', path, values, { body, headers }).pipe(notEmpty());
  }

  /** The older endpoints take what they are told as a form. */
  postForm<Reply>(path: string, fields: Values, values?: Values): Observable<Reply> {
    // Encodes every character that a form gives a meaning, so that a password arrives as typed.
    const body = new URLSearchParams(given(fields) as Record<string, string>).toString();
    return this.ask<Reply>('POST', path, values, { body, headers: FORM }).pipe(notEmpty());
  }

  /** For what asks in its own way, such as a picture. */
  address(path: string, values?: Values): string {
    const { url, params } = this.locate(path, values);
    const query = params.toString();
    return query ? `${url}?${query}` : url;
  }

  private ask<Reply>(
    method: string,
    path: string,
    values?: Values,
    content?: { body: unknown; headers?: Record<string, string> },
  ): Observable<Reply | null> {
    const { url, params } = this.locate(path, values);
    return this.http.request<Reply | null>(method, url, { ...content, params });
  }

  private locate(path: string, values: Values = {}): { url: string; params: HttpParams } {
    let params = new HttpParams({ fromObject: given(values) });
    const place = path.replace(/:(\w+)/g, (_, name: string) => {
      const value = params.get(name);
      if (value === null) throw new Error(`${path} needs ${name}`);
      params = params.delete(name);
      return encodeURIComponent(value);
    });
    return { url: this.base() + place, params };
  }
}

const FORM = { 'Content-Type': 'application/x-www-form-urlencoded; charset=UTF-8' };

const given = (values: Values): Record<string, Value | readonly Value[]> =>
  Object.fromEntries(Object.entries(values).filter((entry): entry is [string, Value] => entry[1] != null));

/** Lets an empty answer through as null. */
export const orNull =
  <T>() =>
  (answer: Observable<T>): Observable<T | null> =>
    answer.pipe(
      catchError((error: unknown) => (error instanceof EmptyError ? of(null) : throwError(() => error))),
    );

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
