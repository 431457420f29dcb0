using System.Security.Cryptography;
using Rokkaku.GameServer.Master;
using Rokkaku.GameServer.Rankings;
using Rokkaku.GameServer.Store;
using Rokkaku.Rules.Json;

namespace Rokkaku.GameServer.Friends;

/// <summary>
/// A bot: a player who belongs to the server. With a few bots, new players have friends and invitations, and rankings aren't empty. Bots have
/// accounts like other players, but nobody can log in to these.
/// </summary>
internal sealed class BotPlayer
{
    public const string RelativeFilePath = "settings/neighbours.json";

    private const int LikeChanceDivisor = 3;

    public long id;
    public string name = "", greetings = "";
    public int level, likes;
    public ulong badge, unit, partner, score;
    public int[] items = [];

    /// <summary>Whether this bot and each new player follow each other from the first day.</summary>
    public bool isFriend;

    public static BotPlayer[] ReadAll(string contentFolder) =>
        ContentFileReader.ReadIfExists(Path.Combine(contentFolder, RelativeFilePath), RecordSerializer.Read<BotPlayer[]>) ?? [];

    /// <summary>Creates the accounts of new bots, updates the highest scores of the others, and enters all into the rankings.</summary>
    public static void CreateOrUpdateAll(ServerContext context, MasterContent master)
    {
        foreach (var neighbour in master.Bots)
        {
            var (rows, old) = (neighbour.MakeRows(context.JapanNow, master.Data), new PlayerRows(context.Players.ReadOther(neighbour.id)));
            old.Player.highest_score = Math.Max(old.Player.highest_score, neighbour.score);
            context.SqlDatabase.WriteAsync(connection =>
            {
                var isNew = connection.QueryValue<long>("SELECT 1 FROM account WHERE player = $1", neighbour.id) == 0
                    && Accounts.Add(connection, neighbour.id, Convert.ToHexString(RandomNumberGenerator.GetBytes(32)), context.UtcNow);
                PlayerStore.WriteTables(connection, neighbour.id, (isNew ? rows : old).GetChangesToStore());
                neighbour.EnterContests(connection, FindLatestContests(master, context.JapanNow));
            }).Wait();
        }
    }

    /// <summary>Enters the bots into a contest that may have begun with the new day.</summary>
    public static void EnterContests(Call call)
    {
        var contests = FindLatestContests(call.Server.Master, call.JapanNow);
        call.AddDatabaseChange(connection => Array.ForEach(call.Server.Master.Bots, neighbour => neighbour.EnterContests(connection, contests)));
    }

    /// <summary>Makes some bots and a new player follow each other, so that the new player's list of friends isn't empty.</summary>
    public static void BefriendNewPlayer(ServerContext context, DatabaseConnection connection, long player)
    {
        foreach (var neighbour in context.Master.Bots.Where(neighbour => neighbour.isFriend))
        {
            Follows.Add(connection, player, neighbour.id, context.UtcNow);
            Follows.Add(connection, neighbour.id, player, context.UtcNow);
        }
    }

    /// <summary>Lets each bot that follows the player give the player a like today, with a chance of one in three.</summary>
    public static void GiveDailyLikes(Call call)
    {
        var followers = Follows.FollowersOf(call);
        foreach (var neighbour in call.Server.Master.Bots.Where(
            neighbour => followers.Contains(neighbour.id) && call.Random.Next(LikeChanceDivisor) == 0))
            Likes.Give(call, neighbour.id, call.PlayerId);
    }

    public static bool IsBot(Call call, long player) => Array.Exists(call.Server.Master.Bots, neighbour => neighbour.id == player);

    /// <summary>Makes a bot follow back a player who follows it.</summary>
    public static void FollowBack(Call call, long friend)
    {
        if (IsBot(call, friend)) call.AddDatabaseChange(connection => Follows.Add(connection, friend, call.PlayerId, call.Server.UtcNow));
    }

    private PlayerRows MakeRows(DateTime now, MasterDatabase master)
    {
        var rows = new PlayerRows(StoredPlayer.None);
        NewPlayer.FillTables(rows, name, now, master);
        (rows.Player.greetings, rows.Player.mansion_level, rows.Player.equip_badge_id) = (greetings, level, badge);
        (rows.Player.highest_score, rows.Player.like, rows.FavouriteUnit.unit_id) = (score, likes, unit);
        foreach (var item in items) rows.CharaItems.Add(new U_CharaItem { chara_id = (int)(unit / CharacterId.CARRY), item_id = item });
        return rows;
    }

    /// <summary>Returns the contests whose rankings players can see: the latest and the one before it.</summary>
    private static Contest[] FindLatestContests(MasterContent master, DateTime now) =>
        [.. Contest.FindCurrentAndPast(master.Data.StoryCardDatabase, UnixTime.SecondsOf(now)).Take(2)];

    /// <summary>Enters a bot into the contests that it isn't in yet. Its score there never changes, so it can't overtake players later.</summary>
    private void EnterContests(DatabaseConnection connection, Contest[] contests)
    {
        foreach (var contest in contests.Where(contest => new Scores(connection, contest).Find<RankingList>(id) is null))
            Scores.Enter(connection, contest, MakeRankingRow(contest));
    }

    /// <summary>Creates a bot's row for a contest. The score varies between 75 and 100 % of the bot's best.</summary>
    private RankingList MakeRankingRow(Contest contest) => new()
    {
        public_id = id,
        player_name = name,
        mansion_level = level,
        equip_badge_id = badge,
        unit_id = unit,
        leader_unit_id = unit,
        sub_unit_id = partner,
        highest_score = score * (ulong)(75 + ((id * 7) + (contest.Start / 86400)) % 26) / 100,
        like = likes,
    };
}
