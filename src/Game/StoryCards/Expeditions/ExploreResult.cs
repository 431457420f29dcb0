using System.Globalization;
using Rokkaku.Game.Characters;
using Rokkaku.Game.Home;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.StoryCards.Expeditions;

/// <summary>Unpacks what an expedition has brought: the parcel bursts open, the characters cheer, and the things fly out one by one.</summary>
public sealed class ExploreResult : PageBase
{
    private const int ColumnCount = 5, RowCount = 2;
    private const float ParcelFallTime = 0.3f, ParcelFallHeight = 700, UnpackDelay = 0.4f, FlyTime = 0.35f, FlyHeight = 120;
    private static readonly Vector2 GridSpacing = new(116, -140);

    private bool isDone, isAnimationSkipped;
    private UnshownAmounts? unshownMoney;

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id is not (HomeScene.ButtonId.BattleOk or HomeScene.ButtonId.Back)) return;
        if (isDone) StartBlockingRoutine(CoLeave());
        else isAnimationSkipped = true;
    }

    protected override void OnStarted()
    {
        DiscardCache = true;
        (var expedition, var things, unshownMoney) = (ReturnedExpedition)Argument!;
        var spot = ResourceManager.ExploreDatabase.GetExploreData(expedition.explore_id);
        Node.SetPicture("Card/View", spot?.BannerName);
        Node.SetText("Card/Name", spot?.Text);
        StartRoutine(CoUnpack(Explore.LineUpCharacters(Node.FindDeep("People"), Explore.UnitsOf(expedition), ECharaMotion.Wait), things));
        IsReady = true;
    }

    protected override void OnDestroyed() => unshownMoney?.Dispose();

    /// <summary>Leaves the page. A notice about things in the present box comes only now, as it would have hidden the page.</summary>
    private IEnumerator<Wait?> CoLeave()
    {
        if (Array.Exists(((ReturnedExpedition)Argument!).Things, static thing => thing.is_box))
            yield return Windows.ShowNotice(AppText.Common("PresentBoxLook"));
        Selected = PageId.Explore;
    }

    private IEnumerator<Wait?> CoUnpack(CharaController[] people, TreasureBoxGetInfo[] things)
    {
        var parcel = Node.FindByPath("Parcel")!;
        var place = (Vector2)parcel.GetOrAddRect().AnchoredPosition;
        parcel.GetOrAddRect().AnchoredPosition = place + new Vector2(0, ParcelFallHeight);
        yield return Wait.While(() => UIManager.FadeController is { CurrentState: not FadeController.EState.None });
        for (var time = 0f; time < ParcelFallTime; time += World.DeltaTime)
        {
            parcel.GetOrAddRect().AnchoredPosition = place + new Vector2(0, ParcelFallHeight * (1 - (time / ParcelFallTime)));
            yield return null;
        }
        parcel.GetOrAddRect().AnchoredPosition = place;
        yield return Wait.Seconds(UnpackDelay);
        parcel.SetActive(false);
        Node.ShowPart("Light");
        PlaySound(SoundId.SE_0170_VeryHappy);
        foreach (var person in people) (person.InitialMotion, person.Mood) = (ECharaMotion.Happy, "joy");
        foreach (var person in people) person.PlayMotion(ECharaMotion.Win);
        // Things that have no place left on the page aren't shown, but the player has them all the same.
        foreach (var (n, thing) in things.Take(ColumnCount * RowCount).Index())
            yield return StartRoutine(CoFlyIntoGrid(AddIcon(thing), GetGridPosition(n, Math.Min(things.Length, ColumnCount * RowCount))));
        // A tap that was meant to speed up the animation must not leave the page before the player has seen the rewards.
        InputManager.RestartEarlyClickGuard();
        isDone = true;
    }

    private Node AddIcon(TreasureBoxGetInfo thing)
    {
        var icon = ResourceManager.LoadAsset<Template>("ExploreItemIcon")!.Instantiate(Node.FindByPath("Things"));
        var reward = new RewardInfo { RewardType = thing.reward_type, MiscId = thing.misc_id, Num = thing.num };
        unshownMoney?.ShowReward(reward);
        icon.SetRewardIcon("Icon", reward);
        icon.SetText("Count", AppText.Common("ExploreItemNum", thing.num.ToString("N0", CultureInfo.InvariantCulture)));
        return icon;
    }

    private IEnumerator<Wait?> CoFlyIntoGrid(Node icon, Vector2 to)
    {
        for (var time = 0f; time < FlyTime && !isAnimationSkipped; time += World.DeltaTime)
        {
            var share = time / FlyTime;
            icon.GetOrAddRect().AnchoredPosition = (to * share) + new Vector2(0, FlyHeight * 4 * share * (1 - share));
            icon.LocalScale = new Vector3(share, share, 1);
            yield return null;
        }
        (icon.GetOrAddRect().AnchoredPosition, icon.LocalScale) = (to, Vector3.One);
        if (!isAnimationSkipped) PlaySound(SoundId.SE_1200_CharaMotion);
    }

    /// <summary>Returns the place of a thing in a centred grid with as few lines as possible.</summary>
    private static Vector2 GetGridPosition(int n, int count)
    {
        var (line, lines) = (n / ColumnCount, (count + ColumnCount - 1) / ColumnCount);
        var inLine = Math.Min(ColumnCount, count - (line * ColumnCount));
        return new Vector2((n % ColumnCount) - ((inLine - 1) / 2f), line - ((lines - 1) / 2f)) * GridSpacing;
    }
}
