using System.Security.Cryptography;
using Rokkaku.GameServer.Master;
using Rokkaku.GameServer.Rankings;
using Rokkaku.GameServer.Store;
using Rokkaku.Rules.Json;

namespace Rokkaku.GameServer.Friends;

/// <summary>
/// A few players who belong to the server, so that nobody is alone in a new house. They have accounts as others do, but
/// nobody can log in to them.
/// </summary>
internal sealed class Neighbours
{
    public const string FileName = "settings/neighbours.json";

    private const int OneOf = 3;

    public long id;
    public string name = "", greetings = "";
    public int level, likes;
    public ulong badge, unit, partner, score;
    public int[] items = [];

    /// <summary>Knows everybody who moves in from the first day.</summary>
    public bool isFriend;

    public static Neighbours[] Read(string contentFolder) =>
        ContentFile.Find(Path.Combine(contentFolder, FileName), JsonFields.Read<Neighbours[]>) ?? [];

    /// <summary>Those who haven't got an account yet get one, and a place in the rankings. The others may have practised since.</summary>
    public static void MoveIn(GameWorld world, MasterContent master)
    {
        foreach (var neighbour in master.Neighbours)
        {
            var (rows, old) = (neighbour.Furnish(world.Now, master.Data), new PlayerRows(world.Players.Peek(neighbour.id)));
            old.Player.highest_score = Math.Max(old.Player.highest_score, neighbour.score);
            world.Store.WriteAsync(connection =>
            {
                var isNew = connection.Find<long>("SELECT 1 FROM account WHERE player = $1", neighbour.id) == 0
                    && Accounts.Add(connection, neighbour.id, Convert.ToHexString(RandomNumberGenerator.GetBytes(32)), world.UtcNow);
                PlayerStore.WriteTables(connection, neighbour.id, (isNew ? rows : old).Changes());
                neighbour.Compete(connection, Shown(master, world.Now));
            }).Wait();
        }
    }

    /// <summary>With the day a new contest may have begun.</summary>
    public static void Compete(Call call)
    {
        var contests = Shown(call.World.Master, call.Now);
        call.Store(connection => Array.ForEach(call.World.Master.Neighbours, neighbour => neighbour.Compete(connection, contests)));
    }

    /// <summary>Nobody's list of friends begins empty.</summary>
    public static void Welcome(GameWorld world, Connection connection, long player)
    {
        foreach (var neighbour in world.Master.Neighbours.Where(neighbour => neighbour.isFriend))
        {
            Follows.Add(connection, player, neighbour.id, world.UtcNow);
            Follows.Add(connection, neighbour.id, player, world.UtcNow);
        }
    }

    /// <summary>One or the other of those who follow a player looks in each day, and likes what she sees.</summary>
    public static void LookIn(Call call)
    {
        var followers = Follows.FollowersOf(call);
        foreach (var neighbour in call.World.Master.Neighbours.Where(neighbour => followers.Contains(neighbour.id) && call.Random.Next(OneOf) == 0))
            Likes.Give(call, neighbour.id, call.PlayerId);
    }

    public static bool Has(Call call, long player) => Array.Exists(call.World.Master.Neighbours, neighbour => neighbour.id == player);

    /// <summary>They are polite: whom they are followed by, they follow.</summary>
    public static void Answer(Call call, long friend)
    {
        if (Has(call, friend)) call.Store(connection => Follows.Add(connection, friend, call.PlayerId, call.World.UtcNow));
    }

    private PlayerRows Furnish(DateTime now, MasterDatabase master)
    {
        var rows = new PlayerRows(PlayerTables.None);
        NewPlayer.Fill(rows, name, now, master);
        (rows.Player.greetings, rows.Player.mansion_level, rows.Player.equip_badge_id) = (greetings, level, badge);
        (rows.Player.highest_score, rows.Player.like, rows.Favorite.unit_id) = (score, likes, unit);
        foreach (var item in items) rows.CharaItems.Add(new U_CharaItem { chara_id = (int)(unit / CharacterId.CARRY), item_id = item });
        return rows;
    }

    /// <summary>The two contests that players can look at.</summary>
    private static Contest[] Shown(MasterContent master, DateTime now) =>
        [.. Contest.At(master.Data.StoryCardDatabase, UnixTime.SecondsOf(now)).Take(2)];

    /// <summary>Once in each contest: nobody falls behind who is already told her place.</summary>
    private void Compete(Connection connection, Contest[] contests)
    {
        foreach (var contest in contests.Where(contest => new Scores(connection, contest).Find<RankingList>(id) is null))
            Scores.Enter(connection, contest, ToRanking(contest));
    }

    /// <summary>Nobody is as good each time: between three quarters and all of what they can do.</summary>
    private RankingList ToRanking(Contest contest) => new()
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
