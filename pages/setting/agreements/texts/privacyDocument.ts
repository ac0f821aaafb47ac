import { appName as app, isTablet } from '@/platform/device';
import { operator } from '@/school';
import { colours } from '@/utils/colours';

const { company, email } = operator;

const row = (...cells: string[]) => `<tr>${cells.map((cell) => `<td>${cell}</td>`).join('')}</tr>`;
const table = (heads: string[], rows: string[][]) =>
  `<table border="1" cellspacing="0" cellpadding="6" style="text-align:center">
<tr>${heads.map((head) => `<th>${head}</th>`).join('')}</tr>
${rows.map((cells) => row(...cells)).join('\n')}
</table>`;

const services = table(
  ['第三方SDK名称', '使用场景描述', '所需权限及收集的信息', '第三方政策链接'],
  [['实时语音SDK', '直播课中老师和学生的语音交流', '录音权限', '语音只经过本校的服务器，不发送给第三方']],
);

const permissions = table(
  ['APP权限', '权限与获取信息描述', '权限使用目的及业务场景'],
  [
    ['相机权限', '使用摄像头拍摄照片', '拍摄照片作为头像'],
    ['剪切板读取权限', '读取您复制的内容', '导入您复制的棋谱、打开您复制的对局链接'],
    ['剪切板写入权限', '写入内容到剪切板', '复制棋谱、邀请码'],
    ['设备振动权限', '使设备振动', '比赛开始前提醒'],
    ['网络访问权限', '访问网络、查看网络状态', '连接围棋服务器'],
    ['读取电话状态权限', '读取设备标识', '不使用，我们不会读取您的电话状态'],
    ['存储权限（写入）', '写入外置存储器', '保存分享的图片和学习数据'],
    ['存储权限（读取）', '读取外置存储器', '从相册选择头像'],
    ['录音权限', '使用麦克风录音', '直播课中与老师语音交流'],
    ['支持后台访问位置', '应用在后台时获取位置', '不使用，我们不会收集您的位置'],
  ],
);

/** As the user agreement looks; the page that shows the policy enlarges it twice. */
const [text, line, heading] = isTablet() ? [22.5, 1.6, 30] : [26, 1.4, 34];

/** The whole policy as a page of its own. */
export const privacyDocument = `<html>
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<style>
html { color-scheme: only light; touch-action: pan-x pan-y; }
th { font-weight: bold; }
body { margin: 0 25px 25px; font-family: -apple-system, BlinkMacSystemFont, 'Segoe UI', Roboto, Helvetica, Arial, sans-serif; line-height: ${line}; }
p, td, th, h4 { font-size: ${text}px; }
h3 { font-size: ${heading}px; }
h3, h4 { color: ${colours.ink}; }
</style>
</head>
<body style="font-size:30">
<p>${company}是${app}的提供者（以下简称“我们”）。如果您对本政策有任何疑问，请发送邮件至<a href="mailto:${email}">${email}</a>。</p>
<p>监护人请注意：如果您的孩子未满十四周岁，请您仔细阅读本政策，并在同意之后再让孩子使用。</p>
<p>本政策包含以下内容：<br>
一、我们如何收集和使用您的个人信息<br>
二、我们如何共享、转让、公开披露您的个人信息<br>
三、我们如何保护您的个人信息<br>
四、您如何管理自己的个人信息<br>
五、我们如何处理儿童的个人信息<br>
六、您的个人信息如何在全球范围内转移<br>
七、本政策如何更新<br>
八、我们的联系方式<br>
九、附录：权限申请及应用场景</p>

<h3>引言</h3>
<p>${app}是一个面向孩子的围棋学习应用。我们只收集提供服务所必需的信息，并尽力保护它们的安全。</p>

<h3>一、我们如何收集和使用您的个人信息</h3>
<h4>1.向您提供网络安全及运营安全保障</h4>
<p>为了保证账号登录的安全、防范作弊和排查故障，我们会收集设备标识、设备型号、系统版本和网络状态。</p>
<h4>2.向您提供其他相关产品功能和/或服务</h4>
<p>使用手机号登录时，我们收集手机号码；使用微信、华为或者苹果账号登录时，我们收集该平台提供的账号标识、昵称和头像。我们保存您的学习进度、答题结果、棋谱、等级和围棋币，使您可以在各个设备上继续学习。</p>
<h4>3.基于其它特别情况对您的个人信息的使用</h4>
<p>法律法规要求，或者为了维护您和他人的重大合法权益时，我们可能在未经您同意的情况下使用相关信息。</p>

<h3>二、我们如何共享、转让、公开披露您的个人信息</h3>
<h4>1.共享</h4>
<p>我们不会出售您的个人信息。${app}没有接入统计、推送或者反馈SDK，只使用以下组件：</p>
${services}
<h4>2.转让</h4>
<p>除合并、收购或者破产清算外，我们不会将您的个人信息转让给其他公司或者个人。</p>
<h4>3. 公开披露</h4>
<p>我们只在您单独同意或者法律要求时公开披露您的个人信息。</p>

<h3>三、我们如何保护您的个人信息</h3>
<p>我们使用加密传输、访问控制等措施保护您的个人信息。一旦发生安全事件，我们会及时通知您并采取补救措施。</p>

<h3>四、您如何管理自己的个人信息</h3>
<p>您可以在${app}的设置中查看和修改昵称、头像等信息，也可以在系统设置中随时关闭已经授予的权限。</p>
<p><b>您可以通过客服邮箱申请查询或者注销您的账号。账号注销后，我们会删除您的个人信息，并且无法恢复。</b></p>

<h3>五、我们如何处理儿童的个人信息</h3>
<p>我们只在监护人同意的情况下收集孩子的个人信息。监护人可以随时查询、更正或者删除这些信息。</p>

<h3>六、您的个人信息如何在全球范围内转移</h3>
<p>您的个人信息保存在中华人民共和国境内，我们不会将其转移到境外。</p>

<h3>七、本政策如何更新</h3>
<p>本政策更新后，我们会在${app}内公布。未经您的同意，我们不会减少您按照本政策享有的权利。</p>

<h3>八、我们的联系方式</h3>
<p>您可以发送邮件至客服邮箱与我们联系，我们会在十五个工作日内答复。</p>

<h3>九、附录：权限申请及应用场景</h3>
${permissions}
<p>更新日期：2023年8月04日</p>
<p>生效日期：2022年11月01日</p>
</body>
</html>`;
