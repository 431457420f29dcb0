using System.Globalization;
using Rokkaku.Game.Friends;
using Rokkaku.Platform;

namespace Rokkaku.Game.StoryCards.Rankings;

/// <summary>A player's row in a ranking: place, face, leader and partner, and score.</summary>
public sealed class RankingBanner : EngineBehaviour
{
    /// <summary>The last place in a ranking that is shown as a number.</summary>
    private const int LowestShownPlace = 9999;

    /// <summary>The colours of the first three places in a ranking (gold, silver, bronze), and of all others.</summary>
    private static readonly Colour[] RankColours =
        [new(0.85f, 0.56f, 0.08f), new(0.45f, 0.5f, 0.58f), new(0.69f, 0.4f, 0.2f), new(0.29f, 0.18f, 0.16f)];

    /// <summary>Returns the text for a place in a ranking, also for a player who hasn't entered or is too far down for a number.</summary>
    internal static string GetPlaceText(int ranking, bool hasEntered) => !hasEntered ? AppText.Common("ranking_no_entry")
        : IsRankShown(ranking) ? ranking.ToString(CultureInfo.InvariantCulture) : AppText.Common("ranking_outside");

    public void ShowPlayer(RankingList player) => FillRow(player, player.ranking, player is not FollowRankingList { entry_flag: false });

    /// <summary>Shows the player's own place and score.</summary>
    public void ShowOwn(PlayerRanking own, bool isFollow)
    {
        var player = ResourceManager.PlayerData;
        var (place, hasEntered) = (isFollow ? own.follow_ranking : own.ranking, own.entry_flag);
        FillRow(new RankingList
        {
            player_name = player.Name,
            mansion_level = AppClient.AppSettings.mansionStatus.Level,
            unit_id = player.FavoriteCharaID,
            equip_badge_id = player.BadgeId,
            leader_unit_id = own.leader_unit_id,
            sub_unit_id = own.sub_unit_id,
            highest_score = own.highest_score,
        }, place, hasEntered);
        Node.ShowPart("Unit", hasEntered && IsRankShown(place));
    }

    private static bool IsRankShown(int place) => place is > 0 and <= LowestShownPlace;

    // Names need no escaping, because the server refuses names with "<", and all markup begins with that.
    private void FillRow(RankingList player, int place, bool hasEntered)
    {
        Node.SetText("Place", GetPlaceText(place, hasEntered));
        Node.FindDeep("Place")?.GetInChildren<Label>()?.Colour = RankColours[hasEntered && place is 1 or 2 or 3 ? place - 1 : 3];
        Node.SetText("Name", player.player_name);
        Node.SetText("Level", AppText.Common("StoryCardLevel", player.mansion_level));
        Node.SetText("Score", player.highest_score.ToString("N0", CultureInfo.InvariantCulture));
        Node.SetFace("Face", player.unit_id, player.equip_badge_id);
        Node.SetPicture("Leader", GetUnitIconName(player.leader_unit_id));
        Node.SetPicture("Sub", GetUnitIconName(player.sub_unit_id));
    }

    private static string? GetUnitIconName(ulong unit) => ResourceManager.CharacterDatabase.GetUnitData(unit)?.IconName;
}
