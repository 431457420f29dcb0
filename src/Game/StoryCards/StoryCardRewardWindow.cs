using System.Globalization;
using Rokkaku.Game.Battle;
using Rokkaku.Game.Home;
using Rokkaku.Game.Shop.Draws;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.StoryCards;

/// <summary>The occasions for rewards. They decide the title of a <see cref="StoryCardRewardWindow"/>.</summary>
public enum RewardOccasion { MissionClear, CardClear, ItemGet }

/// <summary>Shows rewards that the player has won, all on one sheet; a single one is shown large.</summary>
public sealed class StoryCardRewardWindow : BriefWindow
{
    private const float SingleScale = 1.5f, CrowdScale = 0.78f, PrizeInterval = 0.15f, MinWidth = 440;
    private const int UsualColumnCount = 3, MaxFullSizePrizes = 9;

    private static readonly Vector2 PrizeCellSize = new(160, 190), Margin = new(92, 95);

    private IReadOnlyList<BattlePrize> prizes = [];
    private RewardOccasion occasion;

    /// <summary>Opens the window and returns a wait that ends when it is closed. Without prizes, only returns null.</summary>
    public static Wait? Show(IReadOnlyList<BattlePrize> prizes, RewardOccasion occasion) =>
        prizes.Count == 0 ? null : Windows.Open<StoryCardRewardWindow>(window => (window.prizes, window.occasion) = (prizes, occasion));

    /// <summary>Takes the prizes out of the last battle's result, so that they are shown only once.</summary>
    public static List<BattlePrize> TakeBattlePrizes()
    {
        if (ResourceManager.PlayerData.LastBattleResult is not { } record) return [];
        var found = record.Prizes;
        record.Prizes = [];
        return found;
    }

    /// <summary>Tells the player the new level of the house if the last battle has raised it. Does so only once for each battle.</summary>
    public static Wait? ShowRaisedHouseLevel()
    {
        if (ResourceManager.PlayerData.LastBattleResult is not { RaisedHouseLevel: { } level } record) return null;
        record.RaisedHouseLevel = null;
        return Windows.ShowNotice(AppText.Common("MansionLevelUp", level));
    }

    protected override void OnOpening()
    {
        Node.SetText("Ribbon/Label", AppText.Common("Reward" + occasion));
        var columns = prizes.Count > MaxFullSizePrizes ? UsualColumnCount + 1
            : prizes.Count == UsualColumnCount + 1 ? 2
            : Math.Min(prizes.Count, UsualColumnCount);
        var lines = (prizes.Count + columns - 1) / columns;
        var scale = prizes.Count == 1 ? SingleScale : prizes.Count > MaxFullSizePrizes ? CrowdScale : 1;
        var size = new Vector2(columns, lines) * PrizeCellSize * scale + Margin;
        Node.FindDeep("Sheet")?.GetOrAddRect().Size = size with { X = Math.Max(size.X, MinWidth) };
        Node.FindDeep("Hint")?.GetOrAddRect().AnchoredPosition = new Vector2(0, -size.Y / 2 - 60);
        Node.FindDeep("InBox")?.GetOrAddRect().AnchoredPosition = new Vector2(0, -size.Y / 2 - 108);
        Node.SetText("InBox", ResourceManager.PlayerData.LastBattleResult?.PresentBoxNote);
        StartBlockingRoutine(CoShowPrizes(columns, lines, scale));
    }

    /// <summary>Lays the prizes on the sheet one after the other, line by line. A shorter last line is centred.</summary>
    private IEnumerator<Wait?> CoShowPrizes(int columns, int lines, float scale)
    {
        foreach (var (i, prize) in prizes.Index())
        {
            var thing = InstantiateTemplate(ResourceManager.LoadAsset<Template>("RewardOnSheet"), Node.FindDeep("Things"))!;
            var (line, inLine) = (i / columns, Math.Min(columns, prizes.Count - i / columns * columns));
            thing.GetOrAddRect().AnchoredPosition = new Vector2(i % columns - (inLine - 1) / 2f, (lines - 1) / 2f - line) * PrizeCellSize * scale;
            thing.LocalScale = new Vector3(scale);
            FillPrize(thing, prize);
            ResourceManager.PlayerData.LastBattleResult?.UnshownPrizeMoney?.ShowReward(prize.Reward);
            PlaySound(i == 0 ? SoundId.SE_0150_Happy : SoundId.SE_1200_CharaMotion);
            for (var rest = PrizeInterval; rest > 0; rest -= World.RawDeltaTime) yield return null;
        }
        // An impatient tap must not close the window before the player has seen the prizes.
        InputManager.RestartEarlyClickGuard();
    }

    private static void FillPrize(Node thing, BattlePrize prize)
    {
        var (reward, words) = GetShownReward(prize.Reward);
        thing.SetRewardIcon("Icon", reward);
        thing.SetText("Title", ResourceManager.RewardDatabase.GetRewardName(reward));
        thing.SetText("Count", words);
        thing.ShowPart("Bonus", prize.DropBonus > 0);
        thing.SetText("Bonus", AppText.Common("DropBonusFormat", (prize.DropBonus / 100f + 1).ToString("0.##", CultureInfo.InvariantCulture)));
    }

    /// <summary>
    /// Returns what to show for a reward, and its amount as text. For a unit, the text is a short phrase. If the player already had the unit, with
    /// its skill at the highest level, returns the reward that the player gets instead, if there is one.
    /// </summary>
    private static (RewardInfo Reward, string Words) GetShownReward(RewardInfo reward)
    {
        if (reward.RewardType == RewardTypeId.Unit)
        {
            if (World.Current.CurrentSceneArgument is not BattlePlan { CardBefore: { } before }
                || !before.HasMaxSkillByUnit.TryGetValue(reward.MiscId, out var hadLearntAll))
                return (reward, AppText.Common("RewardFriend"));
            if (!hadLearntAll || GachaGet.GetDuplicateGift(ResourceManager.CharacterDatabase.GetUnitData(reward.MiscId)!) is not { } present)
                return (reward, AppText.Common("RewardFriendAgain"));
            reward = present;
        }
        return (reward, AppText.Common("TimesPrefix") + reward.Num.ToString("N0", CultureInfo.InvariantCulture));
    }
}
