using System.Collections.Concurrent;
using System.Text;
using Rokkaku.GameServer.Friends;
using Rokkaku.Rules.Ciphers;
using Rokkaku.Rules.Json;

namespace Rokkaku.GameServer.Master;

/// <summary>The game's content, parsed for the rules of the server and prepared for sending.</summary>
public sealed class MasterContent
{
    private static readonly Dictionary<string, string> EmptyJsonByTable = typeof(MasterReply).GetFields()
        .Where(field => field.Name.StartsWith("m_", StringComparison.Ordinal))
        .ToDictionary(field => field.Name, field => field.FieldType.IsArray ? "[]" : "null");

    private static readonly string[] DrawTableNames =
        [.. RecordSerializer.KeysOf(typeof(GachaListResponse)).Where(name => name.StartsWith("m_", StringComparison.Ordinal))];

    private readonly MasterRowTimestamps rowTimestamps;
    private readonly CipherSettings cipherKeys;
    private readonly ConcurrentDictionary<DateTime, RetryingLazy<ReusableReplyStart>> changeReplies = [];

    public MasterContent(ServerContext context)
    {
        var folder = context.Options.ContentFolder;
        Files = new MasterFiles(Path.Combine(folder, "master"));
        ServerSettings = ServerSettings.Read(folder);
        Bots = Friends.BotPlayer.ReadAll(folder);
        ContentFileReader.ReadIfExists(Path.Combine(folder, "master", "TextCommonJPN.json"), text =>
        {
            Data.TextDatabase.SetupCommon(text);
            return text;
        });
        var tables = new MasterReply();
        foreach (var (name, empty) in EmptyJsonByTable) Files.ReadTableInto(tables, name, empty);
        Data.FillTables(tables);
        cipherKeys = context.CipherKeys;
        using var crypt = cipherKeys.CreateTransportCipher();
        AllTablesReply = new ReusableReplyStart(crypt, SerializeTables(Files.FindTableJson));
        Challenges =
        [
            .. Files.Rows<M_Challenge>("m_challenge").Select(ChallengeDefinition.FromRow),
            .. Files.Rows<M_ChallengeEvent>("m_challenge_event").Select(ChallengeDefinition.FromRow),
        ];
        Draws = ReadDraws();
        EventShops = Files.Rows<M_EventShop>("m_event_shop");
        MonthlySpendingLimits = Files.Rows<M_ProductLimit>("m_product_limit");
        Drops = Files.Rows<M_ItemDrop>("m_item_drop");
        DropRewards = Files.Rows<DropReward>("m_drop_reward");
        PerBattleScoreRewards = Files.Rows<PerBattleScoreReward>("m_every_score_reward");
        RankingRewards = Files.Rows<M_ScoreAttackRanking>("m_score_attack_ranking");
        FriendTotalScoreRewards = Files.Rows<M_ScoreAttackFollowRanking>("m_score_attack_follow_ranking");
        rowTimestamps = new MasterRowTimestamps(context.SqlDatabase, Files, [.. EmptyJsonByTable.Keys, .. DrawTableNames]);
        LastUpdated = rowTimestamps.Update(context.JapanNow);
    }

    public MasterFiles Files { get; }

    public ServerSettings ServerSettings { get; }

    internal BotPlayer[] Bots { get; }

    public MasterDatabase Data { get; } = new();

    public ChallengeDefinition[] Challenges { get; }

    /// <summary>The tables of all parcels and lucky bags. Clients get them with the list of what is on offer, not with the other tables.</summary>
    public GachaListResponse Draws { get; }

    public M_EventShop[] EventShops { get; }

    public M_ProductLimit[] MonthlySpendingLimits { get; }

    public M_ItemDrop[] Drops { get; }

    public DropReward[] DropRewards { get; }

    public PerBattleScoreReward[] PerBattleScoreRewards { get; }

    public M_ScoreAttackRanking[] RankingRewards { get; }

    public M_ScoreAttackFollowRanking[] FriendTotalScoreRewards { get; }

    public DateTime LastUpdated { get; }

    /// <summary>The master tables, for clients that request all rows.</summary>
    public ReusableReplyStart AllTablesReply { get; }

    /// <summary>Returns the rows that have changed since the given time. The reply is prepared once, and then kept.</summary>
    public ReusableReplyStart GetChangesReply(DateTime time) => changeReplies.GetOrAdd(rowTimestamps.LastChangeBefore(time), state => new(() =>
    {
        using var crypt = cipherKeys.CreateTransportCipher();
        return new ReusableReplyStart(crypt, SerializeTables(rowTimestamps.CreateChangedRowsReader(state)));
    })).Value;

    private GachaListResponse ReadDraws()
    {
        var rows = new GachaListResponse();
        foreach (var table in DrawTableNames) Files.ReadTableInto(rows, table);
        return rows;
    }

    /// <summary>Writes the tables, as the beginning of a JSON reply.</summary>
    /// <param name="find">Returns the JSON of the table with this name, or null to write none of its rows.</param>
    private static byte[] SerializeTables(Func<string, byte[]?> find)
    {
        var text = new MemoryStream();
        text.WriteByte((byte)'{');
        foreach (var (name, empty) in EmptyJsonByTable)
        {
            text.Write(Encoding.ASCII.GetBytes($"\"{name}\":"));
            text.Write(find(name) ?? Encoding.ASCII.GetBytes(empty));
            text.WriteByte((byte)',');
        }

        return text.ToArray();
    }
}
