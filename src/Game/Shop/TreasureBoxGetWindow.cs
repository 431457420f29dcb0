using System.Globalization;
using Rokkaku.Game.Home;

namespace Rokkaku.Game.Shop;

/// <summary>Shows a kind of treasure box and how many of them the player has, or a prize that may be in such a box, with its amount.</summary>
public sealed class TreasureBoxGetWindow : BriefWindow
{
    public void Show(RewardInfo reward)
    {
        Node.SetRewardIcon("Icon", reward);
        Show(ResourceManager.RewardDatabase.GetRewardName(reward), reward.Num);
    }

    public void Show(TreasureBoxInfo box, int count)
    {
        Node.SetPicture("Icon", box.IconName);
        Show(box.Name, count);
    }

    private void Show(string name, int count)
    {
        Node.SetText("Title", name);
        Node.SetText("Count", count > 0 ? AppText.Common("ScoreAttackRewardCount", count.ToString("N0", CultureInfo.InvariantCulture)) : "");
    }
}
