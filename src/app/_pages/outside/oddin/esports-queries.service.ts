/*
 * Turns a place in the partner's offer into a query for its matches and tells UserSteps what is
 * seen there. sendAnalytics reads the place, looks up its operation, posts the query and hands the
 * reply to tellMatch or tellList. The last list is kept in this one shared service, because a
 * match opened later gets its position from it.
 */
import { HttpClient, HttpHeaders } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { EsportsMatch } from '../../../core/analytics/esports-match';
import { UserSteps } from '../../../core/analytics/user-steps';
import { AppConfig } from '../../../core/config/app-config';

/** A place in the partner's offer. */
interface Place {
  route?: string;
  type?: string;
  matchId?: string;
  tournamentId?: string;
  sportId?: string;
}

interface QueryReply {
  data?: {
    match?: EsportsMatch | null;
    allMatch?: { edges?: { node: EsportsMatch }[] | null } | null;
  } | null;
}

const operations: Partial<Record<string, 'match' | 'allMatch'>> = {
  '/match': 'match',
  '/historicMatch': 'match',
  '/timeline': 'allMatch',
};

/** Null when it isn't JSON in Base64. */
export function readPlace(route: string): Place | null {
  try {
    const place: unknown = JSON.parse(atob(route));
    // A number or a string in the JSON gives null. The typeof of null is "object" too, so a JSON
    // null also comes out as null, and the caller needs only one check.
    return typeof place === 'object' ? place : null;
  } catch {
    return null;
  }
}

/** The partner tells only where in its offer the user is. What is seen there has to be asked for. */
@Injectable({ providedIn: 'root' })
export class EsportsQueries {
  private readonly http = inject(HttpClient);
  private readonly steps = inject(UserSteps);
  /**
   * Filled by tellList and read by tellMatch.
   */
  private currentMatchList: EsportsMatch[] = [];

  sendAnalytics(route: string): void {
    const { oddinApiUrl, oddinIFrameBrandToken = '' } = AppConfig.icParams;
    const place = readPlace(route);
    // Without an address to ask or a place that can be read, no request is made.
    if (!oddinApiUrl || !place) return;
    const operationName = operations[place.route ?? ''];
    const headers = new HttpHeaders({ 'X-Api-Key': oddinIFrameBrandToken, 'X-Sbi': 'oddin' });
    this.http.post<QueryReply | null>(oddinApiUrl, queryOf(place, operationName), { headers }).subscribe({
      next: (reply) => {
        if (operationName === 'match') this.tellMatch(reply?.data?.match);
        else if (operationName) this.tellList(reply?.data?.allMatch?.edges, place.type ?? '');
      },
      error: () => undefined, // Then nothing is measured.
    });
  }

  private tellMatch(match: EsportsMatch | null | undefined): void {
    if (!match) return;
    // Counted from 1: the third match of the last list gets 3. One that is not in it gets 0, as
    // findIndex then gives -1.
    const position = 1 + this.currentMatchList.findIndex(({ id }) => id === match.id);
    this.steps.tell({ kind: 'esports match shown', match, position });
  }

  private tellList(edges: { node: EsportsMatch }[] | null | undefined, list: string): void {
    // A reply without matches empties the list as well, so that the next position is not counted
    // in an older one.
    this.currentMatchList = (edges ?? []).map(({ node }) => node);
    this.steps.tell({ kind: 'esports listed', matches: this.currentMatchList, list });
  }
}

/**
 * A tournament goes before a sport. With tournamentId "t1" and sportId "s1", tournaments is ["t1"]
 * while sports and sportType are null. With neither, both lists are null and sportType is
 * "ESPORTS".
 */
function queryOf({ type, matchId, tournamentId, sportId }: Place, operationName: string | undefined): object {
  // The setting holds pairs of name and hash: from "match:ab@allMatch:cd" the operation allMatch
  // gets "cd". When no pair has the name, the hash is undefined and drops out of the JSON.
  const hashes = (AppConfig.icParams.oddinApiHashes ?? '').split('@').map((pair) => pair.split(':'));
  const [, sha256Hash] = hashes.find(([name]) => name === operationName) ?? [];
  return {
    operationName,
    variables: {
      matchId: matchId ?? null,
      liveOnly: type === 'live',
      historic: type === 'results',
      sportType: tournamentId || sportId ? null : 'ESPORTS',
      tournaments: tournamentId ? [tournamentId] : null,
      sports: sportId && !tournamentId ? [sportId] : null,
    },
    extensions: { persistedQuery: { version: 1, sha256Hash } },
  };
}
