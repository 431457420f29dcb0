/*
 * Eases the shown score, coins and boss life towards their real values a little per call, and
 * keeps a pool of flying damage numbers. The shown values live in their own fields, so
 * BattleResult and BossPortrait are only read here. MakePopups fills the pool ahead of time, and
 * TakePopup hands out a hidden entry or adds one.
 */
using System.Globalization;
using System.Numerics;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Game.Battle.Board;

/// <summary>The running numbers: score, coins, the enemy's life, and those that fly up.</summary>
public sealed partial class PuzzleStage
{
    private const int PopupCount = 15;
    private const double ScoreEase = 0.15;
    private const float LifeEase = 0.15f, LifeSnap = 0.01f, CoinEase = 0.05f;

    private readonly List<DamagePopup> damagePopupList = [];
    private ulong showTotalScore;
    private int showCoins;

    public void ShowScorePopup(ulong damage, Vector3 position, float scale) => TakePopup(position, scale)?.ShowBlue(damage);

    public void ShowCoinPopup(int coins, Vector3 position, float scale) => TakePopup(position, scale)?.ShowYellow((ulong)coins);

    public void HidePopups()
    {
        foreach (var popup in damagePopupList) popup.Node.SetActive(false);
    }

    private void UpdateTotalDamage()
    {
        // While the result is pending, score and life gauge both stay as they are.
        if (ClearState is EClearState.ClearWait or EClearState.LostWait) return;
        if (StageInfo.IsForScore) BossHPRoot?.SetActive(false);
        var score = BattleResult.Score;
        // Each call closes 15% of the gap plus 1: from 0 towards 1000 it shows 151, then 279. The
        // extra 1 keeps small gaps moving after the cast drops the fraction, and Min stops an
        // overshoot. A shown score above the real one drops at once, which also keeps the unsigned
        // subtraction from wrapping.
        if (showTotalScore != score)
        {
            // Whole numbers: floats would stop short of large scores.
            showTotalScore = showTotalScore > score ? score : Math.Min(score, showTotalScore + (ulong)((score - showTotalScore) * ScoreEase) + 1);
            ShowNumber(StageInfo.IsForScore && TotalScoreAttackLable is not null ? TotalScoreAttackLable : TotalScoreLabel, showTotalScore, "n0");
        }
        EaseLife();
    }

    private void UpdateCoins()
    {
        var coins = BattleResult.RushCoin;
        if (showCoins == coins) return;
        // Moves 5% of the gap plus 1, so 0 towards 10 shows 1 first. A lower total is shown at
        // once through the clamp. The total must not be negative, as Clamp throws when its maximum
        // is below its minimum.
        showCoins = Math.Clamp((int)(showCoins + (coins - showCoins) * CoinEase) + 1, 0, coins);
        ShowNumber(CoinText, (ulong)showCoins, "+0");
    }

    private void EaseLife()
    {
        if (BossHPGauge is not { } gauge) return;
        var target = BossPortrait.MaxLife == 0 ? 0 : (float)BossPortrait.Life / BossPortrait.MaxLife;
        var change = target - gauge.CurrentRate;
        // A gap of up to 0.01 is closed at once, since easing alone would only creep closer.
        // Otherwise 15% is taken: from 1 towards 0.5 gives 0.925.
        if (change != 0) gauge.SetGaugeRate(Math.Abs(change) <= LifeSnap ? target : gauge.CurrentRate + change * LifeEase);
    }

    private static void ShowNumber(Label? label, ulong number, string format) =>
        label?.Text = number.ToString(format, CultureInfo.InvariantCulture);

    private void MakePopups()
    {
        for (var i = 0; i < PopupCount && DamageTemplate is not null; i++) MakePopup();
        comboPopup = InstantiateTemplate(ComboTemplate, PopUpRoot ?? Node)?.GetInChildren<ComboPopup>(true);
        comboPopup?.StartHide(0);
    }

    private DamagePopup? MakePopup()
    {
        if (MakeHidden<DamagePopup>(DamageTemplate, PopUpRoot) is not { } popup) return null;
        damagePopupList.Add(popup);
        return popup;
    }

    private DamagePopup? TakePopup(Vector3 position, float scale)
    {
        // When every popup is in use the pool grows, so PopupCount is a starting size and not a
        // limit.
        if ((damagePopupList.Find(static p => !p.IsVisible) ?? MakePopup()) is not { } popup) return null;
        popup.basePosition = position;
        // Divides out the board's own scale: at a board scale of 0.5, a scale of 1 becomes 2.
        popup.Node.LocalScale = new Vector3(scale / Node.LocalScale.X);
        popup.Node.SetAsLastSibling();
        return popup;
    }
}
