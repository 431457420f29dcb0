using System.Text;
using System.Text.Json;
using Rokkaku.Rules.Json;

namespace Rokkaku.Rules.Battle;

/// <summary>Holds the numbers for damage, coins and the rush, which come from eight master tables.</summary>
public sealed class BattleDatabase
{
    private ScoreConfig? scoreConfig;

    public ScoreConfig GetScoreConfig() => scoreConfig ??= new ScoreConfig();

    /// <summary>
    /// Reads one table into the configuration. All its rows go into the field named <paramref name="subTable"/>. If this name is empty, the table's
    /// first row holds the fields themselves.
    /// </summary>
    public void SetupScore(string json, string subTable)
    {
        var settings = subTable == "" ? GetFirstRowJson(json) : $"{{\"{subTable}\":{json}}}";
        RecordSerializer.ReadInto(GetScoreConfig(), Encoding.UTF8.GetBytes(settings));
    }

    /// <summary>Takes the configuration from the tables of a reply, unless there is one already. Returns false if the reply has none.</summary>
    public bool SetupScore(MasterReply reply)
    {
        if (reply.m_score_config is null) return false;

        scoreConfig ??= MergeScoreConfig(reply.m_score_config, reply);
        return true;
    }

    private static ScoreConfig MergeScoreConfig(ScoreConfig config, MasterReply reply)
    {
        ReplaceIfGiven(ref config.MatchPieceNumMultiplier, reply.m_score_match_bonus?.MatchPieceNumMultiplier);
        ReplaceIfGiven(ref config.SameSizeMultiplier, reply.m_score_samesize_bonus?.SameSizeMultiplier);
        ReplaceIfGiven(ref config.SizeScoreTable, reply.m_score_size_bonus?.SizeScoreTable);
        ReplaceIfGiven(ref config.ChainCoin, reply.m_coin_chain?.ChainCoin);
        ReplaceIfGiven(ref config.ShapeCoinBonus, reply.m_coin_shape_bonus?.ShapeCoinBonus);
        ReplaceIfGiven(ref config.ComboBonusTable, reply.m_combo_bonus?.ComboBonusTable);
        ReplaceIfGiven(ref config.OverKillTime, reply.m_over_kill_time?.OverKillTime);
        return config;
    }

    private static void ReplaceIfGiven<T>(ref T[] own, T[]? given) => own = given is { Length: > 0 } ? given : own;

    private static string GetFirstRowJson(string json)
    {
        using var text = JsonDocument.Parse(json);
        var rows = text.RootElement;
        return rows.ValueKind == JsonValueKind.Array ? rows[0].GetRawText() : json;
    }
}
