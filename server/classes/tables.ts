const CLASSES = `
  CREATE TABLE IF NOT EXISTS classes (
    cid INTEGER PRIMARY KEY AUTOINCREMENT,
    name TEXT NOT NULL,
    desc TEXT NOT NULL DEFAULT '',
    loc TEXT NOT NULL DEFAULT '',
    creator INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE,
    ctime INTEGER NOT NULL
  );
  CREATE TABLE IF NOT EXISTS classMembers (
    cid INTEGER NOT NULL REFERENCES classes (cid) ON DELETE CASCADE,
    uid INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE,
    -- the name within the class, empty for the ordinary one
    nick TEXT NOT NULL DEFAULT '',
    teacher INTEGER NOT NULL DEFAULT 0,
    -- a user's active class has the highest number
    activated INTEGER NOT NULL DEFAULT 0,
    PRIMARY KEY (cid, uid)
  );
  CREATE INDEX IF NOT EXISTS classMembers_uid ON classMembers (uid);
`;

const CLASS_LIFE = `
  ALTER TABLE classes ADD COLUMN notice TEXT NOT NULL DEFAULT '';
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
    paid INTEGER NOT NULL DEFAULT 0,
    UNIQUE (cid, board, period)
  );
  CREATE INDEX classScores_places ON classScores (board, period, score DESC);
  -- who brought those scores; a share outlasts the membership and the account
  CREATE TABLE classShares (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    cid INTEGER NOT NULL REFERENCES classes (cid) ON DELETE CASCADE,
    board TEXT NOT NULL,
    period INTEGER NOT NULL,
    uid INTEGER NOT NULL,
    score INTEGER NOT NULL,
    UNIQUE (cid, board, period, uid)
  );
  -- whose game has counted on a day
  CREATE TABLE countedPairs (
    day INTEGER NOT NULL,
    board TEXT NOT NULL,
    uid INTEGER NOT NULL,
    other INTEGER NOT NULL,
    PRIMARY KEY (day, board, uid, other)
  );
`;

// A score changes its row, so the row can't say whether its board has been paid.
const PAID_BOARDS = `
  CREATE TABLE paidBoards (board TEXT NOT NULL, period INTEGER NOT NULL, PRIMARY KEY (board, period));
  INSERT INTO paidBoards SELECT DISTINCT board, period FROM classScores WHERE paid;
  ALTER TABLE classScores DROP COLUMN paid;
`;

export const classTables = [CLASSES, CLASS_LIFE, PAID_BOARDS, 'CREATE INDEX classes_creator ON classes (creator)'];
