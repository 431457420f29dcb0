using System.Text.Json.Nodes;
using Rokkaku.GameServer;
using Rokkaku.GameServer.Players;
using Rokkaku.GameServer.Rankings;
using Rokkaku.Rules.Ciphers;
using Rokkaku.Rules.Json;

namespace Rokkaku.Bench;

/// <summary>A game server with generated content, and players who own all of its characters.</summary>
internal sealed class ServerGame : IDisposable
{
    private const int ChainCard = 801;
    private const int ContestCard = 300;
    private const int Units = 120;
    private const int Cards = 60;
    private const int Steps = 5;

    private readonly string folder = Directory.CreateTempSubdirectory("rokkaku-bench-").FullName;
    private readonly GameServerHost host;
    private readonly CipherSettings ciphers;
    private readonly int players;

    /// <param name="players">The number of players who can log in.</param>
    /// <param name="ranked">The number of other players who have taken part in a contest.</param>
    public ServerGame(int players, int ranked = 0)
    {
        this.players = players;
        var settings = Path.Combine(folder, CipherSettings.RelativeFilePath);
        Directory.CreateDirectory(Path.GetDirectoryName(settings)!);
        File.Copy(Path.Combine(Folders.FindContentFolder(), CipherSettings.RelativeFilePath), settings);
        ciphers = CipherSettings.Parse(File.ReadAllText(settings));
        WriteMaster();
        var options = new GameServerOptions { ContentFolder = folder, DataFolder = Path.Combine(folder, "data") };
        AddPlayers(options, ranked);
        host = GameServerHost.Start(options);
    }

    /// <summary>Returns the body of a request that changes one of the player's rows. It differs from one number to the next.</summary>
    public static string NextChange(int n) =>
        $$"""{"chain_card_id": {{ChainCard}}, "leader_unit_id": {{IdOf(n % 2)}}, "sub_unit_id": {{IdOf(1 - (n % 2))}}}""";

    public ServerClient[] Login()
    {
        var clients = Enumerable.Range(0, players).Select(n => new ServerClient(host.Address, NameOf(n), ciphers.CreateTransportCipher())).ToArray();
        Task.WaitAll([.. clients.Select(client => client.Login())]);
        return clients;
    }

    public void Dispose()
    {
        host.Stop();
        Directory.Delete(folder, recursive: true);
    }

    private static ulong IdOf(int unit) => 10010000UL + ((ulong)unit * 10000);

    private static string NameOf(int player) => $"bench-player-{player}";

    private void WriteMaster()
    {
        var master = new MasterReply
        {
            m_unit = [.. Enumerable.Range(0, Units).Select(n => new UnitInfo { UnitId = IdOf(n), Rarity = UnitRarityId._1 })],
            m_story_card =
            [
                .. Enumerable.Range(1, Cards).Select(CardOf),
                new() { StoryCardId = ContestCard, CardType = StoryCardType.ScoreAttack, MissionIds = [new()], EndTime = long.MaxValue / 2 },
            ],
            m_chain_card = [new StoryCardInfo { ChainCardId = ChainCard, CardType = StoryCardType.ChainBattle1, BattleCount = 5 }],
        };
        Directory.CreateDirectory(Path.Combine(folder, "master"));
        foreach (var (name, table) in JsonNode.Parse(RecordSerializer.Write(master))!.AsObject())
        {
            if (name.StartsWith("m_", StringComparison.Ordinal) && table is not null)
                File.WriteAllText(Path.Combine(folder, "master", name + ".json"), table.ToJsonString());
        }
    }

    /// <summary>Creates a ranking row. Every player gets a different score.</summary>
    private static RankingList RankingRowOf(int player) => new()
    {
        public_id = player,
        player_name = NameOf(player),
        highest_score = (ulong)(player * 7919L % 300_007),
        unit_id = IdOf(1),
        leader_unit_id = IdOf(1),
        sub_unit_id = IdOf(2),
    };

    private static StoryCardInfo CardOf(int id) => new()
    {
        StoryCardId = id,
        MissionIds = [.. Enumerable.Range(id * 10, Steps).Select(mission => new MissionIndex { MissionId = mission })],
    };

    private void AddPlayers(GameServerOptions options, int ranked)
    {
        using var context = new ServerContext(options);
        var snapshot = JsonNode.Parse(RecordSerializer.Write(FullSnapshot.Of(context.Master.Data)))!.AsObject();
        var tables = snapshot.Where(table => table.Value is JsonArray || table.Key == "u_player")
            .Select(table => KeyValuePair.Create(table.Key, System.Text.Encoding.UTF8.GetBytes(table.Value!.ToJsonString()))).ToList();
        context.SqlDatabase.WriteAsync(connection =>
        {
            for (var n = 0; n < players; n++)
            {
                Accounts.Add(connection, n + 1, NameOf(n), context.UtcNow);
                PlayerStore.WriteTables(connection, n + 1, tables);
            }

            var contest = Contest.FindCurrentAndPast(context.Master.Data.StoryCardDatabase, UnixTime.SecondsOf(context.JapanNow))[0];
            for (var n = 0; n < players + ranked; n++) Scores.Enter(connection, contest, RankingRowOf(n + 1));
        }).GetAwaiter().GetResult();
    }
}
