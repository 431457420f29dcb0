using System.Globalization;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.Game.StoryCards;

/// <summary>Why a reward comes.</summary>
public enum RewardOccasion { MissionClear, CardClear, ItemGet }

/// <summary>Hands over one reward.</summary>
public sealed class StoryCardRewardWindow : BriefWindow
{
    private enum Button { Skip }

    public RewardInfo Reward { get; set; } = new();

    public RewardOccasion Occasion { get; set; }

    /// <summary>What drops in battles can be more by that many hundredths.</summary>
    public int DropBonus { get; set; }

    /// <summary>Others are to come, and can be passed over.</summary>
    public bool CanSkip { get; set; }

    public bool IsSkipped { get; private set; }

    protected override void Enter()
    {
        Node.SetText("Ribbon/Label", AppText.Common("Reward" + Occasion));
        Node.SetReward("Icon", Reward);
        Node.SetText("Title", ResourceManager.RewardDatabase.GetRewardName(Reward));
        // Friends come, they aren't counted.
        Node.SetText("Count", Reward.RewardType == RewardTypeId.Unit ? AppText.Common("RewardFriend") : AppText.Common("TimesPrefix") + Reward.Num.ToString("N0", CultureInfo.InvariantCulture));
        Node.Show("Bonus", DropBonus > 0);
        Node.SetText("Bonus", AppText.Common("DropBonusFormat", (DropBonus / 100f + 1).ToString("0.##", CultureInfo.InvariantCulture)));
        Node.Show(nameof(Button.Skip), CanSkip);
        Bind<Button>(Node, _ =>
        {
            IsSkipped = true;
            Close(1);
        });
        PlaySound(SoundId.SE_0150_Happy);
    }
}
