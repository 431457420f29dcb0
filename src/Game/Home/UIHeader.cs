using System.Globalization;
using Rokkaku.Game.Framework.Ui.PictureDigits;
using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.Home;

/// <summary>Shows the level, money, stamina and name of the player, as far as the template has labels for them.</summary>
public sealed class UIHeader : EngineBehaviour
{
    public Label? PlayerNameLabel, CoinsLabel, DiamondsLabel, StaminaLabel, StaminaTimeLabel, RankLabel, NextRankLabel;
    public CommonGauge? ExperienceGauge;

    /// <summary>Whether the word "あと" is left out before the time until the next point of stamina, to save space.</summary>
    public bool HidesStaminaTimePrefix;

    /// <summary>The largest number of diamonds that the header shows.</summary>
    private const int MAX_DISP_DIAMONDS = 99_999;

    private UIDigits coins = null!, diamonds = null!;
    private (int Stamina, int Seconds) shownStamina = (-1, -1);
    private (ulong Exp, ulong Unit, string Name) shownPlayer = (ulong.MaxValue, 0, "");

    private static PlayerData Player => ResourceManager.PlayerData;

    protected override void OnCreated()
    {
        coins = new UIDigits(CoinsLabel, Player.Coins);
        diamonds = new UIDigits(DiamondsLabel, Math.Min(Player.TotalDiamonds, MAX_DISP_DIAMONDS));
    }

    protected override void OnEnabled()
    {
        // Another header that is still visible may show these amounts already, so this one doesn't count up to them again.
        if (Node.Parent?.GetAllInChildren<UIHeader>() is not { Count: > 1 }) return;
        coins.SetDirect(Player.Coins);
        diamonds.SetDirect(Math.Min(Player.TotalDiamonds, MAX_DISP_DIAMONDS));
    }

    protected override void Update()
    {
        coins.Update(Player.Coins);
        diamonds.Update(Math.Min(Player.TotalDiamonds, MAX_DISP_DIAMONDS));
        ShowStamina();
        var exp = Player.MansionExp;
        if (shownPlayer == (exp, Player.FavoriteCharaID, Player.Name)) return;
        shownPlayer = (exp, Player.FavoriteCharaID, Player.Name);
        ShowPlayer(exp);
    }

    private void ShowStamina()
    {
        var seconds = NextStaminaWait.Seconds;
        if (shownStamina == (Player.Stamina, seconds)) return;
        shownStamina = (Player.Stamina, seconds);
        StaminaLabel?.Text = $"{Player.Stamina}/{PlayerData.MaxHeart}";
        StaminaTimeLabel?.Text = seconds > 0 ? (HidesStaminaTimePrefix ? "" : "あと ") + NextStaminaWait.FormattedTime : "";
    }

    private void ShowPlayer(ulong exp)
    {
        var mansion = ResourceManager.MansionDatabase;
        var level = mansion.GetMansionLevelByExp(exp);
        // The master data also says at which experience the last level ends, but no level follows it.
        var isLast = level == mansion.GetMansionFinalMaxLevel();
        PlayerNameLabel?.Text = Player.Name;
        RankLabel?.Text = level.ToString(CultureInfo.InvariantCulture);
        NextRankLabel?.Text = $"つぎまで {(isLast ? 0 : mansion.GetMansionNextByExp(exp) - exp):N0}";
        ExperienceGauge?.SetGaugeRate(isLast ? 1 : mansion.GetMansionExpRate(exp));
        if (ResourceManager.CharacterDatabase.GetUnitData(Player.FavoriteCharaID) is { } favourite)
            Node.SetPictureIfPresent("Face", favourite.IconName);
    }
}
