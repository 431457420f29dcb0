/*
 * Builds and upgrades the tables of the game's database through an ordered list of SQL scripts.
 * SQLite's user_version, kept in the database file itself, counts the scripts already applied, so
 * it is also the index of the next one to run. Database calls Migrate on its write connection
 * before its write thread starts, and refuses to open the file when the result is false.
 */
namespace Rokkaku.GameServer.Store;

internal static class Schema
{
    /// <summary>
    /// A script's position is its version, so new ones belong at the end. Databases that have
    /// passed a script never run it again: an edit to it would reach only files that are still
    /// below it. A new file runs them all in order, even creating the score table in the second and
    /// dropping it in the fifth.
    /// </summary>
    private static readonly string[] Steps =
    [
        """
        CREATE TABLE account(
            player INTEGER PRIMARY KEY,
            install BLOB NOT NULL UNIQUE,
            created INTEGER NOT NULL);
        CREATE TABLE login(
            token BLOB PRIMARY KEY,
            player INTEGER NOT NULL,
            expires INTEGER NOT NULL) WITHOUT ROWID;
        CREATE INDEX login_of_player ON login(player);
        CREATE TABLE player_table(
            player INTEGER NOT NULL,
            name TEXT NOT NULL,
            rows BLOB NOT NULL,
            PRIMARY KEY(player, name)) WITHOUT ROWID;
        CREATE TABLE answered(
            number INTEGER PRIMARY KEY AUTOINCREMENT,
            player INTEGER NOT NULL,
            request BLOB NOT NULL,
            reply BLOB NOT NULL);
        CREATE UNIQUE INDEX answered_request ON answered(player, request);
        """,
        """
        CREATE TABLE master_state(state TEXT NOT NULL, since TEXT NOT NULL);
        CREATE TABLE master_row(digest BLOB PRIMARY KEY, since TEXT NOT NULL) WITHOUT ROWID;
        CREATE TABLE score(
            card INTEGER NOT NULL,
            player INTEGER NOT NULL,
            score INTEGER NOT NULL,
            profile BLOB NOT NULL,
            PRIMARY KEY(card, player)) WITHOUT ROWID;
        CREATE INDEX score_of_card ON score(card, score);
        CREATE TABLE team(
            card INTEGER NOT NULL,
            mission INTEGER NOT NULL,
            leader INTEGER NOT NULL,
            sub INTEGER NOT NULL,
            wins INTEGER NOT NULL,
            PRIMARY KEY(card, mission, leader, sub)) WITHOUT ROWID;
        """,
        """
        CREATE TABLE receipt(number TEXT PRIMARY KEY, player INTEGER NOT NULL) WITHOUT ROWID;
        CREATE TABLE follow(
            player INTEGER NOT NULL,
            friend INTEGER NOT NULL,
            since INTEGER NOT NULL,
            PRIMARY KEY(player, friend)) WITHOUT ROWID;
        CREATE INDEX follower ON follow(friend);
        CREATE TABLE liked(
            number INTEGER PRIMARY KEY AUTOINCREMENT,
            player INTEGER NOT NULL,
            friend INTEGER NOT NULL,
            day TEXT NOT NULL,
            UNIQUE(player, friend, day));
        CREATE INDEX liked_friend ON liked(friend);
        CREATE TABLE transfer(
            player INTEGER PRIMARY KEY,
            code TEXT NOT NULL,
            tries INTEGER NOT NULL,
            day TEXT NOT NULL);
        """,
        "ALTER TABLE answered ADD COLUMN created INTEGER NOT NULL DEFAULT 0;",
        """
        CREATE TABLE contest_score(
            card INTEGER NOT NULL,
            start INTEGER NOT NULL,
            player INTEGER NOT NULL,
            score INTEGER NOT NULL,
            profile BLOB NOT NULL,
            PRIMARY KEY(card, start, player)) WITHOUT ROWID;
        CREATE INDEX place_in_contest ON contest_score(card, start, score, player);
        DROP TABLE score;
        """,
        "ALTER TABLE transfer DROP COLUMN tries; ALTER TABLE transfer DROP COLUMN day;",
    ];

    /// <summary>
    /// Updates the database to the newest schema, each step in its own transaction. Returns false if a newer game has updated it further.
    /// </summary>
    public static bool Migrate(DatabaseConnection connection)
    {
        // A new file reports 0 and so starts with the first script.
        var step = (int)connection.QueryValue<long>("PRAGMA user_version");
        // With six scripts, a file at version 4 runs Steps[4] and Steps[5] and ends at 6. A file
        // at 7 skips the loop and keeps 7.
        for (; step < Steps.Length; step++)
        {
            connection.Execute("BEGIN IMMEDIATE");
            connection.Execute(Steps[step]);
            connection.Execute($"PRAGMA user_version = {step + 1}");
            connection.Execute("COMMIT");
        }

        // Only a file that began above the last version differs here.
        return step == Steps.Length;
    }
}
