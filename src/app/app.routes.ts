import { Routes } from '@angular/router';
import { accountRoutes } from './_pages/account/routes';
import { pokerRoutes } from './_pages/casino/poker/routes';
import { casinoRoutes } from './_pages/casino/routes';
import { virtualRoutes } from './_pages/casino/virtual/routes';
import { extraEventRoutes, liveRoutes } from './_pages/live/routes';
import { offerRoutes } from './_pages/offer/routes';
import { externalFrameRoutes, outsideRoutes } from './_pages/outside/routes';
import { esportsRoutes } from './_pages/outside/oddin/routes';
import { paymentHelpRoutes, paymentRoutes } from './_pages/payments/routes';
import { locationRoutes, withdrawalRoutes } from './_pages/payments/withdrawals/routes';
import { profileRoutes } from './_pages/profile/routes';
import { registrationRoutes } from './_pages/registration/routes';
import { resultRoutes } from './_pages/results/routes';
import { ticketArenaRoutes, ticketRoutes } from './_pages/tickets/routes';
import { RouteGroup } from './core/navigation/nav.service';
import { CasinoLayoutComponent } from './frame/layouts/casino-layout.component';
import { ExternalLinksLayoutComponent } from './frame/layouts/external-links-layout.component';
import { MainLayoutComponent } from './frame/layouts/main-layout.component';
import { RegistrationLayoutComponent } from './frame/layouts/registration-layout.component';
import { SocialLayoutComponent } from './frame/layouts/social-layout.component';
import { VirtualLobbyLayoutComponent } from './frame/layouts/virtual-lobby-layout.component';

/**
 * The layouts, and below each the pages that it frames: groups and routes are matched in this order. A layout
 * stands here once, or it would be built anew, with all its pages, on the way from one route to the other.
 * The lists are there from the start, because bars and menus look up in them which pages exist.
 */
export const routes: Routes = [
  {
    path: '',
    component: MainLayoutComponent,
    children: [
      { path: '', redirectTo: 'home', pathMatch: 'full' },
      ...offerRoutes,
      ...liveRoutes,
      ...resultRoutes,
      ...accountRoutes,
      ...ticketRoutes,
      ...pokerRoutes,
      ...outsideRoutes,
      ...paymentHelpRoutes,
      ...locationRoutes,
      // The player's own pages. On a desktop, the balance and the menu of the profile stand to their left.
      {
        path: '',
        data: { group: 'PROFILE' satisfies RouteGroup },
        children: [...profileRoutes, ...paymentRoutes, ...withdrawalRoutes],
      },
    ],
  },
  { path: '', component: RegistrationLayoutComponent, children: registrationRoutes },
  { path: '', component: CasinoLayoutComponent, children: casinoRoutes },
  { path: '', component: VirtualLobbyLayoutComponent, children: virtualRoutes },
  {
    path: '',
    component: ExternalLinksLayoutComponent,
    children: [...externalFrameRoutes, ...extraEventRoutes, ...esportsRoutes],
  },
  { path: '', component: SocialLayoutComponent, children: ticketArenaRoutes },
  { path: '**', redirectTo: 'home' },
];
