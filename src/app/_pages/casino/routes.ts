import { Routes } from '@angular/router';

export const casinoRoutes: Routes = [];
