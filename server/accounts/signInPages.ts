import { randomBytes } from 'node:crypto';
import { z } from 'zod';
import type { WeChatAnswer } from '@/wire';
import { text } from '../core/calls';
import { escapeHtml, htmlPage } from '../core/html';
import type { School } from '../core/school';
import type { OutsideAccounts } from './outsideAccounts';
import { type WechatUser, wechatUsers } from './vendors';

const invitation = z.object({ redirect_uri: text(500).default(''), state: text(200).default('') });
const answered = z.object({ code: text(200).default(''), state: text(200).default('') });

/** WeChat's sign-in: its QR page, where a test user is chosen instead of scanning, and the exchange of the codes. */
export function signInPages(school: School, outside: OutsideAccounts) {
  const codes = new Map<string, WechatUser>();

  function takeCode(code: string): WechatUser | undefined {
    const user = codes.get(code);
    codes.delete(code);
    return user;
  }

  school.page('/connect/qrconnect', { query: invitation }, ({ query, request }) => {
    outside.checkOffered(request);
    const address = query.redirect_uri;
    const target = /^https?:/.test(address) && URL.canParse(address) ? new URL(address) : undefined;
    // The code that goes along is as good as a login, so it stays in this house.
    if (!target || target.host !== request.headers.host) return page('<p>redirect_uri 参数错误</p>');
    const buttons = wechatUsers.map((user) => {
      const code = randomBytes(16).toString('hex');
      codes.set(code, user);
      school.after(5 * 60_000, () => codes.delete(code));
      target.searchParams.set('code', code);
      target.searchParams.set('state', query.state);
      return `<a href="${escapeHtml(target.href)}">${escapeHtml(user.nickname)}</a>`;
    });
    return page(`<h1>微信登录</h1><p>请选择一位测试用户</p>${buttons.join('')}`);
  });

  school.page('/wxwebloginnew', { query: answered }, ({ query }) => {
    const user = outside.exchange(query.code, takeCode);
    const answer = JSON.stringify({ ...describe(user), state: query.state });
    // The script is given its text as a text, in which nothing can end the script.
    const literal = JSON.stringify(answer).replaceAll('<', '\\u003c');
    return page(`<p>${user ? '登录中…' : '登录已失效，请返回重试'}</p>
      <script>
        const answer = ${literal};
        if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(answer);
        else window.parent.postMessage(answer, location.origin);
      </script>`);
  });

  school.api('wxapplogin', { query: answered, open: true }, ({ query, request }) => {
    outside.checkOffered(request);
    return describe(outside.exchange(query.code));
  });
}

function describe(user: WechatUser | undefined): WeChatAnswer {
  return { _type: 'wxweblogin', ...(user ?? { errcode: 40029, errmsg: 'invalid code' }) };
}

const STYLE = `a { display: block; width: 12em; margin: 1em auto; padding: 0.7em; border-radius: 2em; color: white; background: #07c160; text-decoration: none; }`;

const page = (content: string) => htmlPage('微信登录', STYLE, content);
