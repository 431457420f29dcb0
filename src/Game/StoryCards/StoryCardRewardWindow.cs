using System.Globalization;
using Rokkaku.Game.Battle;
using Rokkaku.Game.Home;
using Rokkaku.Game.Shop.Draws;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.StoryCards;

/// <summary>Why rewards come.</summary>
public enum RewardOccasion { MissionClear, CardClear, ItemGet }

/// <summary>Hands over what was won at one time, all on one sheet. A single thing is shown large.</summary>
public sealed class StoryCardRewardWindow : BriefWindow
{
    private const float Single = 1.5f, Crowd = 0.78f, Between = 0.15f, Least = 440;
    private const int Few = 3, Many = 9;

    private static readonly Vector2 Room = new(160, 190), Margin = new(92, 95);

    private IReadOnlyList<BattlePrize> prizes = [];
    private RewardOccasion occasion;

    /// <summary>To wait for; over at once when there is nothing.</summary>
    public static Wait? Show(IReadOnlyList<BattlePrize> prizes, RewardOccasion occasion) =>
        prizes.Count == 0 ? null : Windows.Ask<StoryCardRewardWindow>(window => (window.prizes, window.occasion) = (prizes, occasion));

    /// <summary>What the last battle has brought, once.</summary>
    public static List<BattlePrize> TakeFound()
    {
        if (ResourceManager.PlayerData.LastBattleResult is not { } record) return [];
        var found = record.Prizes;
        record.Prizes = [];
        return found;
    }

    protected override void Enter()
    {
        Node.SetText("Ribbon/Label", AppText.Common("Reward" + occasion));
        var columns = prizes.Count > Many ? Few + 1 : prizes.Count == Few + 1 ? 2 : Math.Min(prizes.Count, Few);
        var lines = (prizes.Count + columns - 1) / columns;
        var scale = prizes.Count == 1 ? Single : prizes.Count > Many ? Crowd : 1;
        var size = new Vector2(columns, lines) * Room * scale + Margin;
        Node.FindDeep("Sheet")?.UseRect().Size = size with { X = Math.Max(size.X, Least) };
        Node.FindDeep("Hint")?.UseRect().AnchoredPosition = new Vector2(0, -size.Y / 2 - 60);
        Node.FindDeep("InBox")?.UseRect().AnchoredPosition = new Vector2(0, -size.Y / 2 - 108);
        Node.SetText("InBox", World.SceneArgument is BattlePlan { Before: { } before } ? $"{before.Presents}".Trim() : "");
        Work(CoLay(columns, lines, scale));
    }

    /// <summary>One after the other, line by line; a short line lies in the middle.</summary>
    private IEnumerator<Wait?> CoLay(int columns, int lines, float scale)
    {
        foreach (var (i, prize) in prizes.Index())
        {
            var thing = InstantiateTemplate(ResourceManager.LoadAsset<Template>("RewardOnSheet"), Node.FindDeep("Things"))!;
            var (line, inLine) = (i / columns, Math.Min(columns, prizes.Count - i / columns * columns));
            thing.UseRect().AnchoredPosition = new Vector2(i % columns - (inLine - 1) / 2f, (lines - 1) / 2f - line) * Room * scale;
            thing.LocalScale = new Vector3(scale);
            Fill(thing, prize);
            ResourceManager.PlayerData.LastBattleResult?.PrizeMoney?.Release(prize.Reward);
            PlaySound(i == 0 ? SoundId.SE_0150_Happy : SoundId.SE_1200_CharaMotion);
            for (var rest = Between; rest > 0; rest -= World.RawDeltaTime) yield return null;
        }
        // Whoever has tapped along sees all of them.
        InputManager.RestartClickGuard();
    }

    private static void Fill(Node thing, BattlePrize prize)
    {
        var (reward, words) = Receive(prize.Reward);
        thing.SetReward("Icon", reward);
        thing.SetText("Title", ResourceManager.RewardDatabase.GetRewardName(reward));
        thing.SetText("Count", words);
        thing.Show("Bonus", prize.DropBonus > 0);
        thing.SetText("Bonus", AppText.Common("DropBonusFormat", (prize.DropBonus / 100f + 1).ToString("0.##", CultureInfo.InvariantCulture)));
    }

    /// <summary>
    /// Friends come, they aren't counted.
    /// Who lives here already learns by it, or brings a present once there is nothing left to learn.
    /// </summary>
    private static (RewardInfo Reward, string Words) Receive(RewardInfo reward)
    {
        if (reward.RewardType == RewardTypeId.Unit)
        {
            if (World.Current.SceneArgument is not BattlePlan { Before: { } before }
                || !before.Friends.TryGetValue(reward.MiscId, out var hadLearntAll))
                return (reward, AppText.Common("RewardFriend"));
            if (!hadLearntAll || GachaGet.GiftOf(ResourceManager.CharacterDatabase.GetUnitData(reward.MiscId)!) is not { } present)
                return (reward, AppText.Common("RewardFriendAgain"));
            reward = present;
        }
        return (reward, AppText.Common("TimesPrefix") + reward.Num.ToString("N0", CultureInfo.InvariantCulture));
    }
}
