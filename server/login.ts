import { feature } from './core/feature';
import { accountRoutes } from './login/accounts';
import { aggregatorRoutes } from './login/aggregator';
import { captchaRoutes } from './login/captcha';
import { deliveryRoutes } from './login/deliveries';
import { loginRoutes } from './login/loginService';
import { orderRoutes } from './login/orders';

/** Everything that a client asks over HTTP: accounts, logins and orders. */
export default feature({
  routes: {
    ...accountRoutes,
    ...captchaRoutes,
    ...loginRoutes,
    ...aggregatorRoutes,
    ...orderRoutes,
    ...deliveryRoutes,
  },
});
