using System.Globalization;
using Rokkaku.Game.Characters;
using Rokkaku.Game.Characters.Raising;
using Rokkaku.Game.Framework.Ui.PictureDigits;
using Rokkaku.Game.Home;
using Rokkaku.Game.StoryCards;
using Rokkaku.Game.Tutorial;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Growth;
using Rokkaku.Rules.State;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Battle.Pages;

/// <summary>
/// The second page with the result of a battle. It shows the experience that the characters have gained, and their new levels on a measuring rod.
/// It also offers to raise the level caps that they have reached.
/// </summary>
public sealed class BattleResultUnit : PageBase
{
    private const float LevelUpTime = 0.7f;
    private static readonly HeaderFooterContent FinalHeaderFooter =
        HeaderFooterContent.CreateWithBackButton("つぎへ") with
        {
            Buttons = [new FooterButtonContent(HomeScene.ButtonId.BattleReturn, "icon_house", "やしきへ")],
        };

    public GrowthRow?[] Rows = [];

    /// <summary>The character who stands at the measuring rod.</summary>
    public CharaController? ShownCharacter;

    private bool isHurried;

    private IEnumerable<GrowthRow> NonNullRows => Rows.OfType<GrowthRow>();

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (!IsReady) return;
        if (id == HomeScene.ButtonId.BattleReturn) StartBlockingRoutine(CoGoHome());
        else if (id is HomeScene.ButtonId.BattleOk or HomeScene.ButtonId.Back) Selected = PageId.StoryCard;
    }

    protected override void OnCreated() => DiscardCache = true;

    protected override void OnEnabled()
    {
        var plan = World.CurrentSceneArgument as BattlePlan ?? new();
        var record = ResourceManager.PlayerData.LastBattleResult ?? new BattleResultData();
        foreach (var (place, row) in NonNullRows.Index())
        {
            row.Show(plan, record, place);
            if (row.Node.FindByPath("Unlock") is { } button) BindButton(button, () => StartBlockingRoutine(CoAskToRaiseCap(row)));
        }
        Node.ShowPart("Party", record.WasParty);
        Node.SetText("Party", AppText.Common("ResultPartyExpBonusAmount", ResourceManager.Master.GlobalSettings.PartyAddExp / 100f));
        Node.ShowPart("Flap", false);
        if (NonNullRows.FirstOrDefault(row => row.Unit is not null) is { } first) ShowCharacter(first);
        StartRoutine(CoGrow());
    }

    protected override void Update() => isHurried |= Framework.InputManager.IsInputBegan(0, true);

    /// <summary>
    /// Shows the prizes of the battle and a new level of the house, then goes to the house. If the player opens the story card instead, its page
    /// shows them.
    /// </summary>
    private IEnumerator<Wait?> CoGoHome()
    {
        yield return StoryCardRewardWindow.Show(StoryCardRewardWindow.TakeBattlePrizes(), RewardOccasion.ItemGet);
        yield return StoryCardRewardWindow.ShowRaisedHouseLevel();
        Selected = PageId.Mansion;
    }

    private void ShowCharacter(GrowthRow row)
    {
        ShownCharacter?.Show(row.Unit!.UnitId);
        // If the teacher herself is measured, she isn't shown a second time beside the measuring rod.
        foreach (var part in (string[])["Teacher", "Words"]) Node.ShowPart(part, CharacterId.Of(row.Unit!.UnitId) != CharacterId.Rosswell);
        Node.ShowPart("Arm", row.ShownLevel > 0);
        Node.SetText("Arm", row.ShownLevel.ToString(CultureInfo.InvariantCulture));
    }

    private IEnumerator<Wait?> CoGrow()
    {
        yield return Wait.Seconds(0.5f);
        yield return StartRoutine(CoFillBars());
        foreach (var row in NonNullRows) row.RefreshLevelCap();
        if (NonNullRows.Any(static row => row.IsAtRaisableCap))
            yield return StartRoutine(CoOfferCaps([.. NonNullRows.Where(static row => row.IsAtRaisableCap)]));
        yield return StartRoutine(TutorialFlow.CoExplainBattleResult(400120, 400130));
        HomeScene.Instance?.HeaderFooter?.Show(FinalHeaderFooter);
        IsReady = true;
    }

    private IEnumerator<Wait?> CoFillBars()
    {
        while (NonNullRows.Any(static row => !row.IsDone))
        {
            (GrowthRow Row, int Before)[] risen = [];
            using (PlayLoopingSound(SoundId.SE_0130_GainExp))
                while (risen.Length == 0 && NonNullRows.Any(static row => !row.IsDone))
                {
                    yield return null;
                    risen = [.. NonNullRows.Select(static row => (row, row.ShownLevel))
                        .Where(line => line.row.AdvanceBar(World.DeltaTime, isHurried))];
                }
            // If the player hurries, the level-up sign shows the character's whole rise, from the level before the battle.
            foreach (var (row, before) in risen) yield return StartRoutine(CoShowLevelUp(row, isHurried ? row.FirstLevel : before));
        }
    }

    private IEnumerator<Wait?> CoShowLevelUp(GrowthRow row, int before)
    {
        PlaySound(SoundId.SE_0140_LvUp);
        row.ShowLevelUp();
        ShowCharacter(row);
        ShownCharacter?.PlayMotion(ECharaMotion.Happy);
        Node.ShowPart("Flap", false);
        Node.ShowPart("Flap");
        Node.SetText("Flap/Before", before.ToString(CultureInfo.InvariantCulture));
        Node.FindDeep("Flap/Now")?.GetInChildren<ImageFontValueRoot>()?.SetValue(row.ShownLevel, 0);
        Node.SetText("Flap/Power", AppText.Common(
            "PowerRises", row.GetAttackPower(before).ToString("N0", CultureInfo.InvariantCulture),
            row.GetAttackPower(row.ShownLevel).ToString("N0", CultureInfo.InvariantCulture)));
        for (var rest = LevelUpTime; rest > 0 && !isHurried; rest -= World.DeltaTime) yield return null;
    }

    private static IEnumerator<Wait?> CoAskToRaiseCap(GrowthRow row)
    {
        yield return Windows.Open<UnlockWindow>(window => window.Unit = row.Unit!);
        row.RefreshLevelCap();
    }

    /// <summary>Offers to raise reached level caps, except in the tutorial. A player who has never raised one gets an explanation first.</summary>
    private IEnumerator<Wait?> CoOfferCaps(GrowthRow[] rows)
    {
        var help = AppClient.AppSettings.SpotTutorial;
        if (!help.Check(SpotTutorial.Id.LimitRelease))
        {
            if (LevelCapRaise.HasRaisedAnyCap(ResourceManager.UnitAndStoryProgress, AppClient.Player.Units.GetAll()))
                help.SetFlag(SpotTutorial.Id.LimitRelease);
            else help.Open(SpotTutorial.Id.LimitRelease, mark: false);
            while (Windows.IsOpen<TutorialPopup>()) yield return null;
        }
        if (!Features.IsEnableUnlockAll || HomeScene.Instance is { Tutorial.Teacher: not null }) yield break;
        var sure = Windows.Open<UnlockWindow>(
            window => (window.IgnoresEarlyClicks, window.UnitsToUnlock) = (true, [.. rows.Select(static row => row.Unit!)]));
        yield return sure;
        // The buttons of the rows offer to raise the same caps, so they are blocked meanwhile.
        if (sure.Answer == 1) yield return StartBlockingRoutine(CoRequestCapRaises(rows));
    }

    /// <summary>Raises the level caps one after the other. A row whose request fails keeps its button, so that the player can try again.</summary>
    private static IEnumerator<Wait?> CoRequestCapRaises(GrowthRow[] rows)
    {
        foreach (var row in rows)
        {
            var cap = LevelCapRaise.Of(ResourceManager.UnitAndStoryProgress, row.Unit!);
            var call = WebApiManager.Post(new ApiUnitLevel { unit_id = row.Unit!.UnitId });
            yield return Wait.Until(() => call.IsDone);
            if (call.StatusCode != WebApiStatus.OK) continue;
            yield return Windows.Open<UnlockCutScene>(scene => (scene.Unit, scene.ShownCapRaise) = (row.Unit!, cap));
            row.RefreshLevelCap();
        }
    }
}
