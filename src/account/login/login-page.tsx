import { goTo } from '#core/navigation/screens';
import { LoginScreen } from './login-screen';

/** The login as a place of its own. */
export function LoginPage() {
  return <LoginScreen answer={() => goTo('/buy')} />;
}
