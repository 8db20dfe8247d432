import type { Reply } from '#proto/services';
import { ageScope, birthOf, LAST_SCOPE } from '#rules/realName';
import type { Routes, Visit } from '../core/routes';
import { Sessions } from '../core/Sessions';
import { type World, worldData, worldRecords } from '../core/World';
import { isSimulated } from '../family/folk';
import { attempt, forgive } from './attempts';
import { isCaptchaOf } from './captcha';
import { areManyWaiting, hashPassword, verifyPassword } from './passwords';

interface Account {
  /** The salt and the hash. */
  password: string;
  /** "2010-05-31" from the identity number, of which nothing else is kept. */
  birth?: string;
}

const FIRST_NUMBER = 100001;
const LARGEST_NUMBER = 999_999_999;

const accounts = worldRecords<Account>('accounts');
const numbers = worldData('accountNumbers', () => ({ next: FIRST_NUMBER }));
/** Who has signed in at the accounts; the game's login takes it from there. */
export const signedIn = new Sessions();

/**
 * Limit on the browsers that an account remembers. The one that signed in longest ago is forgotten first. Only a sign-in
 * with the right password adds a browser, so wrong guesses push none out.
 */
const MOST_BROWSERS = 4;
const browsers = worldRecords<string>('ownBrowsers');
/** Tells an account's own browsers from others at the same network address. */
const ownBrowsers = (world: World) => new Sessions(browsers(world), MOST_BROWSERS);
const BROWSER = 'browser';
/** Whole families share a computer. */
const MOST_IN_BROWSER = 8;

const tokensOf = (visit: Visit) => (visit.cookie(BROWSER) ?? '').split(':', MOST_IN_BROWSER);

function signIn(world: World, uid: number, visit: Visit) {
  const own = ownBrowsers(world);
  const known = tokensOf(visit).filter((token) => own.uidOf(token) > 0);
  // A known browser keeps its token. A new one would count as another browser, and could get lost with the response.
  const ownToken = known.find((token) => own.uidOf(token) === uid);
  const token = own.open(uid, ownToken);
  visit.setCookie(BROWSER, [...new Set([token, ...known])].join(':'));
  return { result: 0, data: { uid, sid: signedIn.open(uid) } };
}

export const refuse = (err_desc: string): Reply<never> => ({ result: 1, err_desc });
const OTHERS = '这个账号已经有主人啦，换一个吧~';
const TOO_MANY = '现在登录的人太多啦，请稍后再试~';

/** Whether somebody plays under the number, or the world will have somebody who does. */
const isPlayed = (world: World, uid: number) => world.players.has(uid) || isSimulated({ uid });

/** Whether a number has been given to somebody who comes another way. */
function isOthers(world: World, uid: number): boolean {
  const isGiven = (uid >= FIRST_NUMBER && uid < numbers(world).next) || isPlayed(world, uid);
  return isGiven && !accounts(world).has(uid);
}

/** A number that nobody plays under yet. */
export function newNumber(world: World): number {
  const known = numbers(world);
  while (accounts(world).has(known.next) || isPlayed(world, known.next)) known.next++;
  return known.next++;
}

/** The maker's accounts. */
export const accountRoutes: Routes = {
  /** A number that nobody has yet becomes an account with that password. */
  async '/UserIdentity/authenticate'(world, { account = '', passwd }, visit) {
    const { place } = visit;
    const uid = /^\d+$/.test(account) ? Number(account) : 0;
    if (uid === 0 || uid > LARGEST_NUMBER) return refuse('账号是不超过9位的数字哦~');
    if (!passwd) return refuse('密码不能为空~');
    // Each of the account's own browsers has its own turns and guesses, so that others at its address can't block it.
    const ownToken = tokensOf(visit).find((token) => ownBrowsers(world).uidOf(token) === uid);
    const asker = ownToken ? `${ownToken} at ${place}` : place;
    if (areManyWaiting(place, asker)) return refuse(TOO_MANY);
    if (isOthers(world, uid)) return refuse(OTHERS);
    if (!accounts(world).has(uid)) {
      const password = await hashPassword(passwd, place);
      // Much may have happened meanwhile.
      if (isOthers(world, uid)) return refuse(OTHERS);
      if (!accounts(world).has(uid)) {
        return world.change(() => {
          accounts(world).set(uid, { password });
          return signIn(world, uid, visit);
        });
      }
    }
    const wait = attempt(world, uid, asker);
    if (wait > 0) return refuse(`密码输错太多次啦，请${wait}秒后再试~`);
    if (!(await verifyPassword(passwd, accounts(world).get(uid)!.password, place, asker)))
      return refuse('账号或密码不对哦~');
    forgive(world, uid, asker);
    return world.change(() => signIn(world, uid, visit));
  },

  /** Accounts made by signing in have no identity number and count as grown up. */
  '/UserIdentity/check'(world, { sid = '' }) {
    const uid = signedIn.uidOf(sid);
    const account = accounts(world).get(uid);
    if (!account) return refuse('登录已失效，请重新登录');
    const scope = account.birth ? ageScope(account.birth, new Date(world.clock.nowMs)) : LAST_SCOPE;
    return { result: 0, data: { uid, ageScope: scope } };
  },

  async '/gameRegister/registerReal'(world, fields, visit) {
    const { real_name, identification = '', passwd, sec_passwd, vericode = '' } = fields;
    const { place } = visit;
    if (areManyWaiting(place)) return refuse(TOO_MANY);
    if (!isCaptchaOf(visit, vericode)) return refuse('验证码不对哦~');
    if (!passwd || passwd !== sec_passwd) return refuse('两次密码不一致~');
    const birth = birthOf(identification);
    if (!real_name?.trim() || !birth) return refuse('姓名或身份证号不对哦~');
    const password = await hashPassword(passwd, place);
    return world.change(() => {
      const uid = newNumber(world);
      accounts(world).set(uid, { password, birth });
      return { result: 0, data: { uid } };
    });
  },
};
