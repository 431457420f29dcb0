using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board;

/// <summary>
/// Computes and deals a combo's damage. During the rush, also counts the combo's coins. The order of the factors and their 32-bit precision decide
/// the last digits of the damage.
/// </summary>
public sealed class ComboDamageCalculator(PuzzleStage stage, ComboData combo)
{
    private int unScoreableCount, bonusScoreCount, bonusCoinCount;
    private float scoreScale;

    /// <summary>Where the damage number is shown outside the rush.</summary>
    private Vector3 scorePos;

    public float SkillScoreMultiplier { get; private set; }

    /// <summary>The damage of the combo, once it has been computed. It is 0 again after it has been dealt.</summary>
    public ulong CalculatedScore { get; private set; }

    /// <summary>Whether the damage has been computed since the last reset.</summary>
    public bool IsCalculated { get; private set; }

    private static ScoreConfig Config => ResourceManager.BattleDatabase.GetScoreConfig();

    private int ScoredPieceCount => combo.PieceList.Count - unScoreableCount + bonusScoreCount;

    public void Reset()
    {
        (SkillScoreMultiplier, CalculatedScore, IsCalculated) = (1, 0, false);
        unScoreableCount = bonusScoreCount = bonusCoinCount = 0;
    }

    public void SetSkillMultiplier(float factor) => SkillScoreMultiplier = factor;

    public void AddUnScoreableCount(int count) => unScoreableCount += count;

    /// <summary>Adds pieces that count for the damage without being on the board.</summary>
    public void AddBonusScoreCount(int count) => bonusScoreCount += count;

    public void AddBonusCoinCount(int count) => bonusCoinCount += count;

    public void ProcessScoreAndCoins(float scale) => ProcessScoreAndCoins(stage.BossPortrait.GetDisplayPos(), scale);

    public void ProcessScoreAndCoins(Vector3 position, float scale)
    {
        combo.CommitPieceList(false);
        var coins = CalculateCoins();
        if (coins != 0) stage.Damage.AddCoins(coins);
        ShowCoin(coins, scale);
        CalculatedScore = CalculateScore();
        (scorePos, scoreScale) = (position, scale);
    }

    /// <summary>Computes the damage anew after a piece has left the combo, if it was computed before.</summary>
    public void Recalculate()
    {
        if (IsCalculated) CalculatedScore = CalculateScore();
    }

    /// <summary>
    /// Deals the computed damage, or collects it for a fever's last blow, and then tries to start a fever. Does nothing if there is no damage.
    /// </summary>
    public void DealScore()
    {
        if (CalculatedScore == 0) return;
        CalculatedScore = stage.Damage.AddTotalDamage(CalculatedScore, combo.IsFollowUpCombo, false, combo.IsSkillCombo);
        if (combo.IsFollowUpCombo) stage.Events.ConditionCheckTotemSize(combo);
        else
        {
            ShowDamage(CalculatedScore, scorePos, scoreScale);
            if (CalculatedScore > 0 && !combo.IsSkillCombo) GroupSounds.PlayVillainPain(stage, combo.BlockList.Count);
            stage.Events.ConditionCheckNormalPlayerAtk(combo);
        }
        stage.Fever.TryStartFollowUp(false);
        ClearDamage();
    }

    /// <summary>Clears the computed damage, so that it isn't dealt later.</summary>
    public void ClearDamage() => CalculatedScore = 0;

    /// <summary>
    /// Computes the damage. It is 0 if the combo counts as erased by the enemy, unless it belongs to a fever or has a <c>SkillChara</c>.
    /// </summary>
    public ulong CalculateScore()
    {
        IsCalculated = true;
        if (combo is { IsEnemyCombo: true, IsFollowUpCombo: false, SkillChara: null }) return 0;
        return combo.IsSkillCombo && combo.SkillChara is not null ? CalculateSkillScore() : CalculateStandardScore();
    }

    public ulong CalculateStandardScore() => Calculate(stage.Damage.GetAddedPower(false, combo.IsFollowUpCombo), stage.Rules.RuleNormalDamageMult);

    public ulong CalculateSkillScore() => Calculate(stage.Damage.GetAddedPower(true, combo.IsFollowUpCombo), stage.Rules.RuleEraseSkillMult);

    /// <summary>
    /// Returns the damage factor for the squares in a fever combo. Pieces outside them count as squares of one space. Squares that are smaller than
    /// the enemy's rules demand don't count.
    /// </summary>
    public float GetShapeBonus()
    {
        var shapes = combo.LargePieceMaker.TotemSquares;
        var singles = ScoredPieceCount;
        var sum = 0f;
        for (var i = 0; i < shapes.Count; i++)
        {
            singles -= shapes[i].List.Length;
            if (shapes[i].SideLength >= stage.Rules.RuleMinTotemSize && shapes.IndexOf(shapes[i]) == i)
                sum += GetSquareSizeFactor(shapes[i].SideLength) * GetEqualSquaresFactor(shapes.Count(s => s == shapes[i]));
        }
        return stage.Rules.RuleMinTotemSize <= 1 ? sum + GetSquareSizeFactor(1) * GetEqualSquaresFactor(singles) : sum;
    }

    /// <summary>Returns the coins for the combo, and counts the combo for the battle's result. Does both only during the rush.</summary>
    public int CalculateCoins()
    {
        if (!stage.Rush.IsRushTime || Config.ChainCoin.Length == 0) return 0;
        var result = stage.BattleResult;
        var size = Math.Min(combo.PieceList.Count + bonusCoinCount, Config.ChainCoin.Length - 1);
        var entry = result.ChainInfo.Find(c => c.num == size);
        if (entry is null) result.ChainInfo.Add(entry = new ChainInfo { num = size });
        entry.count++;
        return Config.ChainCoin[size] + (combo.IsFollowUpCombo ? CountSquaresAndGetCoins(result) : 0);
    }

    public void ShowDamage(ulong score, Vector3 position, float scale)
    {
        if (score != 0 && combo.PieceList.Count > 0) stage.View.ScoreAndLifeDisplay.ShowScorePopup(score, position, scale);
    }

    public void ShowDamage(ulong score, float scale) => ShowDamage(score, stage.BossPortrait.GetDisplayPos(), scale);

    public void ShowCoin(int coins, Vector3 position, float scale)
    {
        if (coins >= 1 && combo.PieceList.Count > 0) stage.View.ScoreAndLifeDisplay.ShowCoinPopup(coins, position, scale);
    }

    public void ShowCoin(int coins, float scale)
    {
        if ((combo.PopScheduler.MergeToSpace?.AssignedPiece ?? combo.PieceList.FirstOrDefault()) is { } piece)
            ShowCoin(coins, piece.Node.WorldPosition, scale);
    }

    private ulong Calculate(ulong buff, float ruleFactor)
    {
        var power = (float)stage.Damage.GetAttackDamage(buff);
        var score = (ulong)(combo.IsFollowUpCombo ? GetFeverComboScore(power) : GetOrdinaryComboScore(power));
        if (ruleFactor <= 0 || score == 0) return score;
        return Math.Max((ulong)(ruleFactor * score), 1);
    }

    private float GetFeverComboScore(float power)
    {
        var score = GetShapeBonus() * power;
        score = stage.ComboChain.GetCurrentComboBonus() * score;
        score = Config.fFollowUpSizeCoefficient * score;
        score *= SkillScoreMultiplier;
        score = RushFactor * score;
        return stage.Rules.FollowUpDmgMultiplyer * score;
    }

    private float GetOrdinaryComboScore(float power)
    {
        var score = PieceCountFactor * power;
        score *= stage.ComboChain.GetCurrentComboBonus();
        score *= Config.fStandardMatchCoefficient;
        score *= SkillScoreMultiplier;
        score = (stage.Fever.IsFollowUpTime ? Config.fFeverDamageMultiplier : 1) * score;
        return RushFactor * score;
    }

    private float RushFactor => stage.Rush.IsRushTime ? Config.fRushDamageMultiplier : 1;

    private float PieceCountFactor =>
        Config.MatchPieceNumMultiplier is { Length: > 0 } table ? table[Math.Clamp(ScoredPieceCount, 0, table.Length - 1)] / 100f : 1;

    private static float GetSquareSizeFactor(int side) =>
        Config.SizeScoreTable is { Length: > 0 } table ? table[Math.Min(side, table.Length - 1)] / 100f : 0;

    private static float GetEqualSquaresFactor(int count) =>
        Config.SameSizeMultiplier is { Length: > 0 } table ? table[Math.Clamp(count, 0, table.Length - 1)] / 100f : 1;

    private int CountSquaresAndGetCoins(BattleResultData result)
    {
        var coins = 0;
        foreach (var shape in combo.LargePieceMaker.TotemSquares)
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
