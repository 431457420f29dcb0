/*
 * Computes a combo's damage and its rush coins, and shows both as numbers. CalculateScore picks
 * the added power and the rule factor; Calculate turns the power into damage with the fever or the
 * group formula and applies the rule factor last. Fever combos are rated by the shapes in
 * prevShapeData, others by their number of pieces. ProcessScoreAndCoins fills pieceList
 * beforehand, because the counts and the popups depend on it.
 */
using System.Numerics;
using Rokkaku.Game.MasterData;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Battle.Board;

/// <summary>What a combo is worth. Factors are applied one by one as 32-bit floats: the order and the width decide the last digits.</summary>
public sealed partial class ComboData
{
    private bool processedScore;

    private static ScoreConfig Config => ResourceManager.BattleDatabase.GetScoreConfig();

    /// <summary>
    /// With 7 pieces, 1 of them worth nothing, and 2 bonus pieces, 8 count.
    /// </summary>
    private int CountedPieces => pieceList.Count - unScoreableCount + bonusScoreCount;

    public ulong CalculateScore()
    {
        // Makes RemovePieceFromCombo compute the score again, and lets EndPulse clear the combo.
        processedScore = true;
        return IsSkillCombo && SkillChara is not null ? CalculateSkillScore() : CalculateStandardScore();
    }

    public ulong CalculateStandardScore() => Calculate(stage.Score.BuffOf(false, IsFollowUpCombo), stage.Rules.RuleNormalDamageMult);

    public ulong CalculateSkillScore() => Calculate(stage.Score.BuffOf(true, IsFollowUpCombo), stage.Rules.RuleEraseSkillMult);

    /// <summary>What the shapes of a fever combo are worth; pieces outside them count as squares of one.</summary>
    public float GetShapeBonus()
    {
        var shapes = prevShapeData.ShapeList;
        var singles = CountedPieces;
        var sum = 0f;
        for (var i = 0; i < shapes.Count; i++)
        {
            // Shapes below the minimum size take their pieces from the singles too.
            singles -= shapes[i].List.Length;
            // IndexOf lets a group of equal shapes in once, at its first member. With 14 counted
            // pieces and two equal shapes of side 2 and 4 pieces each, this adds SizeScore(2) *
            // SameSize(2) and leaves 6 singles.
            if (shapes[i].Side >= stage.Rules.RuleMinTotemSize && shapes.IndexOf(shapes[i]) == i)
                sum += SizeScore(shapes[i].Side) * SameSize(shapes.Count(s => s == shapes[i]));
        }
        return stage.Rules.RuleMinTotemSize <= 1 ? sum + SizeScore(1) * SameSize(singles) : sum;
    }

    /// <summary>Coins are paid in rush time only, and only then combos are noted.</summary>
    public int CalculateCoins()
    {
        if (!stage.Rush.IsRushTime || Config.ChainCoin.Length == 0) return 0;
        var result = stage.BattleResult;
        // Large combos share the last entry: in a table of 10, a combo of 12 is paid and noted as
        // 9.
        var size = Math.Min(pieceList.Count + bonusCoinCount, Config.ChainCoin.Length - 1);
        var entry = result.ChainInfo.Find(c => c.num == size);
        if (entry is null) result.ChainInfo.Add(entry = new ChainInfo { num = size });
        entry.count++;
        return Config.ChainCoin[size] + (IsFollowUpCombo ? CalculateShapeCoins(result) : 0);
    }

    public void ShowDamage(ulong score, Vector3 position, float scale)
    {
        if (score != 0 && pieceList.Count > 0) stage.View.Numbers.ShowScorePopup(score, position, scale);
    }

    public void ShowDamage(ulong score, float scale) => ShowDamage(score, stage.BossPortrait.GetDisplayPos(), scale);

    public void ShowCoin(int coins, Vector3 position, float scale)
    {
        if (coins >= 1 && pieceList.Count > 0) stage.View.Numbers.ShowCoinPopup(coins, position, scale);
    }

    public void ShowCoin(int coins, float scale)
    {
        if ((MergeToSpace?.AssignedPiece ?? pieceList.FirstOrDefault()) is { } piece) ShowCoin(coins, piece.Node.Position, scale);
    }

    private ulong Calculate(ulong buff, float ruleFactor)
    {
        var power = (float)stage.Score.GetAttackDamage(buff);
        var score = (ulong)(IsFollowUpCombo ? ScoreInFever(power) : ScoreOfGroup(power));
        // A rule factor of 0 or less changes nothing. A positive one leaves at least 1 damage: 0.1
        // * 5 is cut to 0 and then raised to 1.
        if (ruleFactor <= 0 || score == 0) return score;
        return Math.Max((ulong)(ruleFactor * score), 1);
    }

    private float ScoreInFever(float power)
    {
        var score = GetShapeBonus() * power;
        // This call can also end the chain: if the chain's time has run out, it is broken and the
        // bonus is 1.
        score = stage.Chain.GetCurrentComboBonus() * score;
        score = Config.fFollowUpSizeCoefficient * score;
        score *= SkillScoreMultiplier;
        score = RushFactor * score;
        return stage.Rules.FollowUpDmgMultiplyer * score;
    }

    private float ScoreOfGroup(float power)
    {
        var score = PieceFactor * power;
        score *= stage.Chain.GetCurrentComboBonus();
        score *= Config.fStandardMatchCoefficient;
        score *= SkillScoreMultiplier;
        score = (stage.Fever.IsFollowUpTime ? Config.fFeverDamageMultiplier : 1) * score;
        return RushFactor * score;
    }

    private float RushFactor => stage.Rush.IsRushTime ? Config.fRushDamageMultiplier : 1;

    /// <summary>
    /// The table holds percentages, and counts past its end use the last entry: 7 pieces in a table
    /// of 6 read entry 5, where 150 means 1.5.
    /// </summary>
    private float PieceFactor =>
        Config.MatchPieceNumMultiplier is { Length: > 0 } table ? table[Math.Clamp(CountedPieces, 0, table.Length - 1)] / 100f : 1;

    /// <summary>
    /// Without a table shapes are worth 0, and so is the whole fever combo.
    /// </summary>
    private static float SizeScore(int side) =>
        Config.SizeScoreTable is { Length: > 0 } table ? table[Math.Min(side, table.Length - 1)] / 100f : 0;

    /// <summary>
    /// The count of singles can fall below 0 if shapes contain pieces that don't score, hence the
    /// lower bound. With no singles, entry 0 still decides the factor.
    /// </summary>
    private static float SameSize(int count) =>
        Config.SameSizeMultiplier is { Length: > 0 } table ? table[Math.Clamp(count, 0, table.Length - 1)] / 100f : 1;

    /// <summary>
    /// Equal shapes are paid and noted one by one here, unlike in GetShapeBonus. A shape without a
    /// coin bonus is noted too.
    /// </summary>
    private int CalculateShapeCoins(BattleResultData result)
    {
        var coins = 0;
        foreach (var shape in prevShapeData.ShapeList)
        {
            foreach (var bonus in Config.ShapeCoinBonus)
                if (bonus.ShapeId == shape.ShapeID) coins += bonus.Bonus;
            var entry = result.ShapeInfo.Find(s => s.shape_Id == shape.ShapeID);
            if (entry is null) result.ShapeInfo.Add(entry = new ShapeBonusInfo { shape_Id = shape.ShapeID });
            entry.count++;
        }
        return coins;
    }
}
