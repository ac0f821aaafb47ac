// Written by tools/art/descriptions.ts from the pictures and their list.

/** Plates and keys by their colour, each with its folder. */
export const colours: Readonly<Record<string, string>> = {
  '#b8600f': `
    account/hw_icon account/pingguo account/weixin afterAvatar/detailButton aiPlay/accept aiPlay/bigSlider
    aiPlay/firstSilder aiPlay/smallSlideBtn aiPlay/startChallenge breakThrough/number_bg chat/slider
    chesshouse/addTeacher chesshouse/changeClass chesshouse/create chesshouse/exitClass chesshouse/member
    chesshouse/menu chesshouse/myRankBg chesshouse/rank chesshouse/record chesshouse/selected chesshouse/setting
    chesshouse/tabSlider chesshouse/topClass chesshouse/trend common/askConfirm common/btn_orange_390_128
    common/btn_orange_489_160 common/btn_orange_498_160 common/defeat common/next_btn common/peace common/up_btn
    common/victory common/vs course/catalogue course/lockedLabel course/tab course/videoIcon exchangeGift/confirm
    exchangeGift/exchange exercises/answer exercises/answer_gray exercises/back exercises/back_gray
    exercises/cancel_favorite exercises/cancel_shixia exercises/copy exercises/errors_btn exercises/favorite
    exercises/gxgg exercises/help exercises/shixia exercises/switch_black exercises/switch_gray
    exercises/switch_white exercises/teacher_video exercises/ygg home/VS home/chesshouse home/czds
    home/dayPractise home/dz home/gift home/miji home/more home/pet home/shezhi home/signIn home/task_icon
    home/tkdq home/waitReview home/wdcg home/winbook_icon home/zbkt knockout/fail knockout/in knockout/vs
    knockout/win live/icon_js live/photoLabel live/playback loadingAnimation/start matchCondition/13lwk
    matchCondition/19lwk matchCondition/9lwk matchCondition/hyyz noviceBattle/fail noviceBattle/pad13c
    noviceBattle/pad13x noviceBattle/pad19x noviceBattle/pad9 noviceBattle/phone13c noviceBattle/phone13x
    noviceBattle/phone19x noviceBattle/phone9 noviceBattle/phoneStartMatch noviceBattle/rank noviceBattle/rank1
    noviceBattle/rank2 noviceBattle/rank3 noviceBattle/startMatch noviceBattle/win onlineList/aiPlay
    onlineList/challenge onlineList/failBg onlineList/sheng onlineList/tab_an onlineList/wyxqan pet/click
    pet/progressBottom pet/selected playResult/again questionBank/next_btn questionBank/up_btn
    quickStart/leftUserBg quickStart/ready quickStart/startMatch race/confirm race/firstMedal race/firstStep
    race/latestWeekData race/secondMedal race/thirdMedal resultStrong/failFlag resultStrong/peaceFlag
    resultStrong/winFlag review/alreayReview room/cancelLuoZi room/cancelShiXia room/cd_bcqp room/cd_fqys
    room/cd_fxqj room/cd_qzdm room/cd_sqdm room/cd_sqheq room/cd_sqhq room/closeInfluence room/closeReview
    room/confirmLuoZi room/dyjq room/hqp room/levelBg room/menu room/offline room/openInfluence room/review
    room/reviewVideo room/rightSide room/showCount room/sliderMinBg room/surrender room/testPutNode
    signIn/alreadySignIn signIn/confirm studyReport/share task/getBtn task/okBtn userInfo/challenge video/record
    video/titleBar video/titlePlate vsSearchCondition/confirm x_battle/img_bg2 x_battle/item1 x_battle/item3
    x_battle/item4 x_battle/match_btn_bg x_misc/x_btn_ok
  `,
  '#3a75bd': `
    aiPlay/refuse common/askCancel common/btn_blue_498_160 common/btn_bule_390_120 playResult/leaveRoom
    quickStart/rightUserBg race/secondStep result/titleBlue room/oppositeAct room/reviewBack search/cancel
    x_battle/img_bg1 x_battle/item2
  `,
  '#25609f': `
    battleHistory/defeatBg live/scrollBg newQuestionLib/gradeOn newQuestionLib/tabOn noviceBattle/rankMyBg
    noviceBattle/sideSelected race/numsBg
  `,
  '#3f8526': `
    chesshouse/ClickSet chesshouse/addMember chesshouse/detailClick course/tick course/videoIconOn
    exchangeGift/already exchangeGift/okTick exchangeGift/using onlineList/refreshO onlineList/watch pet/using
    playResult/reviewAsk race/thirdStep room/fp_mjstjan room/ownAct search/addOrRemove task/goToFin userInfo/add
    video/versionOn
  `,
  '#c2452d': `
    chesshouse/deleteMember common/btn_red_498_160 common/title_bg1 exchangeGift/coinBg home/dengji
    noviceBattle/rankBanner pet/unLock race/bigBanner result/titleRed room/vicChess
  `,
  '#7a3a10': `
    battleHistory/vicBg chesshouse/chuiBg common/toast exercises/badge_bg exercises/tm_num home/zhuozi
    live/choiceOn newQuestionLib/lastBadge room/newXKBg
  `,
  '#2c6249': `
    battleHistory/alReadyReview live/slate live/waitCard newQuestionLib/explain pet/greenProgress room/blackBg
  `,
  '#fff7e1': `
    account/shurukuang afterAvatar/avatarBg afterAvatar/inputBg afterAvatar/otherDetailBg aiPlay/bg aiPlay/circle
    aiPlay/dropdownBg breakThrough/item_bg chesshouse/addTM chesshouse/detailBgCommon chesshouse/memeberCommon
    chesshouse/menuBg chesshouse/rankBg chesshouse/recordItem chesshouse/recordListCommon chesshouse/userInfoBg1
    chesshouse/weekBg common/askBoxBg common/box_bg common/leftSideList common/leftUnSelected common/pannle_bg
    common/pannle_bg6 common/pannle_bg7 common/refreshModal common/rightSideList common/sysAvatarBg
    common/tick_40_40_gray course/bubble exchangeGift/addressBg exchangeGift/cardBg exchangeGift/exchangeLater
    exercises/operate_bg exercises/operate_bg_phone exercises/right_serial exercises/tm_bg exercises/tm_bg_phone
    finish/good_bg home/moreBg home/tx_kuang live/choice live/dialog live/menu matchCondition/bg
    newQuestionLib/rowCenter newQuestionLib/rowLeft newQuestionLib/tile noviceBattle/avatarBg
    noviceBattle/floatAvatarBg noviceBattle/phoneFloatAvatarBg noviceBattle/rankAvatarBg noviceBattle/rankBg
    noviceBattle/ruleBg onlineList/duanlan onlineList/yuan pet/bubble pet/rightBg playResult/bg
    questionBank/operate_bg questionBank/tm_bg quickStart/bg quickStart/matchAvatarBg race/bgDown race/bgMiddle
    race/knockItemBg race/menuBg race/pointRaceBg race/ruleModalBg result/box result/panel resultStrong/failBg
    resultStrong/failMB resultStrong/winMB review/modalBg review/reviewItemBg room/cd_k room/fpkuang
    room/sliderMaxBg room/userBg room/whiteBg search/bg search/seachBar setting/avatarBg setting/bookBg
    setting/bookLeft setting/bookRightBorder setting/bookRightCenter setting/copy setting/exchangeAvatarBg
    setting/settingItemBg setting/unbind setting/zhong setting/zuo signGift/bg signIn/bg studyReport/contentBg
    studyReport/ewm task/bgCenter task/modal task/rightBg teenMode/forParent teenMode/teenModeModal
    userInfo/avatarBg userInfo/bg video/frame video/frameCenter vsSearchCondition/circle x_setting/x_parent_verify
  `,
  '#ffe9bd': `
    aiPlay/slideBigBg aiPlay/slideMiddleBg aiPlay/slideSmallBg boardSkins/board3 boardSkins/board6
    chesshouse/noticeScroll chesshouse/rankNumBg chesshouse/tabBg chesshouse/unselected exercises/conten_bg
    newQuestionLib/categoryOn newQuestionLib/grade newQuestionLib/tab noviceBattle/rankNumBg onlineList/tab_di
    pet/progressBg pet/sProgressB pet/unSelected quickStart/conditionBg resultStrong/winBg room/ccBg
    room/phoneButtonBg setting/unSelected studyReport/infoBg task/unSelected
  `,
  '#ffdf8e': `
    account/title aiPlay/banner aiPlay/smallBanner boardSkins/board5 breakThrough/name_bg chesshouse/memberBanner
    chesshouse/titleBanner common/btn_348_139 common/selectedAvatarBg common/title_bg_750_180 course/currentBubble
    exchangeGift/title exercises/remark_bg exercises/title_1 live/dialogTitle matchCondition/btb
    noviceBattle/unSideSelected onlineList/activeItemBg race/knockOutTitlebg race/titleBg room/fp_jg search/title
    setting/banner setting/selected studyReport/title task/banner task/selected video/version
  `,
  '#e8b870': `
    boardSkins/board0 chat/separator common/leftSelected home/wyxq newQuestionLib/practise noviceBattle/rankSep
    quickStart/grid13 quickStart/grid19 quickStart/grid9 race/bgUP room/qpBg search/separatorLine setting/nickSep
    x_battle/qipan_13bg x_battle/qipan_19bg x_battle/qipan_9bg
  `,
  '#d6d2ca': `
    boardSkins/board7 breakThrough/item_bg_gray chesshouse/inactiveTag common/btn_gray_498_160 exchangeGift/used
    signIn/alreadyConfirm task/finBtn
  `,
  '#c3e093': `
    boardSkins/board1 knockout/out
  `,
  '#dfd5f7': `
    boardSkins/board2 course/video
  `,
  '#c8edda': `
    boardSkins/board4
  `,
};

/** Pictures with words: their size, and what they say. */
export const words = `
  account/hw_icon:165:165:华为 account/pingguo:165:165:苹果 account/weixin:165:165:微信
  battleHistory/collectionTime:240:64:收藏时间 battleHistory/course:240:64:课程 battleHistory/grid_:240:64:棋盘
  battleHistory/order:240:64:序号 battleHistory/questionContent:240:64:题目 battleHistory/result:240:64:结果
  battleHistory/vsInfo:240:64:对局信息 battleHistory/vsTime:240:64:时间 chat/iconS:200:80:表情 chat/iconUS:200:80:表情
  chat/txtS:200:80:短语 chat/txtUS:200:80:短语 chesshouse/changeClass:300:86:切换班级 chesshouse/dayAct:260:80:每日活跃榜
  chesshouse/exitClass:300:86:退出班级 chesshouse/lastWeekAct:300:70:上周 chesshouse/lastWeekInact:300:70:上周
  chesshouse/member:300:86:班级成员 chesshouse/menu:152:148:菜单 chesshouse/pointerWeek:260:80:每周积分榜
  chesshouse/rank:152:148:班级榜 chesshouse/record:300:86:对局记录 chesshouse/setting:300:86:班级设置
  chesshouse/title:520:130:班级排行榜 chesshouse/todayAct:300:70:今日 chesshouse/todayInAct:300:70:今日
  chesshouse/topClass:152:148:班级课堂 chesshouse/trend:300:86:班级动态 chesshouse/weekAct:300:70:本周
  chesshouse/weekInact:300:70:本周 chesshouse/yesterdayAct:300:70:昨日 chesshouse/yesterdayInAct:300:70:昨日
  common/defeat:110:110:负 common/loadingText:240:60:加载中... common/next_btn:392:132:下一关 common/peace:110:110:和
  common/up_btn:392:132:上一关 common/victory:110:110:胜 common/vs:128:86:VS course/catalogue:94:95:目录
  course/lockedLabel:130:56:待解锁 exchangeGift/BBBBB:260:64:礼品图片 exchangeGift/exchangeHistory:260:64:兑换记录
  exchangeGift/exchangeStatus:260:64:兑换状态 exchangeGift/name:260:64:礼品名称 exchangeGift/updateTime:260:64:更新时间
  exercises/answer:138:147:答案 exercises/answer_gray:138:147:答案 exercises/back:138:147:悔棋
  exercises/back_gray:138:147:悔棋 exercises/cancel_favorite:138:147:已收藏 exercises/cancel_shixia:138:147:退出试下
  exercises/coin_title:620:170:恭喜获得 exercises/copy:138:147:复制 exercises/err_text:249:71:回答错误
  exercises/errors_btn:138:147:错题本 exercises/favorite:138:147:收藏 exercises/gxgg:300:300:恭喜过关
  exercises/help:138:147:求助 exercises/shixia:138:147:试下 exercises/suc_icon:249:71:回答正确
  exercises/switch_black:138:147:换色 exercises/switch_gray:138:147:换色 exercises/switch_white:138:147:换色
  exercises/teacher_video:138:147:讲解 exercises/victory_title:460:120:闯关成功 exercises/ygg:300:300:已过关
  finish/comeon_font:609:171:继续加油！ finish/good_font:557:171:太棒了！ home/VS:128:86:VS home/chesshouse:99:130:班级
  home/czds:131:130:吃子大赛 home/dayPractise:152:148:每日练习 home/dz:235:120:新手大战 home/gift:152:148:礼物
  home/miji:98:130:技巧 home/more:94:130:更多 home/pet:152:147:宠物 home/shezhi:104:130:设置 home/signIn:152:147:签到
  home/task_icon:220:228:任务 home/tkdq:235:250:题库大全 home/waitReview:152:148:复盘 home/wdcg:131:130:无敌闯关
  home/winbook_icon:140:128:死活常形 home/wyxq:235:250:我要下棋 home/zbkt:131:130:直播课堂 knockout/fail:54:62:负
  knockout/finRace:300:60:决赛 knockout/g13:300:60:25进13 knockout/g25:300:60:50进25 knockout/g44:300:60:7进4
  knockout/g46:300:60:四组对决 knockout/g56:300:60:五组对决 knockout/g66:300:60:六组对决 knockout/g7:300:60:13进7
  knockout/half:300:60:半决赛 knockout/in:54:62:进 knockout/out:54:62:汰 knockout/vs:73:47:VS knockout/win:54:62:胜
  live/icon_js:46:46:师 live/photoLabel:160:50:主讲老师 live/playback:120:100:回放
  loadingAnimation/dabiaoti:1310:359:青檀学弈 loadingAnimation/start:327:327:开始
  loadingAnimation/xiaobiaoti:1184:255:和鸮博士一起学围棋 matchCondition/13lwk:780:440:13路
  matchCondition/19lwk:780:440:19路 matchCondition/9lwk:780:440:9路 matchCondition/hyyz:780:440:好友约战
  newQuestionLib/columnCourse:160:60:课程 newQuestionLib/columnNumber:160:60:序号
  newQuestionLib/columnProblem:160:60:题目 newQuestionLib/columnTime:160:60:时间 noviceBattle/fail:54:62:负
  noviceBattle/pad13c:922:406:13路吃子 noviceBattle/pad13x:922:406:13路围空 noviceBattle/pad19x:922:406:19路围空
  noviceBattle/pad9:922:406:9路吃子 noviceBattle/phone13c:936:325:13路吃子 noviceBattle/phone13x:936:325:13路围空
  noviceBattle/phone19x:936:325:19路围空 noviceBattle/phone9:936:325:9路吃子 noviceBattle/rank1:110:130:1
  noviceBattle/rank2:110:130:2 noviceBattle/rank3:110:130:3 noviceBattle/rank:138:143:排行榜
  noviceBattle/win:54:62:胜 onlineList/aiPlay:165:165:鸮博士 onlineList/failBg:54:62:负 onlineList/sheng:54:62:胜
  onlineList/vspk:128:70:VS onlineList/wxz_dydt:320:90:对弈大厅 onlineList/wxz_hylb:320:90:好友列表
  onlineList/wxz_qslb:320:90:棋手列表 onlineList/xz_dydt:320:90:对弈大厅 onlineList/xz_hylb:320:90:好友列表
  onlineList/xz_qslb:320:90:棋手列表 playResult/defeat:460:180:失败 playResult/heqi:460:180:和棋
  playResult/victory:460:180:胜利 questionBank/next_btn:138:147:下一题 questionBank/up_btn:138:147:上一题
  quickStart/ready:130:110:已准备 race/firstMedal:104:124:1 race/latestWeekData:330:94:上周数据
  race/listAvatar:200:64:头像 race/listNick:200:64:昵称 race/listPoint:200:64:积分 race/listRank:200:64:名次
  race/listStatus:200:64:状态 race/secondMedal:104:124:2 race/startRace:570:91:比赛即将开始 race/thirdMedal:104:124:3
  resultStrong/failFlag:152:143:负 resultStrong/peaceFlag:152:143:和 resultStrong/winFlag:152:143:胜
  review/AIreview:1240:400:AI复盘 review/alreayReview:180:180:已复盘 review/vipReview:1240:400:老师复盘
  room/cancelLuoZi:138:147:取消 room/cancelShiXia:152:148:退出试下 room/cd_bcqp:340:94:保存棋谱 room/cd_fqys:340:94:放弃一手
  room/cd_fxqj:340:94:分享棋局 room/cd_qzdm:340:94:强制点目 room/cd_sqdm:340:94:申请点目 room/cd_sqheq:340:94:申请和棋
  room/cd_sqhq:340:94:申请悔棋 room/closeInfluence:152:148:关闭形势 room/closeReview:152:148:关闭复盘
  room/confirmLuoZi:138:147:落子 room/dyjq:152:148:对弈技巧 room/hqp:152:148:换棋盘 room/menu:152:148:菜单
  room/offline:95:62:离线 room/openInfluence:152:148:形势 room/review:152:148:复盘 room/reviewVideo:152:148:复盘视频
  room/showCount:152:148:手数 room/surrender:152:148:认输 room/testPutNode:152:148:试下
  signIn/alreadySignIn:150:130:已签到 signIn/title:483:127:每日签到 x_battle/item1:480:300:在线对弈
  x_battle/item2:480:300:人机对弈 x_battle/item3:480:300:新手大战 x_battle/item4:480:300:对局记录 x_misc/x_btn_ok:452:145:确认
`;
