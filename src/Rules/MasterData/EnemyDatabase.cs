using Rokkaku.Rules.Battle;

namespace Rokkaku.Rules.MasterData;

/// <summary>The enemies with their rules and hit points, and the types of pieces.</summary>
public sealed class EnemyDatabase(MasterDatabase master)
{
    private readonly MasterTable<int, PieceTypeData> pieceTable = new(piece => piece.PieceTypeId);
    private readonly MasterTable<ulong, EnemyData> enemyTable = new(enemy => enemy.EnemyId);
    private readonly MasterTable<int, EnemyRuleSet> enemyRuleTable = new(rules => rules.RuleSetId);
    private readonly MasterTable<int, EnemyLevelToHP> enemyHPTable = new(row => row.EnemyLevel);

    public void SetupPieces(string json) => pieceTable.Read(json);

    public bool SetupPieces(MasterReply reply) => pieceTable.SetRowsIfAny(reply.m_piece_type);

    public void SetupEnemy(string json) => enemyTable.Read(json);

    public bool SetupEnemy(MasterReply reply) => enemyTable.SetRowsIfAny(reply.m_enemy);

    public void SetupEnemyRule(string json) => enemyRuleTable.Read(json);

    public bool SetupEnemyRule(MasterReply reply) => enemyRuleTable.SetRowsIfAny(reply.m_enemy_rule_set);

    public void SetupEnemyHP(string json) => enemyHPTable.Read(json);

    public bool SetupEnemyHP(MasterReply reply) => enemyHPTable.SetRowsIfAny(reply.m_enemy_level);

    public PieceTypeData? GetPiece(int pieceId) => pieceTable.Find(pieceId);

    public PieceTypeData[] GetAllPieceTypes() => pieceTable.Rows;

    /// <summary>
    /// Renames preferences that an older release has stored: they say which help texts about pieces the player has seen. The piece types must be set
    /// up first. The parameters access the preferences.
    /// </summary>
    public void TransferPieceHelpData(Predicate<string> hasKey, Action<string> deleteKey, Action<string, int> setInt)
    {
        foreach (var piece in pieceTable.Rows.Where(piece => hasKey(piece.HelpSaveKey)))
        {
            deleteKey(piece.HelpSaveKey);
            setInt(piece.HelpTextKey, 1);
        }
    }

    public EnemyData? GetEnemyData(ulong unit_id) => enemyTable.Find(unit_id);

    /// <summary>Returns the enemies of one difficulty, except for those of the tutorial.</summary>
    public EnemyData[] GetEnemyList(int level) => Array.FindAll(
        enemyTable.Rows,
        enemy => (int)enemy.EnemyDifficultyType == level && !master.GlobalSettings.IsTutorialEnemy(enemy.EnemyId));

    public EnemyData[] DebugGetEnemyList() => enemyTable.Rows;

    /// <summary>
    /// Returns the hit points for an enemy's level. The level is the index of the row, so the first row is level 0.
    /// A level outside the table gets the nearest row.
    /// </summary>
    public ulong GetEnemyHPData(int level) => enemyHPTable.Rows is { Length: > 0 } rows
        ? rows[Math.Clamp(level, 0, rows.Length - 1)].Hp
        : 0;

    /// <summary>Returns an enemy's hit points for a battle. On a tower they grow with each climb.</summary>
    /// <param name="loop">On a tower: the number of the climb, from 1.</param>
    public ulong GetEnemyHP(EnemyData enemy, int level, StoryCardInfo? card, int loop)
    {
        var usual = enemy.OverrideHp != 0 ? enemy.OverrideHp : GetEnemyHPData(level);
        return usual + (usual * (ulong)((card?.LoopHpInc ?? 0) * Math.Max(0, loop - 1)) / 100);
    }

    public int GetMaxEnemyLevel() => enemyHPTable.Last?.EnemyLevel ?? 0;

    public EnemyRuleSet? GetEnemyRuleSet(int id) => enemyRuleTable.Find(id);
}
