using System.Globalization;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Battle.Board;

/// <summary>Shows the score, the coins, the enemy's life and the combo chain, and lets the numbers for damage and coins pop up.</summary>
public sealed class ScoreAndLifeView : StageComponent
{
    private const int PopupPoolSize = 15;
    private const double ScoreEase = 0.15;
    private const float LifeEase = 0.15f, LifeSnap = 0.01f, CoinEase = 0.05f;

    private static readonly Vector3 ChainPopupOffset = new(0, 0, -1150);

    public CommonGauge? BossHPGauge;
    public Label? TotalScoreLabel, TotalScoreAttackLable, CoinText;
    public Template? DamageTemplate, ComboTemplate;
    public Node? PopUpRoot;

    /// <summary>Where all damage is shown during the rush.</summary>
    public Node? RushDamagePlace;

    private readonly List<DamagePopup> damagePopupPool = [];
    private ComboPopup? chainPopup;
    private ulong shownScore;
    private int shownCoins;

    public void MakePopups()
    {
        for (var i = 0; i < PopupPoolSize && DamageTemplate is not null; i++) MakeDamagePopup();
        chainPopup = InstantiateTemplate(ComboTemplate, PopUpRoot ?? Node)?.GetInChildren<ComboPopup>(true);
        chainPopup?.StartHide(0);
    }

    public void ShowScorePopup(ulong damage, Vector3 position, float scale)
    {
        PlaceDamagePopup(stage.Rush.IsRushTime && RushDamagePlace is { } place ? place.WorldPosition : position, scale)?.ShowBlue(damage);
        foreach (var popup in damagePopupPool)
            if (popup is { IsVisible: true, HasCoins: true }) popup.Node.SetAsLastSibling();
    }

    public void ShowCoinPopup(int gain, Vector3 position, float scale) => PlaceDamagePopup(position, scale)?.ShowYellow((ulong)gain);

    public void ShowChain(int count, Vector3 position)
    {
        if (!stage.Rush.IsRushTime) chainPopup?.ShowCombo(count, position + ChainPopupOffset, stage.Fever.IsFollowUpTime);
    }

    public void Tick()
    {
        if (stage.End.ClearState is EClearState.ClearWait or EClearState.LostWait) return;
        EaseScore(stage.BattleResult.Score);
        EaseCoins(stage.BattleResult.RushCoin);
        EaseLife();
        if (chainPopup is not null) UpdateChainFade(chainPopup);
    }

    private void EaseScore(ulong now)
    {
        if (shownScore == now) return;
        // The shown score is a whole number, as a float isn't exact enough for large scores.
        shownScore = shownScore > now ? now : Math.Min(now, shownScore + (ulong)((now - shownScore) * ScoreEase) + 1);
        var label = stage.StageInfo.IsEnemyUnbeatable && TotalScoreAttackLable is not null ? TotalScoreAttackLable : TotalScoreLabel;
        SetNumberText(label, shownScore, "n0");
    }

    private void EaseCoins(int now)
    {
        if (shownCoins == now) return;
        shownCoins = Math.Clamp((int)(shownCoins + (now - shownCoins) * CoinEase) + 1, 0, now);
        SetNumberText(CoinText, (ulong)shownCoins, "+0");
    }

    private void EaseLife()
    {
        if (BossHPGauge is not { } gauge) return;
        var target = stage.BossPortrait.MaxLife == 0 ? 0 : (float)stage.BossPortrait.Life / stage.BossPortrait.MaxLife;
        var change = target - gauge.CurrentRate;
        if (change != 0) gauge.SetGaugeRate(Math.Abs(change) <= LifeSnap ? target : gauge.CurrentRate + change * LifeEase);
    }

    // Fades out the chain's length when the chain is about to end. Shows it again if the chain's timer is paused before that. Hides it in the rush.
    private void UpdateChainFade(ComboPopup popup)
    {
        var (count, time) = (stage.ComboChain.ComboCount, stage.ComboChain.ComboTimer);
        if (stage.Rush.IsRushTime)
        {
            if (!popup.IsPlayingHide) popup.StartHide(popup.HideAnimDuration);
        }
        else if (stage.ComboChain.IsTimerStopped)
        {
            if (popup.IsPlayingHide && count > 0) popup.ShowAgain();
        }
        else if (time < popup.HideAnimDuration && !popup.IsPlayingHide) popup.StartHide(Math.Max(time, 0));
    }

    private static void SetNumberText(Label? label, ulong number, string format) =>
        label?.Text = number.ToString(format, CultureInfo.InvariantCulture);

    private DamagePopup? MakeDamagePopup()
    {
        if (InstantiateInactive<DamagePopup>(DamageTemplate, PopUpRoot) is not { } popup) return null;
        damagePopupPool.Add(popup);
        return popup;
    }

    private DamagePopup? PlaceDamagePopup(Vector3 position, float scale)
    {
        // Two numbers in one place can't be read, so a new number replaces an older one that it would cover.
        var last = damagePopupPool.Find(p => p.IsVisible && p.Overlaps(position));
        if ((last ?? damagePopupPool.Find(static p => !p.IsVisible) ?? MakeDamagePopup()) is not { } popup) return null;
        popup.basePosition = position;
        popup.Node.LocalScale = new Vector3(scale / Node.LocalScale.X);
        popup.Node.SetAsLastSibling();
        return popup;
    }
}
