/*
 * Shows the chosen card's next battle and takes the player into it. OnCreated makes the boosts and
 * connects the panel and buttons; OnEnabled then derives the villain from the card and the plan
 * from both, before the Show methods fill the page from these fields. The boost panel gets
 * ShowStrength as its callback, which writes the chosen boosts into the plan. The main button runs
 * CoStartBattle, which checks team and costs and hands the plan to HomeScene, together with
 * CoBeginAcceptedBattle as the routine for an accepted battle.
 */
using System.Globalization;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Characters;
using Rokkaku.Game.Decks;
using Rokkaku.Game.Framework.Ui.PictureDigits;
using Rokkaku.Game.Home;
using Rokkaku.Platform.Animation;
using Rokkaku.Rules.Progress;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Battle.Pages;

/// <summary>The page from which the player starts a battle. It shows the villain, the mission and the player's pair, and offers boosts.</summary>
public sealed class BattlePrepare : PageBase
{
    /// <summary>The text of the main button.</summary>
    public const string StartText = "まくを あける！";

    private const float CurtainOpeningSeconds = 0.45f;

    /// <summary>
    /// Helpers follow the leader and partner, so they are entries 2 to 5 of the plan's UnitIds.
    /// </summary>
    private const int HelpersPerTeam = 4;

    /// <summary>The figures of leader and partner with their totems, and of the villains behind the curtain.</summary>
    public CharaController? Leader, LeaderTotem, Sub, SubTotem, Villain, SecondVillain;
    public BoostPanel? BoostPanel;
    public Animator? VillainCurtain;

    /// <summary>
    /// Card and plan start out empty, so that the properties below can read them before OnEnabled
    /// has filled them.
    /// </summary>
    private StoryCardInfo card = new();
    private NextVillainData nextVillain;
    private BattlePlan plan = new();
    /// <summary>
    /// Set in OnCreated, which must have run before any other method here uses it.
    /// </summary>
    private ChosenBoosts chosenBoosts = null!;
    /// <summary>
    /// Set only by CoBeginAcceptedBattle. CoStartBattle reads it afterwards to tell a refused start
    /// from an accepted one.
    /// </summary>
    private bool isBattleAccepted;

    private enum ButtonId { Teams, Help }

    /// <summary>
    /// Built from the current card and plan at each read, so the price and the disabled state
    /// follow changes of either.
    /// </summary>
    public override HeaderFooterContent OwnHeaderFooter =>
        HeaderFooterContent.CreateWithBackButton(StartText,
            new FooterButtonContent(HomeScene.ButtonId.Character, "icon_deck", "デッキ") { TeamUnitIds = [.. plan.UnitIds.Take(2)] }) with
        {
            MainButtonTag = PriceTag,
            IsMainButtonDisabled = ExceedsStickerAllowance || !HasLeaderAndPartner,
        };

    private static PlayerData Player => ResourceManager.PlayerData;

    /// <summary>
    /// Only leader and partner bring an allowance, and an unknown unit adds 0. With allowances of 5
    /// and 7, stickers that cost 12 still fit and 13 are too many. Chain battles have no such
    /// limit.
    /// </summary>
    private bool ExceedsStickerAllowance =>
        !card.IsChainBattle
        && plan.Stickers.Sum(sticker => sticker.StickerCost)
            > plan.UnitIds.Take(2).Sum(id => ResourceManager.CharacterDatabase.GetUnitData(id)?.CurrentStickerCost ?? 0);

    /// <summary>
    /// The pattern also fails for a list with fewer than two entries.
    /// </summary>
    private bool HasLeaderAndPartner => plan.UnitIds is [> 0, > 0, ..];

    /// <summary>
    /// Decides which price the button shows. CoStartBattle compares the stamina with the card's
    /// UseStamina in either case.
    /// </summary>
    private bool CostsEventPoints => card is { UsePointCount: > 0 } and ({ IsEventChain: true } or { IsTowerBattle: true });

    /// <summary>Number of event points that the player lacks for this battle. 0 or less if there are enough.</summary>
    private long MissingEventPoints => CostsEventPoints ? card.UsePointCount - GetOwnedEventPoints(card.event_point_id) : 0;

    /// <summary>
    /// The last argument tells whether the player can pay: with a price of 30 and 25 points owned,
    /// 5 are missing and it is false.
    /// </summary>
    private MainButtonTagContent? PriceTag => CostsEventPoints
        ? new(
            ResourceManager.RewardDatabase.GetEventPoint(card.event_point_id)?.IconName ?? "icon_present",
            AppText.Common("TimesPrefix") + card.UsePointCount.ToString(CultureInfo.InvariantCulture), MissingEventPoints <= 0)
        : MainButtonTagContent.CreateStaminaPrice(card.UseStamina);

    /// <summary>Returns the name of the page's template. The one for contests has a scenery of its own.</summary>
    public static string GetTemplateName() => "BattlePreparation"
        + (ResourceManager.StoryCardDatabase.GetCurrentCard() is { IsScoreAttack: true, IsBingoCard: false } ? "ScoreAttack" : "");

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id == HomeScene.ButtonId.BattleOk) StartBlockingRoutine(CoStartBattle());
        else if (id == HomeScene.ButtonId.Character) Selected = card.IsChainBattle ? PageId.CharacterSelect : DeckContext.PairChoicePage;
        else if (id == HomeScene.ButtonId.Back)
        {
            // Don't cache the page, as the next card may need another template.
            DiscardCache = true;
            Selected = PageId.StoryCard;
        }
    }

    /// <summary>
    /// Runs on leaving as well as in OnDestroyed, so that the chosen boosts are dropped whichever
    /// way the page ends.
    /// </summary>
    public override void Leave() => chosenBoosts.RemoveAll();

    protected override void OnDestroyed() => chosenBoosts.RemoveAll();

    public override void OpenSpotTutorial() => AppClient.AppSettings.SpotTutorial.OpenOnce(SpotTutorial.Id.BattlePreparation);

    protected override void OnCreated()
    {
        // Without price settings, a table of zeros with two entries for each kind of boost is
        // used.
        chosenBoosts = new ChosenBoosts(Player, ResourceManager.Master.GlobalSettings.Price ?? new int[2 * ChosenBoosts.BoostKindCount]);
        chosenBoosts.SetCurrency(WebApiManager.Session.PaysBoostsInDiamonds);
        BoostPanel?.SlideAnimator = Get<Animator>();
        BoostPanel?.Setup(chosenBoosts, ShowStrength);
        BindButtons<ButtonId>(Node, way =>
        {
            // The field is read when the window opens, so the window gets the latest plan although
            // ShowStrength keeps replacing it.
            if (way == ButtonId.Help) AppClient.AppSettings.SpotTutorial.Open(SpotTutorial.Id.BattlePreparation);
            else Windows.Open<BattleTipsWindow>(window => window.Plan = plan);
        });
    }

    /// <summary>
    /// Reads the card anew each time the page is switched on. The order counts: the villain needs
    /// card and step, the plan needs the villain's data, and the methods after that need both.
    /// </summary>
    protected override void OnEnabled()
    {
        card = ResourceManager.StoryCardDatabase.GetCurrentCard() ?? new();
        var step = ResourceManager.StoryCardDatabase.GetMissionIndex(card, card.progress.mission_idx);
        nextVillain = NextVillainData.ForCard(card, step);
        plan = BattlePlan.ForCard(card, enemy: nextVillain.Enemy, step: step) with
        {
            EnemyLevel = nextVillain.Level,
            ShownEnemyLevel = nextVillain.ShownLevel,
        };
        ForbidUselessBoosts(step);
        ShowStoryTexts();
        ShowVillain();
        ShowPair();
        ShowStrength();
        PreloadPictures(Node);
        VillainCurtain?.Play("Waiting");
        IsReady = true;
    }

    private void ForbidUselessBoosts(MissionIndex? step)
    {
        var rules = ResourceManager.CharacterDatabase.Enemies.GetEnemyRuleSet(nextVillain.Enemy.RuleSetId);
        // Sets the flag of each kind, also to false, so that a ban from an earlier card doesn't
        // stay. A free battle forbids all kinds, a villain with a forced damage forbids kind 0,
        // and a mission step with an EnemyCoin of 0 forbids kind 1. Without a step, kind 1 stays
        // allowed unless the battle is free.
        for (var boost = 0; boost < ChosenBoosts.BoostKindCount; boost++)
            chosenBoosts.SetForbidden(boost, card.IsFreeBattle || (boost == 0 && rules is { RuleForceDamage: not 0 })
                || (boost == 1 && step is { EnemyCoin: 0 }));
        BoostPanel?.ShowBoosts();
    }

    private void ShowStoryTexts()
    {
        var group = ResourceManager.StoryCardDatabase.GetCardAllByGroupId(card.GroupId);
        Node.SetText("Story", card.Text);
        // The chapter number only tells something if the group has more than one card. It counts
        // from 1, so the card at index 2 shows 3.
        Node.ShowPart("Chapter", !card.IsFreeBattle && group.Length > 1);
        Node.SetText("Chapter", AppText.Common("StoryCardNumber", Array.IndexOf(group, card) + 1));
        Node.ShowPart("Teams", !card.IsFreeBattle && card is { IsBingoCard: false, IsChainCard: false, IsTowerCard: false });
        // A bingo card shows a general text, other cards their mission's own words, or the text
        // for no mission if these are missing or empty.
        Node.SetText("Wish/Words", card.IsBingoCard ? AppText.Common("BingCardMissionInfo")
            : plan.Mission is { Desc.Length: > 0 } wish ? wish.Desc : AppText.Common("MissionNone"));
        // Hides the mission's number for a bingo card, because one battle counts for the missions of several squares.
        Node.ShowPart("Wish/Number", !card.IsBingoCard);
        // mission_idx counts from 0, so the first mission is shown as 1. Chain cards bring their
        // own progress text.
        Node.SetText("Wish/Number", card.IsChainCard ? card.ChainProgressText : AppText.Common("WishNumber", card.progress.mission_idx + 1));
        Node.ShowPart("Bonus", ResourceManager.StoryCardDatabase.GetBonusUnit(card.Id) is not null);
        if (ResourceManager.StoryCardDatabase.GetBonusUnit(card.Id) is { } bonus) ShowBonusCharacters(bonus);
    }

    private void ShowBonusCharacters(BonusUnitInfo bonus)
    {
        Node.SetText("Bonus/Words", bonus.Description);
        // The position in the list names the picture node, so the first bonus character goes to
        // Bonus/Faces/0.
        foreach (var (place, id) in bonus.UnitId.Index())
            Node.SetPicture($"Bonus/Faces/{place}", ResourceManager.CharacterDatabase.GetUnitData(id)?.IconName);
    }

    private void ShowVillain()
    {
        var (enemy, characters) = (nextVillain.Enemy, ResourceManager.CharacterDatabase);
        // The number is padded to three digits: 7 gives enemy_bg_007.
        Node.SetPicture("Scenery", $"enemy_bg_{enemy.BackGroundId:000}");
        Node.ShowPartIfPresent("Night", plan.IsBoss);
        Node.SetText("Foe/Name", enemy.Name);
        Node.SetText("Foe/Place", enemy.StageText);
        Node.ShowPart("Advice", enemy.EnemyHintText != "");
        Node.SetText("Advice", enemy.EnemyHintText);
        Node.SetText("Foe/Level", nextVillain.ShownLevel.ToString(CultureInfo.InvariantCulture));
        Node.ShowPart("Boss", plan.IsBoss);
        Node.ShowPart("Wisps", plan.IsBoss);
        // A VisualId2 of 0 means that the villain is alone. This decides the colours of the flames
        // and where the first villain stands.
        var isPair = enemy.VisualId2 != 0;
        foreach (var (place, wisp) in (Node.FindDeep("Wisps")?.Children ?? []).Index())
        {
            // With two villains, the flame on the left has the colour of the first villain, and the other flames have that of the second.
            var owner = characters.GetUnitData(isPair && place > 0 ? enemy.VisualId2 : enemy.VisualId1);
            // The picture's name ends in the owner's colour type in lower case. An unknown owner
            // gets the default colour type.
            wisp.Get<Image>().ShowPictureIfFound("wisp_" + (owner?.UnitPanelColorType ?? default).ToString().ToLowerInvariant());
        }
        // Without keeping its world transform, the figure moves along to the place of its new
        // parent.
        Villain?.Node.SetParent(Node.FindDeep(isPair ? "Beside" : "Alone"), keepWorldTransform: false);
        Villain?.Show(enemy.VisualId1);
        SecondVillain?.Show(enemy.VisualId2);
        // Index counts from 0 after the skip, so UnitIds[2] goes to Shoes/0. An id of 0 passes
        // null instead of a picture name.
        foreach (var (place, id) in plan.UnitIds.Skip(2).Take(HelpersPerTeam).Index())
            Node.SetPicture($"Shoes/{place}", id == 0 ? null : characters.GetUnitName(id) + "_shoes");
    }

    private void ShowPair()
    {
        foreach (var (place, figure, totem, name) in ((int, CharaController?, CharaController?, string)[])
        [
            (0, Leader, LeaderTotem, "LeaderLevel"), (1, Sub, SubTotem, "SubLevel"),
        ])
        {
            // A place missing from the team gives id 0. If no unit is found, figure and totem are
            // shown with 0 and the level is hidden.
            var unit = ResourceManager.CharacterDatabase.GetUnitData(plan.UnitIds.ElementAtOrDefault(place));
            figure?.Show(unit?.UnitId ?? 0);
            totem?.Show(unit is { HasTotem: true } ? unit.UnitId : 0, true);
            Node.ShowPart(name, unit is not null);
            Node.SetText(name + "/Words", AppText.Common(name, unit?.variant.Level ?? 0));
            Node.ShowPart(name + "/Bonus", HasBonus(unit));
        }
    }

    /// <summary>
    /// A missing bonus makes the comparison with null false, so the result is false for cards
    /// without bonus characters.
    /// </summary>
    private bool HasBonus(UnitInfo? unit) =>
        unit is not null && ResourceManager.StoryCardDatabase.GetBonusUnit(card.Id)?.GetUnitBonus(unit.UnitId) > 0;

    private void ShowStrength()
    {
        // The plan is replaced and not changed in place. The boosts must be in it before Power is
        // read below, or the number would show the previous choice.
        plan = (plan with { BoostPaymentMethods = chosenBoosts.BoostPaymentMethods }).WithTeam(plan.UnitIds);
        var strength = Node.FindDeep("Strength")?.GetInChildren<ImageFontValueRoot>();
        // One bonus character among leader and partner is enough for the bonus digits; helpers
        // don't count.
        strength?.SetSpriteList(plan.UnitIds.Take(2).Any(id => HasBonus(ResourceManager.CharacterDatabase.GetUnitData(id)))
            ? "ui_digit_bonus_0"
            : "ui_digit_points_0");
        // Capped before the cast, so a power of 3,000,000,000 is shown as 2,147,483,647 and
        // doesn't overflow.
        strength?.SetValue((int)Math.Min(int.MaxValue, plan.Power.GetHitPower(0, withOthers: false, withMansion: false)), 0.3f);
        Node.SetText("Mansion", AppText.Common("BattleBonus", plan.Power.MansionPercent));
        Node.ShowPart("GlueShort", ExceedsStickerAllowance);
    }

    private IEnumerator<Wait?> CoStartBattle()
    {
        // Repeats the conditions that disable the button, as this routine also starts itself again
        // at its end.
        if (ExceedsStickerAllowance || !HasLeaderAndPartner) yield break;
        // Checked before the stamina, so that no refill is offered for a battle that the player
        // can't pay in points.
        if (MissingEventPoints > 0)
        {
            var name = ResourceManager.RewardDatabase.GetRewardName(RewardTypeId.EventPoint, (ulong)card.event_point_id);
            yield return Windows.ShowNotice(AppText.Common("BattleCostPayError", name, MissingEventPoints));
            yield break;
        }
        // The callback updates this flag when a refill has been made. If the dialog closes without
        // one, it stays false and the start ends below.
        var isFed = Player.Stamina >= card.UseStamina;
        // Without a refill the battle doesn't start, even if enough stamina has recovered by then.
        if (!isFed) yield return StartRoutine(RefillDialogs.CoOfferStamina(() => isFed = Player.Stamina >= card.UseStamina));
        if (!isFed || HomeScene.Instance is not { } home) yield break;
        yield return home.StartRoutine(home.CoLeaveForBattle(plan, CoBeginAcceptedBattle()));
        // If the battle hasn't begun because the server has counted less stamina than the client, ask the player to refill it.
        if (!isBattleAccepted && Player.Stamina < card.UseStamina) yield return StartRoutine(CoStartBattle());
    }

    /// <summary>
    /// Owned points are those received minus those consumed: 120 and 45 leave 75. The casts make
    /// the subtraction signed. Without a row for this kind of point the result is 0.
    /// </summary>
    private static long GetOwnedEventPoints(int eventPoint) =>
        AppClient.Player.EventPoint.Find(eventPoint) is { } row ? (long)row.get_event_point_num - (long)row.consume_event_point_num : 0;

    /// <summary>Opens the curtain, after the server has accepted the battle.</summary>
    private IEnumerator<Wait?> CoBeginAcceptedBattle()
    {
        isBattleAccepted = true;
        // Prices and random enemies are settled only here, so a start that is refused leaves both
        // as they were.
        chosenBoosts.StopHoldingBackPrices();
        NextVillainData.ForgetRandomEnemies();
        VillainCurtain?.Play("BattleStart");
        PlaySound(SoundId.SE_2200_BattleCommon_0100);
        // Keeps this routine running while the curtain opens, so that its caller can wait for the
        // animation.
        yield return Wait.Seconds(CurtainOpeningSeconds);
    }
}
