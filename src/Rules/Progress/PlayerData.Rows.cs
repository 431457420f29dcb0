/*
 * Copies a player row into the profile, and separately picks the deck for the next battle.
 * SetPlayerData leaves the deck and the pair alone; SetBattleData sets those, filling only the
 * first two slots of useCharaIds. In both methods the name player means the argument, which hides
 * the field of that name.
 */
using Rokkaku.Rules.State;

namespace Rokkaku.Rules.Progress;

/// <summary>What the profile takes from the rows of the player.</summary>
public sealed partial class PlayerData
{
    /// <summary>
    /// Seconds for one point of stamina, used if the master data gives 0.
    /// </summary>
    private const float UsualRecoveryTime = 300;

    public void SetPlayerData(PlayerState.Player player)
    {
        (Name, Greetings, Birthday) = (player.Name ?? "", player.Greetings ?? "", player.Birthday ?? "");
        // Not taken from the row: each call starts it at zero.
        Exp = 0;
        (Coins, Diamonds, PaidDiamonds) = (player.Coins, player.Diamonds, player.PaidDiamonds);
        (Stamina, StaminaTimer) = (player.Stamina, DateTime.FromBinary(player.StaminaTimer));
        (ShoppingPoint, GoldTicket, SilverTicket) = (player.ShoppingPoint, player.GoldTicket, player.SilverTicket);
        (SkillTicket, LevelTicket, BondsTicket) = (player.SkillTicket, player.LevelTicket, player.BondsTicket);
        (BoostTicket1, BoostTicket2) = (player.BoostTicket1, player.BoostTicket2);
        (BoostTicket3, BoostTicket4) = (player.BoostTicket3, player.BoostTicket4);
        (BadgeId, Like, HighestScore) = (player.BadgeId, player.Like, player.HighestScore);
        (TutorialProgress, TutorialGashadecideFlag) = (player.TutorialProgress, player.TutorialGashadecideFlag);
        FavoriteCharaID = player.FavoriteCharaID;
        // Until the master data is ready, StaminaRecoveryTime keeps the value it had.
        if (Master.IsReady)
        {
            var seconds = Master.GlobalSettings.StaminaRecoveryTime;
            StaminaRecoveryTime = seconds == 0 ? UsualRecoveryTime : seconds;
        }
    }

    /// <summary>Takes the deck of the next battle; towers have one of their own.</summary>
    public void SetBattleData(PlayerState.Player player, bool isTowerBattle)
    {
        (DeckID, useCharaIds[0], useCharaIds[1]) = isTowerBattle
            ? (player.TowerDeckID, player.TowerLeaderCharaID, player.TowerSubCharaID)
            : (player.DeckID, player.LeaderCharaID, player.SubCharaID);
    }
}
