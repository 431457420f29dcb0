using System.Globalization;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Platform;
using Rokkaku.Platform.Ui;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.Game.StoryCards;

/// <summary>A page of the picture book: its story, the way through it, what is wished for and what it is worth. Parts that a look lacks are left out.</summary>
public sealed class StoryCardCard : EngineBehaviour
{
    private const int LastLine = 11;

    /// <summary>Lies over what can't be read yet.</summary>
    private static readonly Colour Night = new(0.62f, 0.56f, 0.6f);

    private StoryCardIcon? icon;

    public StoryCardInfo Card { get; private set; } = new();

    /// <summary>The story before it has been told.</summary>
    public bool IsPlayable { get; private set; }

    /// <summary>A tower that is climbed only once, and has been.</summary>
    public bool IsClosed { get; private set; }

    public bool IsCardActive => IsPlayable && !IsClosed;

    /// <summary>A finger came down on something that lies on the page.</summary>
    public Action<PointerEvent>? Touched { get; set; }

    private static StoryCardDatabase Stories => ResourceManager.StoryCardDatabase;

    public static string TemplateOf(StoryCardInfo card) => nameof(StoryCardCard);

    public void Show(StoryCardInfo card, StoryCardInfo[] group)
    {
        Card = card;
        IsPlayable = card.PrevId <= 0 || Stories.GetCardById(card.PrevId) is not { } before || Stories.GetLastMission(before) is { progress.enemy_clear: true };
        IsClosed = card is { IsTowerCard: true, LoopLimit: 0, progress.card_clear: true };
        Node.SetText("Number", AppText.Common("StoryCardNumber", Array.IndexOf(group, card) + 1));
        Node.SetText("Title", card.Text);
        Node.SetText("Words", AppText.Common($"StoryCardWords{card.Id}"));
        Node.SetText("Mode", AppText.Common($"StoryCardModeText{card.CardMode}"));
        Node.SetPicture("Picture", card.BackgroundName);
        Node.Show("Cleared", card.progress.card_clear);
        ShowLock(group);
        ShowCardReward();
        icon = Node.GetInChildren<StoryCardIcon>();
        icon?.Setup(this);
        SetMissionText(card.progress.mission_idx);
    }

    /// <summary>The page is being dragged: nothing on it was meant.</summary>
    public void CancelPress() => icon?.CancelClick();

    /// <summary>What is wished for at a step.</summary>
    public void SetMissionText(int step)
    {
        if (Stories.GetMission(Card, step) is not { } mission) return;
        var isDone = mission.progress.mission_clear;
        Node.SetText("Step", AppText.Common("StoryCardWish", step + 1));
        Node.SetText("Wish", mission.Description);
        Node.Show("Done", isDone);
        Node.FindDeep("Gauge")?.GetInChildren<CommonGauge>()?.SetGaugeRate(isDone ? 1 : mission.ProgressRate);
        Node.FindDeep("Gauge")?.SetText("Label", isDone ? AppText.Common("MissionProgressCleared") : mission.ProgressText);
        Node.SetText("Enemy", EnemyOf(step));
        var reward = ResourceManager.RewardDatabase.GetReward(mission.RewardId1);
        Node.SetPicture("RewardIcon", reward is null ? null : RewardIcons.Of(reward));
        Node.SetText("RewardCount", reward is null ? "" : AppText.Common("TimesPrefix") + reward.Num.ToString("N0", CultureInfo.InvariantCulture));
    }

    private string EnemyOf(int step)
    {
        if (Stories.GetMissionIndex(Card, step) is not { } index || ResourceManager.CharacterDatabase.GetEnemyData(index.EnemyId) is not { } enemy) return "";
        var level = index.EnemyLevel > 0 ? index.EnemyLevel : Card.CardLevel;
        return $"{enemy.Name} {AppText.Common("StoryCardLevel", level)}";
    }

    private void ShowLock(StoryCardInfo[] group)
    {
        Node.Show("Lock", !IsCardActive);
        if (!IsCardActive) Node.FindDeep("Picture")?.Get<Image>()?.Tint = Night;
        var before = Array.FindIndex(group, other => other.Id == Card.PrevId) + 1;
        Node.SetText("LockWords", IsPlayable ? AppText.Common("StoryCardCloseInfo") : AppText.Common("StoryCardOpenInfo", before));
    }

    private void ShowCardReward()
    {
        var id = Card.RewardId.ElementAtOrDefault(Card.IsBingoCard ? LastLine : 0);
        var reward = ResourceManager.RewardDatabase.GetReward(id);
        Node.SetText("CardReward", reward is null ? "" : AppText.Common("StoryCardWhole", ResourceManager.RewardDatabase.GetRewardName(reward)));
    }
}
