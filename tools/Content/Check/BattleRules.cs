/*
 * Checks the battle tables for values that would break a battle or make its scores worthless.
 * Check goes through enemies, rule sets and shapes row by row, but hands over levels and pieces as
 * whole tables, because their rules concern positions and required ids. Tables of scores are
 * checked for being there and having enough entries. All findings go through the Expect methods of
 * the base class, so one bad value doesn't keep the rest from being checked.
 */
using Rokkaku.Rules.Battle;

namespace Rokkaku.Content.Check;

/// <summary>Checks enemies, pieces, shapes, and the numbers with which scores are computed.</summary>
internal sealed class BattleRules(TableFiles files) : TableRules(files)
{
    /// <summary>The lowest number of a background. Battles and plays write the number plainly, expeditions with three digits.</summary>
    private const int FirstPicture = 100;

    public override void Check()
    {
        ExpectIds("m_enemy", Tables.m_enemy, enemy => enemy.EnemyId, "the page EnemySelect names it", 30350000, 30350001, 30350002, 30350003);
        Array.ForEach(Tables.m_enemy ?? [], CheckEnemy);
        Array.ForEach(Tables.m_enemy_rule_set ?? [], CheckRuleSet);
        Array.ForEach(Tables.m_shape ?? [], CheckShape);
        CheckEnemyLevels(Tables.m_enemy_level ?? []);
        CheckPieces(Tables.m_piece_type ?? []);
        CheckScores();
        // Without a row of settings these checks are skipped.
        if (Tables.m_global_setting is { } settings) CheckSettings(settings);
    }

    private void CheckEnemy(EnemyData enemy)
    {
        Expect(enemy.AttackPatterns.Length > 0, enemy, nameof(enemy.AttackPatterns), "at least one pattern");
        Expect(enemy.LevelMin <= enemy.LevelMax, enemy, nameof(enemy.LevelMax), "no less than LevelMin");
        // Levels are positions counted from 0, so with 100 rows the highest allowed level is 99.
        // If the table is missing, the length counts as 0 and every level from 0 up is reported.
        Expect(enemy.LevelMax < (Tables.m_enemy_level?.Length ?? 0), enemy, nameof(enemy.LevelMax), "a level of m_enemy_level");
        Expect(enemy.BackGroundId >= FirstPicture, enemy, nameof(enemy.BackGroundId), $"the number of a picture, at least {FirstPicture}");
    }

    /// <summary>
    /// Checks a rule set. Most numbers that it leaves out count as 0: without RuleMinBlockCount, for example, even single pieces
    /// would match.
    /// </summary>
    private void CheckRuleSet(EnemyRuleSet rules)
    {
        (string Field, int Value)[] needed =
        [
            (nameof(rules.RuleNormalDamageMult), rules.RuleNormalDamageMult),
            (nameof(rules.RuleEraseSkillMult), rules.RuleEraseSkillMult),
            (nameof(rules.RuleSkillGaugeRate), rules.RuleSkillGaugeRate),
            (nameof(rules.FollowUpDmgMultiplyer), rules.FollowUpDmgMultiplyer),
            (nameof(rules.FollowUpActiveCount), rules.FollowUpActiveCount),
            (nameof(rules.FollowUpActiveTime), rules.FollowUpActiveTime),
            (nameof(rules.FollowUpCounterRotRate), rules.FollowUpCounterRotRate),
            (nameof(rules.RuleMinBlockCount), rules.RuleMinBlockCount),
            (nameof(rules.BombCreationCount), rules.BombCreationCount),
        ];
        // The number is stored in hundredths, but pieces can only be counted whole: 400 passes and
        // 450 doesn't. A 0 passes here and is caught by the next line.
        Expect(rules.RuleMinBlockCount % 100 == 0, rules, nameof(rules.RuleMinBlockCount), "a whole number, in hundredths: 400 is 4");
        Array.ForEach(needed, rule => Expect(rule.Value > 0, rules, rule.Field, "more than 0, in hundredths"));
    }

    private void CheckEnemyLevels(EnemyLevelToHP[] levels)
    {
        // Compares each row's level with its index, so a gap, a duplicate or a wrong order shows
        // up. After a gap, all rows that moved up are reported too.
        for (var place = 0; place < levels.Length; place++)
        {
            Expect(levels[place].EnemyLevel == place, levels[place], nameof(EnemyLevelToHP.EnemyLevel),
                $"level {place}, because levels are found by their position");
            Expect(levels[place].Hp > 0, levels[place], nameof(EnemyLevelToHP.Hp), "some hit points");
        }
    }

    private void CheckShape(Shape shape)
    {
        Expect(shape.List.Length > 0, shape, nameof(shape.List), "at least one place");
        // The two lists belong together by position, so each place needs its own order number.
        Expect(shape.OrderNo.Length == shape.List.Length, shape, nameof(shape.OrderNo), $"{shape.List.Length} entries, one for each place");
    }

    /// <summary>Checks pieces 1 to 8. In skills they stand for characters, such as the leader, so they must behave like plain pieces.</summary>
    private void CheckPieces(PieceTypeData[] pieces)
    {
        // Reports ids from 1 to 8 that are missing. The loop below can then look only at the
        // pieces that exist.
        ExpectIds("m_piece_type", pieces, piece => (ulong)piece.PieceTypeId, "skills name characters by it",
            Enumerable.Range(1, 8).Select(id => (ulong)id));
        foreach (var piece in pieces.Where(piece => piece.PieceTypeId is >= 1 and <= 8))
        {
            Expect(piece.PieceCategory == EPieceCategory.Normal, piece, nameof(piece.PieceCategory), $"{(int)EPieceCategory.Normal}, a normal piece");
            // One check covers all eight flags of IsPlain. The report names HasColor even if
            // another flag is the one that is false.
            Expect(IsPlain(piece), piece, nameof(piece.HasColor), "true, like all that lets a plain piece be moved, matched, erased and counted");
        }
    }

    private static bool IsPlain(PieceTypeData piece) =>
        piece is
        {
            HasColor: true, CanDrag: true, HasGravity: true, CanMatchNormal: true,
            CanOverride: true, DeletableByBomb: true, ScoreOnNormalErase: true, ScoreOnSkillErase: true,
        };

    private void CheckScores()
    {
        // Finds the longest side of all square shapes. Places count from 0, so a largest x of 2
        // means a side of 3. The appended 0 keeps Max from throwing if there are no squares.
        var side = (Tables.m_shape ?? []).Where(shape => shape.IsSquare).SelectMany(shape => shape.List).Select(place => place.x + 1).Append(0).Max();
        // The table is read with the side itself as index, so side 3 needs entries 0 to 3, four in
        // all. If the table is missing, its length is null, the comparison is false and the table
        // is reported. The checks below rely on the same rule.
        Expect(Tables.m_score_size_bonus?.SizeScoreTable.Length > side, "m_score_size_bonus",
            $"{side + 1} entries of SizeScoreTable, because the sides of squares have up to {side} pieces");
        Expect(Tables.m_score_match_bonus?.MatchPieceNumMultiplier.Length > 0, "m_score_match_bonus", "entries of MatchPieceNumMultiplier");
        Expect(Tables.m_score_samesize_bonus?.SameSizeMultiplier.Length > 0, "m_score_samesize_bonus", "entries of SameSizeMultiplier");
        Expect(Tables.m_combo_bonus?.ComboBonusTable.Length > 0, "m_combo_bonus", "entries of ComboBonusTable");
        Expect(Tables.m_over_kill_time?.OverKillTime.Length > 0, "m_over_kill_time", "entries of OverKillTime");
        Expect(Tables.m_coin_chain?.ChainCoin.Length > 0, "m_coin_chain", "entries of ChainCoin");
        // A missing row doesn't match the pattern either, so it is reported like a factor of 0.
        Expect(
            Tables.m_score_config is
            {
                StandardMatchCoefficient: > 0, FeverDamageMultiplier: > 0, LeaderCharaMultiplier: > 0, SubCharaMultiplier: > 0,
            },
            "m_score_config",
            "StandardMatchCoefficient, FeverDamageMultiplier, LeaderCharaMultiplier and SubCharaMultiplier above 0");
    }

    private void CheckSettings(GlobalSettings settings)
    {
        Expect(settings.StaminaRecoveryTime > 0, settings, nameof(settings.StaminaRecoveryTime), "seconds for one point");
        Expect(settings.BattleTime > 0, settings, nameof(settings.BattleTime), "hundredths of a second");
        Expect(settings.UnitLvMax > 0, settings, nameof(settings.UnitLvMax), "the highest level of units");
        // In hundredths, 100 is a factor of 1. Anything less would make a boost lower the score,
        // and the same goes for coins.
        Expect(settings.ScoreBoost >= 100, settings, nameof(settings.ScoreBoost), "at least 100, in hundredths");
        Expect(settings.CoinBoost >= 100, settings, nameof(settings.CoinBoost), "at least 100, in hundredths");
    }
}
