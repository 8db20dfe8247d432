import type { Reply } from '#proto/services';
import { ageScope, birthOf, LAST_SCOPE } from '#rules/realName';
import type { Routes, Visit } from '../core/routes';
import { Sessions } from '../core/Sessions';
import { type World, worldData, worldRecords } from '../core/World';
import { isSimulated } from '../family/simulatedFamilies';
import { clearAttempts, countAttempt } from './attempts';
import { isCaptchaOf } from './captcha';
import { areManyWaiting, hashPassword, verifyPassword } from './passwords';

interface Account {
  /** Salt and hash of the password. */
  password: string;
  /** Date of birth, such as "2010-05-31". It comes from the identity number, which is not stored itself. */
  birth?: string;
}

const FIRST_NUMBER = 100001;
const LARGEST_NUMBER = 999_999_999;

const accounts = worldRecords<Account>('accounts');
const numbers = worldData('accountNumbers', () => ({ next: FIRST_NUMBER }));
/** Sessions of players who have signed in to an account. The game's login service accepts their tokens. */
export const accountSessions = new Sessions();

/**
 * Limit on the browsers that an account remembers. The one that signed in longest ago is forgotten first. Only a sign-in
 * with the right password adds a browser, so wrong guesses push none out.
 */
const MOST_BROWSERS = 4;
const browsers = worldRecords<string>('ownBrowsers');
/** Sessions that tell an account's own browsers from other visitors with the same network address. */
const ownBrowsers = (world: World) => new Sessions(browsers(world), MOST_BROWSERS);
const BROWSER = 'browser';
/** Limit on the accounts for which one browser keeps a token. Families may share a computer. */
const MOST_IN_BROWSER = 8;

const tokensOf = (visit: Visit) => (visit.cookie(BROWSER) ?? '').split(':', MOST_IN_BROWSER);

function signIn(world: World, uid: number, visit: Visit) {
  const own = ownBrowsers(world);
  const known = tokensOf(visit).filter((token) => own.uidOf(token) > 0);
  // A known browser keeps its token. A new token would count as another browser, and could get lost with the response.
  const ownToken = known.find((token) => own.uidOf(token) === uid);
  const token = own.open(uid, ownToken);
  visit.setCookie(BROWSER, [...new Set([token, ...known])].join(':'));
  return { result: 0, data: { uid, sid: accountSessions.open(uid) } };
}

export const refuse = (err_desc: string): Reply<never> => ({ result: 1, err_desc });
const OTHERS = '这个账号已经有主人啦，换一个吧~';
const TOO_MANY = '现在登录的人太多啦，请稍后再试~';

/** Whether the number belongs to a player. This includes simulated players, even if they are not created yet. */
const isPlayed = (world: World, uid: number) => world.players.has(uid) || isSimulated({ uid });

/**
 * Whether the number is taken, but no account with a password has it. It may belong to a simulated player, or to a
 * player who logs in through a shop.
 */
function isOthers(world: World, uid: number): boolean {
  const isGiven = (uid >= FIRST_NUMBER && uid < numbers(world).next) || isPlayed(world, uid);
  return isGiven && !accounts(world).has(uid);
}

/** Returns an account number that is still free. */
export function newAccountNumber(world: World): number {
  const known = numbers(world);
  while (accounts(world).has(known.next) || isPlayed(world, known.next)) known.next++;
  return known.next++;
}

/** HTTP services for the game's own accounts. */
export const accountRoutes: Routes = {
  /** Signs in to an account. If the number is free, creates the account with this password. */
  async '/UserIdentity/authenticate'(world, { account = '', passwd }, visit) {
    const { address } = visit;
    const uid = /^\d+$/.test(account) ? Number(account) : 0;
    if (uid === 0 || uid > LARGEST_NUMBER) return refuse('账号是不超过9位的数字哦~');
    if (!passwd) return refuse('密码不能为空~');
    // A browser that is known to the account has its own queue and its own count of wrong passwords. So other visitors
    // with the same address cannot lock it out.
    const ownToken = tokensOf(visit).find((token) => ownBrowsers(world).uidOf(token) === uid);
    const asker = ownToken ? `${ownToken} at ${address}` : address;
    if (areManyWaiting(address, asker)) return refuse(TOO_MANY);
    if (isOthers(world, uid)) return refuse(OTHERS);
    if (!accounts(world).has(uid)) {
      const password = await hashPassword(passwd, address);
      // Another request may have taken the number while the password was hashed.
      if (isOthers(world, uid)) return refuse(OTHERS);
      if (!accounts(world).has(uid)) {
        return world.runTransaction(() => {
          accounts(world).set(uid, { password });
          return signIn(world, uid, visit);
        });
      }
    }
    const wait = countAttempt(world, uid, asker);
    if (wait > 0) return refuse(`密码输错太多次啦，请${wait}秒后再试~`);
    if (!(await verifyPassword(passwd, accounts(world).get(uid)!.password, address, asker)))
      return refuse('账号或密码不对哦~');
    clearAttempts(world, uid, asker);
    return world.runTransaction(() => signIn(world, uid, visit));
  },

  /** Returns the account's age group. Accounts without a date of birth count as adults. */
  '/UserIdentity/check'(world, { sid = '' }) {
    const uid = accountSessions.uidOf(sid);
    const account = accounts(world).get(uid);
    if (!account) return refuse('登录已失效，请重新登录');
    const scope = account.birth ? ageScope(account.birth, new Date(world.clock.nowMs)) : LAST_SCOPE;
    return { result: 0, data: { uid, ageScope: scope } };
  },

  async '/gameRegister/registerReal'(world, fields, visit) {
    const { real_name, identification = '', passwd, sec_passwd, vericode = '' } = fields;
    const { address } = visit;
    if (areManyWaiting(address)) return refuse(TOO_MANY);
    if (!isCaptchaOf(visit, vericode)) return refuse('验证码不对哦~');
    if (!passwd || passwd !== sec_passwd) return refuse('两次密码不一致~');
    const birth = birthOf(identification);
    if (!real_name?.trim() || !birth) return refuse('姓名或身份证号不对哦~');
    const password = await hashPassword(passwd, address);
    return world.runTransaction(() => {
      const uid = newAccountNumber(world);
      accounts(world).set(uid, { password, birth });
      return { result: 0, data: { uid } };
    });
  },
};
