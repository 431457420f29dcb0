/*
 * Fills the page from the scene's battle plan and the player's last battle result, then animates
 * it. OnEnabled reads both, sets title, ribbon and mission at once, and starts CoCountAll, which
 * runs score, coins, points and flower one after the other. Update turns a tap into isHurried,
 * which the counting loops and waits read in each frame. IsReady is set at the end of CoCountAll,
 * and until then OnClicked doesn't move on to the next page.
 */
using System.Globalization;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Framework.Ui.PictureDigits;
using Rokkaku.Game.Home;
using Rokkaku.Game.Tutorial;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Growth;
using Rokkaku.Rules.Progress;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Battle.Pages;

/// <summary>
/// The first page with the result of a battle. It shows the score, the coins and points with the reasons for them, and whether the mission is
/// fulfilled. The header leaves out the gained coins until this page counts them. A tap skips the counting.
/// </summary>
public sealed class BattleResult : PageBase
{
    private const float BonusSourcesTime = 0.3f, FlowerTime = 0.5f;
    private static readonly HeaderFooterContent FinalHeaderFooter = new(["PageHeader", "PageFooter"], [], "つぎへ");

    public CurtainCall? CurtainCall;
    public FlipScoreDisplay? Score;
    public Image? Sky;

    private BattlePlan plan = new();
    private BattleResultData battleResult = new();
    /// <summary>
    /// Set by the first tap and never cleared, so a tap during the score also shortens the coins,
    /// the points and the waits that follow.
    /// </summary>
    private bool isHurried;

    private static PlayerData Player => ResourceManager.PlayerData;

    private static GlobalSettings MasterSettings => ResourceManager.Master.GlobalSettings;

    public override void OnClicked(HomeScene.ButtonId id)
    {
        // The `or` belongs to the pattern, so IsReady guards both buttons: the condition reads as
        // IsReady && (id is BattleOk or Back).
        if (IsReady && id is HomeScene.ButtonId.BattleOk or HomeScene.ButtonId.Back) Selected = PageId.BattleResultUnit;
    }

    protected override void OnCreated() => DiscardCache = true;

    protected override void OnEnabled()
    {
        plan = World.CurrentSceneArgument as BattlePlan ?? new();
        battleResult = Player.LastBattleResult ?? new();
        CurtainCall?.Show(plan, battleResult.IsVictory);
        if (!battleResult.IsVictory) Sky?.Tint = BattleEndWindow.DefeatTint;
        ShowTitleAndOutcome();
        ShowMission();
        StartRoutine(CoCountAll());
    }

    protected override void Update() => isHurried |= InputManager.IsInputBegan(0, true);

    /// <summary>
    /// Keeps at most two decimals, drops trailing zeros and writes a point in any locale: 1.5 gives
    /// "1.5" and 2 gives "2".
    /// </summary>
    private static string FormatFactor(float number) => number.ToString("0.##", CultureInfo.InvariantCulture);

    private void ShowTitleAndOutcome()
    {
        var info = new StageInfo(plan);
        if (plan.Card is { } card)
        {
            // IndexOf counts from 0, so the first card of its group gets place 1. A card that
            // isn't found gets -1 + 1 = 0.
            var place = Array.IndexOf(ResourceManager.StoryCardDatabase.GetCardAllByGroupId(card.GroupId), card) + 1;
            Node.SetText("Title", info.IsBingo
                ? card.Text
                : AppText.Common("ResultTitleFormat", card.Text, place, plan.StepIndex + 1, plan.ShownEnemyLevel));
        }
        var isRecord = info.IsRecord(battleResult);
        Node.SetText("Ribbon/Label", info.IsEnemyUnbeatable ? isRecord ? "しんきろく！" : "そこまで！" : battleResult.IsVictory ? "しょうり！" : "ざんねん…");
        Node.ShowPart("Record", isRecord);
    }

    private void ShowMission()
    {
        var info = new StageInfo(plan);
        Node.ShowPart("Flower", false);
        Node.ShowPart("Wish/Number", !info.IsBingo);
        Node.SetText(
            "Wish/Number", plan.Card is { IsChainCard: true } chain ? chain.ChainProgressText : AppText.Common("WishNumber", plan.StepIndex + 1));
        // The first matching arm wins, so a bingo stage shows the bingo text even if its card is
        // also a chain card.
        Node.SetText("Wish/Words", info switch
        {
            { IsBingo: true } => AppText.Common("BingCardMissionInfo"),
            { IsScoreAttack: true } => AppText.Common(battleResult.IsAfterContestEnd ? "ContestTooLate" : "BattleAnnounceHighscore"),
            { StoryCard.IsChainCard: true } => AppText.Common("MissionNone"),
            _ => plan.Mission?.Desc,
        });
        Node.ShowPart("Wish/Progress", !info.IsBingo && plan.Card is not { IsChainCard: true });
        var mission = plan.Mission?.MakeCopy();
        // The battle's own floor count replaces the first progress parameter before the gauge and
        // the label read it. Without a count or a mission, nothing is written.
        if (battleResult.FloorProgress is { } counted) mission?.progress.param[0] = counted;
        var gauge = Node.FindDeep("Wish/Progress");
        gauge?.GetInChildren<CommonGauge>()?.SetGaugeRate(battleResult.IsMissionCleared || info.IsScoreAttack ? 1 : mission?.ProgressRate ?? 0);
        gauge?.SetText("Label", info.IsScoreAttack
            ? (info.IsRecord(battleResult) ? battleResult.Score : plan.HighScore).ToString("N0", CultureInfo.InvariantCulture)
            : battleResult.IsMissionCleared ? AppText.Common("MissionProgressCleared") : mission?.ProgressText);
    }

    /// <summary>
    /// The amount held back is what really arrived. With CoinPrev 900, CoinGain 200 and Coins now
    /// 1,000, that is min(200, 1,000 - 900) = 100; holding back 200 would start the header at 800,
    /// below the old amount. `using` ends the hold when the routine finishes or is disposed.
    /// </summary>
    private IEnumerator<Wait?> CoCountAll()
    {
        // Battles pay only as much as the player can hold, so less than the whole gain may have arrived.
        using var held = Player.SubtractFromShown(
            coins: Math.Min(battleResult.CoinGain, Player.Coins - battleResult.CoinPrev),
            shoppingPoint: Math.Min(battleResult.PointGain, Player.ShoppingPoint - battleResult.PointPrev));
        yield return Wait.While(() => UIManager.FadeController is { CurrentState: not FadeController.EState.None });
        Score?.ShowNumber(battleResult.Score);
        using (PlayLoopingSound(SoundId.SE_0120_CountUp_1))
            while (Score is { IsDone: false })
            {
                if (isHurried) Score.Finish();
                yield return null;
            }
        // The score that the player saw at the end of the battle didn't include this bonus, so it is shown here.
        Node.ShowPart("ScoreBonus", battleResult.IsVictory && plan.Enemy.BonusScore > 0);
        Node.SetText("ScoreBonus", AppText.Common("ResultScoreBonus", plan.Enemy.BonusScore));
        yield return StartRoutine(CoCount("Coins", battleResult.CoinGain, () => held.Coins = 0));
        // A null value hides its reason. PartyAddCoin is divided by 100 to get a factor, so 150
        // would read "×1.5".
        ShowBonusSources("Coins", ("Rush", battleResult.RushCoin > 0 ? battleResult.RushCoin.ToString("N0", CultureInfo.InvariantCulture) : null),
            ("House", ResourceManager.MansionDatabase.GetMansionExpDataByLevel(plan.HouseLevel)?.Coin + "%"),
            ("Boost", plan.BoostPaymentMethods[1] > 0 ? "×" + FormatFactor(MasterSettings.fCoinBoost) : null),
            ("Party", battleResult.WasParty ? "×" + FormatFactor(MasterSettings.PartyAddCoin / 100f) : null));
        yield return StartRoutine(CoWait(BonusSourcesTime));
        yield return StartRoutine(CoCount("Points", battleResult.PointGain, () => held.ShoppingPoint = 0));
        ShowBonusSources("Points", ("Victory", "×" + FormatFactor(MasterSettings.fPointBonus)));
        yield return StartRoutine(CoWait(BonusSourcesTime));
        // After a victory, a fulfilled mission shows the flower even on a repeat. After a defeat,
        // it appears if CardBefore doesn't have this step marked as fulfilled; a missing card or a
        // step beyond the end of its flags counts as not marked.
        if (battleResult.IsMissionCleared
            && (battleResult.IsVictory || plan.CardBefore?.FulfilledMissionFlags.ElementAtOrDefault(plan.StepIndex) != true))
        {
            Node.ShowPart("Flower");
            PlaySound(SoundId.SE_0140_LvUp);
            yield return StartRoutine(CoWait(FlowerTime));
        }
        yield return StartRoutine(TutorialFlow.CoExplainBattleResult(400110));
        HomeScene.Instance?.HeaderFooter?.Show(FinalHeaderFooter);
        if (!battleResult.IsVictory) AdviseAfterDefeat();
        IsReady = true;
    }

    /// <summary>
    /// Gives advice after a defeat. Until the player has raised a level cap, the advice is to train characters. After that, it is to play a story
    /// that gives much experience, until the player has fought in that story.
    /// </summary>
    private static void AdviseAfterDefeat()
    {
        var help = AppClient.AppSettings.SpotTutorial;
        var hasRaised = LevelCapRaise.HasRaisedAnyCap(ResourceManager.UnitAndStoryProgress, AppClient.Player.Units.GetAll());
        var expCards = ResourceManager.StoryCardDatabase.GetCardAllByGroupId((int)StoryCardGroupId.ExpHunting);
        var hasPlayedExpCard = AppClient.AppSettings.missionProgressTable.GetAll().Any(row => expCards.Any(card => card.Id == row.CardId));
        // The order decides which advice comes first, and at most one is opened. With hasRaised
        // true and hasPlayedExpCard false, the first is flagged as known and the second opens;
        // with hasRaised false, the first opens and the second waits for a later defeat.
        foreach (var (id, isKnown) in ((SpotTutorial.Id, bool)[])
        [
            (SpotTutorial.Id.BattleLoseA, hasRaised), (SpotTutorial.Id.BattleLoseB, hasPlayedExpCard),
        ])
        {
            if (help.Check(id)) continue;
            if (isKnown) help.SetFlag(id);
            else
            {
                help.Open(id, mark: false);
                return;
            }
        }
    }

    /// <summary>
    /// Runs give before the first frame of counting, so the header rises as the digits start. A
    /// gain of 0 or less ends the routine before give and the sound. The loop tests IsCounting at
    /// its end, because Update must have run once with the gain before that says anything.
    /// </summary>
    private IEnumerator<Wait?> CoCount(string panel, int gain, Action give)
    {
        if (gain <= 0) yield break;
        give();
        var digits = new UIDigits(Node.FindDeep(panel)?.GetInChildren<ImageFontValueRoot>());
        using var sound = PlayLoopingSound(SoundId.SE_0120_CountUp_1);
        do
        {
            yield return null;
            digits.Update(gain, isHurried ? 0 : UIDigits.DEFAULT_TIME);
        }
        while (digits.IsCounting);
    }

    /// <summary>Shows the bonuses that have raised the coins or the points. After a defeat, there are none.</summary>
    private void ShowBonusSources(string panel, params (string Name, string? Value)[] reasons)
    {
        foreach (var (name, value) in reasons)
        {
            Node.ShowPart($"{panel}/{name}", battleResult.IsVictory && value is not null);
            Node.SetText($"{panel}/{name}/Value", value);
        }
    }

    /// <summary>
    /// Counts down in frame time and ends early on a tap: 0.5 s at 0.25 s per frame takes two
    /// frames, and none if the player has already tapped.
    /// </summary>
    private IEnumerator<Wait?> CoWait(float seconds)
    {
        for (; seconds > 0 && !isHurried; seconds -= World.DeltaTime) yield return null;
    }
}
