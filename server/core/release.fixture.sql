CREATE TABLE versions (feature TEXT PRIMARY KEY, steps INTEGER NOT NULL);
CREATE TABLE answers (
    id INTEGER PRIMARY KEY,
    uid INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE,
    call TEXT NOT NULL,
    number TEXT NOT NULL,
    -- a packet's bytes, or JSON
    answer NOT NULL,
    time INTEGER NOT NULL
  );
CREATE UNIQUE INDEX answers_wish ON answers (uid, call, number);
CREATE INDEX answers_time ON answers (time);
CREATE TABLE answerSubjects (
    subject TEXT NOT NULL,
    answer INTEGER NOT NULL REFERENCES answers (id) ON DELETE CASCADE,
    PRIMARY KEY (subject, answer)
  ) WITHOUT ROWID;
CREATE INDEX answerSubjects_answer ON answerSubjects (answer);
CREATE TABLE appLog (
    id INTEGER PRIMARY KEY,
    time INTEGER NOT NULL,
    uid INTEGER NOT NULL,
    type TEXT NOT NULL,
    data TEXT NOT NULL
  );
CREATE TABLE accounts (
    uid INTEGER PRIMARY KEY AUTOINCREMENT,
    nickname TEXT NOT NULL DEFAULT '',
    gender INTEGER NOT NULL DEFAULT 0,
    photo TEXT NOT NULL DEFAULT '',
    location TEXT NOT NULL DEFAULT '',
    exp INTEGER NOT NULL DEFAULT 0,
    win INTEGER NOT NULL DEFAULT 0,
    fail INTEGER NOT NULL DEFAULT 0,
    score INTEGER NOT NULL DEFAULT 0,
    phone TEXT NOT NULL DEFAULT '',
    created INTEGER NOT NULL DEFAULT 0,
    role INTEGER NOT NULL DEFAULT 0,
    coin INTEGER NOT NULL DEFAULT 0,
    money INTEGER NOT NULL DEFAULT 0,
    mask INTEGER NOT NULL DEFAULT 0,
    signStart INTEGER NOT NULL DEFAULT 0,
    signCount INTEGER NOT NULL DEFAULT 0,
    teenSeconds INTEGER NOT NULL DEFAULT 0
  , teenDay INTEGER NOT NULL DEFAULT 0);
CREATE UNIQUE INDEX accounts_phone ON accounts (phone) WHERE phone <> '';
CREATE TABLE tickets (
    -- the ticket's digest: who reads this file can log in as nobody
    sid TEXT PRIMARY KEY,
    uid INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE,
    expired INTEGER NOT NULL DEFAULT 0
  );
CREATE INDEX tickets_uid ON tickets (uid);
CREATE TABLE friends (
    uid INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE,
    friend INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE,
    PRIMARY KEY (uid, friend)
  );
CREATE INDEX friends_friend ON friends (friend);
CREATE TABLE classes (
    cid INTEGER PRIMARY KEY AUTOINCREMENT,
    name TEXT NOT NULL,
    desc TEXT NOT NULL DEFAULT '',
    loc TEXT NOT NULL DEFAULT '',
    creator INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE,
    ctime INTEGER NOT NULL
  , notice TEXT NOT NULL DEFAULT '');
CREATE TABLE classMembers (
    cid INTEGER NOT NULL REFERENCES classes (cid) ON DELETE CASCADE,
    uid INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE,
    -- the name within the class, empty for the ordinary one
    nick TEXT NOT NULL DEFAULT '',
    teacher INTEGER NOT NULL DEFAULT 0,
    -- a user's active class has the highest number
    activated INTEGER NOT NULL DEFAULT 0,
    PRIMARY KEY (cid, uid)
  );
CREATE INDEX classMembers_uid ON classMembers (uid);
CREATE TABLE classFeed (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    cid INTEGER NOT NULL REFERENCES classes (cid) ON DELETE CASCADE,
    type TEXT NOT NULL,
    jv TEXT NOT NULL,
    ctime INTEGER NOT NULL
  );
CREATE INDEX classFeed_cid ON classFeed (cid);
CREATE TABLE classDesks (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    cid INTEGER NOT NULL REFERENCES classes (cid) ON DELETE CASCADE,
    type INTEGER NOT NULL,
    cfg TEXT NOT NULL,
    dytime INTEGER NOT NULL,
    status INTEGER NOT NULL DEFAULT 0,
    detail INTEGER NOT NULL DEFAULT 0,
    -- the room of its game
    refid TEXT UNIQUE
  );
CREATE INDEX classDesks_cid ON classDesks (cid);
CREATE TABLE deskSeats (
    desk INTEGER NOT NULL REFERENCES classDesks (id) ON DELETE CASCADE,
    seat INTEGER NOT NULL,
    uid INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE,
    ready INTEGER NOT NULL,
    PRIMARY KEY (desk, seat)
  );
CREATE INDEX deskSeats_uid ON deskSeats (uid);
CREATE TABLE classGames (
    id INTEGER PRIMARY KEY,
    cid INTEGER NOT NULL REFERENCES classes (cid) ON DELETE CASCADE,
    globalid TEXT NOT NULL,
    time INTEGER NOT NULL,
    seat0 INTEGER NOT NULL,
    seat1 INTEGER NOT NULL,
    mainpos INTEGER NOT NULL,
    type INTEGER NOT NULL
  );
CREATE INDEX classGames_cid ON classGames (cid);
CREATE TABLE classScores (
    -- new with each change, so that of equal scores the one reached first has the lower number
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    cid INTEGER NOT NULL REFERENCES classes (cid) ON DELETE CASCADE,
    board TEXT NOT NULL,
    period INTEGER NOT NULL,
    score INTEGER NOT NULL,
    UNIQUE (cid, board, period)
  );
CREATE INDEX classScores_places ON classScores (board, period, score DESC);
CREATE TABLE classShares (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    cid INTEGER NOT NULL REFERENCES classes (cid) ON DELETE CASCADE,
    board TEXT NOT NULL,
    period INTEGER NOT NULL,
    uid INTEGER NOT NULL,
    score INTEGER NOT NULL,
    UNIQUE (cid, board, period, uid)
  );
CREATE TABLE countedPairs (
    day INTEGER NOT NULL,
    board TEXT NOT NULL,
    uid INTEGER NOT NULL,
    other INTEGER NOT NULL,
    PRIMARY KEY (day, board, uid, other)
  );
CREATE TABLE paidBoards (board TEXT NOT NULL, period INTEGER NOT NULL, PRIMARY KEY (board, period));
CREATE INDEX classes_creator ON classes (creator);
CREATE TABLE outsideAccounts (
    kind TEXT NOT NULL,
    id TEXT NOT NULL,
    uid INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE, replacesPhoto TEXT,
    PRIMARY KEY (kind, id)
  );
CREATE INDEX outsideAccounts_uid ON outsideAccounts (uid);
CREATE TABLE teenPasswords (
    uid INTEGER PRIMARY KEY REFERENCES accounts (uid) ON DELETE CASCADE,
    salt BLOB NOT NULL,
    hash BLOB NOT NULL,
    tries INTEGER NOT NULL DEFAULT 0,
    lockedUntil INTEGER NOT NULL DEFAULT 0
  );
CREATE TABLE orders (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    uid INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE,
    idx INTEGER NOT NULL,
    status INTEGER NOT NULL DEFAULT 0,
    -- of the last change
    time INTEGER NOT NULL,
    name TEXT NOT NULL,
    phone TEXT NOT NULL,
    location TEXT NOT NULL
  , paid INTEGER);
CREATE INDEX orders_uid ON orders (uid);
CREATE TABLE feedback (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    uid INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE,
    time INTEGER NOT NULL,
    text TEXT NOT NULL,
    contact TEXT NOT NULL,
    isRead INTEGER NOT NULL DEFAULT 0,
    UNIQUE (uid, text)
  );
CREATE TABLE photos (
    -- never used twice: the office accepts the very photo that it has looked at
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    uid INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE,
    jpeg BLOB NOT NULL,
    -- none until it has been accepted
    path TEXT UNIQUE,
    -- its owner's app has not heard of it yet
    isNews INTEGER NOT NULL DEFAULT 1
  );
CREATE INDEX photos_uid ON photos (uid);
CREATE INDEX photos_news ON photos (isNews);
CREATE TABLE learners (
    uid INTEGER PRIMARY KEY REFERENCES accounts (uid) ON DELETE CASCADE,
    lesson INTEGER NOT NULL DEFAULT 1,
    stage INTEGER NOT NULL DEFAULT 0,
    progress INTEGER NOT NULL DEFAULT 0,
    unlockTime INTEGER NOT NULL DEFAULT 0,
    extra TEXT NOT NULL,
    -- the day for which the activities are counted, by its first second
    day INTEGER NOT NULL
  );
CREATE TABLE finishedStages (
    uid INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE,
    lesson INTEGER NOT NULL,
    stage INTEGER NOT NULL,
    time INTEGER NOT NULL,
    PRIMARY KEY (uid, lesson, stage)
  );
CREATE UNIQUE INDEX learners_code ON learners (extra ->> '$.code');
CREATE TABLE invitations (
    id INTEGER PRIMARY KEY,
    uid INTEGER NOT NULL UNIQUE REFERENCES accounts (uid) ON DELETE CASCADE,
    inviter INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE
  );
CREATE INDEX invitations_inviter ON invitations (inviter);
CREATE TABLE studyDays (
    uid INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE,
    -- its first second
    day INTEGER NOT NULL,
    test_cnt INTEGER NOT NULL,
    test_err_cnt INTEGER NOT NULL,
    test_sec INTEGER NOT NULL,
    video_sec INTEGER NOT NULL,
    duiyi_cnt INTEGER NOT NULL,
    duiyi_succ_cnt INTEGER NOT NULL,
    PRIMARY KEY (uid, day)
  );
CREATE TABLE lastAnswers (
    uid INTEGER PRIMARY KEY REFERENCES accounts (uid) ON DELETE CASCADE,
    qid TEXT NOT NULL,
    secs INTEGER NOT NULL
  );
CREATE TABLE challengers (
    uid INTEGER PRIMARY KEY REFERENCES accounts (uid) ON DELETE CASCADE,
    pointOut INTEGER NOT NULL,
    pointInner INTEGER NOT NULL,
    pointTm INTEGER NOT NULL
  );
CREATE TABLE favourites (
    uid INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE,
    problem TEXT NOT NULL,
    -- where it was met: a category's number or a lesson's stage as in "12_2", which the app tells apart by their types
    place,
    time INTEGER NOT NULL,
    PRIMARY KEY (uid, problem)
  );
CREATE TABLE games (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    globalid TEXT NOT NULL UNIQUE,
    -- empty while the game runs
    serverid TEXT NOT NULL DEFAULT '',
    began INTEGER NOT NULL,
    ended INTEGER NOT NULL DEFAULT 0,
    resultType INTEGER NOT NULL DEFAULT 0,
    file BLOB
  , cfg TEXT NOT NULL DEFAULT '', blackSeat INTEGER NOT NULL DEFAULT 0, isValid INTEGER NOT NULL DEFAULT 0);
CREATE INDEX games_serverid ON games (serverid);
CREATE TABLE gamePlayers (
    game INTEGER NOT NULL REFERENCES games (id) ON DELETE CASCADE,
    seat INTEGER NOT NULL,
    uid INTEGER NOT NULL, ended INTEGER NOT NULL DEFAULT 0,
    PRIMARY KEY (game, seat)
  );
CREATE TABLE runningGames (
    game INTEGER PRIMARY KEY REFERENCES games (id) ON DELETE CASCADE,
    terms TEXT NOT NULL,
    -- the round's begin, the clocks and the undos
    progress TEXT NOT NULL DEFAULT '{}'
  );
CREATE TABLE runningMoves (
    game INTEGER NOT NULL REFERENCES runningGames (game) ON DELETE CASCADE,
    place INTEGER NOT NULL,
    _x INTEGER NOT NULL,
    _y INTEGER NOT NULL,
    _v INTEGER NOT NULL,
    _s INTEGER NOT NULL,
    PRIMARY KEY (game, place)
  ) WITHOUT ROWID;
CREATE INDEX gamePlayers_ended ON gamePlayers (uid, ended, game);
CREATE TABLE reviews (
    review_id TEXT NOT NULL,
    creator_id INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE,
    desc TEXT NOT NULL,
    pay_idx INTEGER NOT NULL,
    pay_coin INTEGER NOT NULL,
    ctime INTEGER NOT NULL,
    status INTEGER NOT NULL DEFAULT 0,
    -- a done request that is deleted only leaves the lists: the child keeps the film that it has paid for
    isListed INTEGER NOT NULL DEFAULT 1,
    PRIMARY KEY (review_id, creator_id)
  );
CREATE INDEX reviews_creator ON reviews (creator_id);
CREATE INDEX reviews_open ON reviews (status) WHERE status = 0;
CREATE TABLE novice_points (
    id INTEGER PRIMARY KEY,
    uid INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE,
    points INTEGER NOT NULL,
    time INTEGER NOT NULL
  );
CREATE INDEX novice_points_by_time ON novice_points (time);
CREATE INDEX novice_points_uid ON novice_points (uid);
CREATE TABLE raceWeeks (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    monday INTEGER NOT NULL,
    stage INTEGER NOT NULL DEFAULT 0,
    isEnrolmentOver INTEGER NOT NULL DEFAULT 0,
    isPaid INTEGER NOT NULL DEFAULT 0,
    rounds TEXT NOT NULL DEFAULT '[]'
  );
CREATE TABLE raceEntrants (
    week INTEGER NOT NULL REFERENCES raceWeeks (id),
    uid INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE,
    fee INTEGER NOT NULL,
    score INTEGER NOT NULL DEFAULT 0,
    -- counts the week's changes: of equal scores the lower stands first
    reached INTEGER NOT NULL,
    barredUntil INTEGER NOT NULL DEFAULT 0,
    PRIMARY KEY (week, uid)
  );
CREATE INDEX raceEntrants_uid ON raceEntrants (uid);
CREATE TABLE raceFields (
    week INTEGER NOT NULL REFERENCES raceWeeks (id),
    place INTEGER NOT NULL,
    _id INTEGER NOT NULL,
    _nick TEXT NOT NULL,
    _photo TEXT NOT NULL,
    _exp INTEGER NOT NULL,
    -- the money that the school owes for the final place
    prize REAL NOT NULL DEFAULT 0,
    PRIMARY KEY (week, place)
  );
CREATE TABLE lessons (
    id INTEGER PRIMARY KEY AUTOINCREMENT, creator INTEGER NOT NULL, cid INTEGER NOT NULL, about TEXT NOT NULL,
    fromlv INTEGER NOT NULL, tolv INTEGER NOT NULL, start INTEGER NOT NULL, duration INTEGER NOT NULL,
    seats INTEGER NOT NULL, password TEXT NOT NULL, price INTEGER NOT NULL, created INTEGER NOT NULL,
    began INTEGER NOT NULL DEFAULT 0, ended INTEGER NOT NULL DEFAULT 0,
    -- nothing but this row and the ratings is left of it
    swept INTEGER NOT NULL DEFAULT 0
  );
CREATE INDEX lessons_creator ON lessons (creator, created);
CREATE TABLE lesson_operations (
    lesson INTEGER NOT NULL REFERENCES lessons (id) ON DELETE CASCADE, key TEXT NOT NULL, value TEXT NOT NULL, uid INTEGER NOT NULL, time INTEGER NOT NULL
  );
CREATE INDEX lesson_operations_lesson ON lesson_operations (lesson);
CREATE TABLE lesson_members (
    lesson INTEGER NOT NULL REFERENCES lessons (id) ON DELETE CASCADE, uid INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE, mutedUntil INTEGER NOT NULL DEFAULT 0, removed INTEGER NOT NULL DEFAULT 0,
    PRIMARY KEY (lesson, uid)
  );
CREATE TABLE lesson_lines (
    lesson INTEGER NOT NULL REFERENCES lessons (id) ON DELETE CASCADE, id INTEGER NOT NULL, type INTEGER NOT NULL, uid INTEGER NOT NULL, time INTEGER NOT NULL,
    text TEXT NOT NULL, PRIMARY KEY (lesson, id)
  );
CREATE TABLE lesson_ratings (
    lesson INTEGER NOT NULL REFERENCES lessons (id) ON DELETE CASCADE, uid INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE, star INTEGER NOT NULL, remark TEXT NOT NULL, PRIMARY KEY (lesson, uid)
  );
CREATE TABLE lesson_rewards (uid INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE PRIMARY KEY, day INTEGER NOT NULL, coins INTEGER NOT NULL);
CREATE TABLE lesson_states (
    lesson INTEGER PRIMARY KEY REFERENCES lessons (id) ON DELETE CASCADE,
    -- JSON of what its members share; lesson_operations holds what has been done since
    state TEXT NOT NULL
  );
CREATE INDEX lessons_unswept ON lessons (id) WHERE NOT swept;
CREATE INDEX lesson_members_uid ON lesson_members (uid);
CREATE INDEX lesson_ratings_uid ON lesson_ratings (uid);
INSERT INTO versions VALUES('answers',3);
INSERT INTO versions VALUES('appLog',1);
INSERT INTO versions VALUES('accounts',3);
INSERT INTO versions VALUES('friends',2);
INSERT INTO versions VALUES('classes',4);
INSERT INTO versions VALUES('outsideAccounts',3);
INSERT INTO versions VALUES('teenPasswords',1);
INSERT INTO versions VALUES('orders',2);
INSERT INTO versions VALUES('feedback',1);
INSERT INTO versions VALUES('photos',1);
INSERT INTO versions VALUES('learners',2);
INSERT INTO versions VALUES('invitations',1);
INSERT INTO versions VALUES('studyDays',1);
INSERT INTO versions VALUES('levelChallenge',2);
INSERT INTO versions VALUES('favourites',1);
INSERT INTO versions VALUES('games',5);
INSERT INTO versions VALUES('reviews',1);
INSERT INTO versions VALUES('noviceWar',2);
INSERT INTO versions VALUES('race',1);
INSERT INTO versions VALUES('live',4);
