/*
 * Fills a list with one slot per entry of Found, which must be set before Enter reads it, and
 * shows each reward's icon and its count with thousands separators, so 12500 appears as 12,500.
 */
using System.Globalization;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Game.Server;
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.StoryCards;

/// <summary>What they have brought home.</summary>
public sealed class ExploreResult : ModalWindow
{
    public TreasureBoxGetInfo[] Found { get; set; } = [];

    protected override void Enter() => new RowList<TreasureBoxGetInfo>(Node.FindDeep("List"), "Slot", static (slot, thing) =>
    {
        slot.SetPicture("Icon", RewardIcons.Of(new RewardInfo { RewardType = thing.reward_type, MiscId = thing.misc_id }));
        slot.SetText("Count", AppText.Common("ExploreItemNum", thing.num.ToString("N0", CultureInfo.InvariantCulture)));
    }).Show(Found);
}
