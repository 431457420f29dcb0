namespace Rokkaku.Rules.MasterData.Rewards;

/// <summary>The daily rewards of a login bonus, and how many of them the player has received.</summary>
public class LoginBonusInfo
{
    public M_LoginBonusReward[] rewards = [];
    public U_LoginBonus? state;
}
