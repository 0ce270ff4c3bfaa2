import { Routes } from '@angular/router';
import { JwtLoginPageComponent } from './token-login/jwt-login-page.component';

/** Sign-in by a signed token. The route that loads this says which one: see `JwtLoginData`. */
export const jwtLoginRoutes: Routes = [{ path: '', component: JwtLoginPageComponent }];
