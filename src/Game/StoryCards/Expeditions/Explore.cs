using Rokkaku.Game.Characters;
using Rokkaku.Game.Home;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.StoryCards.Expeditions;

/// <summary>The page of the expeditions: a postcard from each one that is under way or back, and empty cards for further ones.</summary>
public sealed class Explore : PageBase
{
    private const float WalkerSpacing = 96;

    /// <summary>
    /// The scale of characters who are back from an expedition: smaller, to leave space for their parcel. <c>MaxReturnedCharacterX</c> is how far to
    /// the right the last of them can stand, to leave space for the speech balloon.
    /// </summary>
    private const float ReturnedCharacterScale = 0.9f, MaxReturnedCharacterX = 110;

    /// <summary>The parent of the postcards.</summary>
    public Node? CardParent;

    private readonly IntervalTimer refreshTimer = new();
    private readonly List<(Node Card, ExploreInfo Expedition)> awayCards = [];
    private ExploreInfo[] sentExpeditions = [];
    private ExploreData[] spots = [];
    private int knownExpeditionLimit, knownReturnedCount;

    private enum ButtonId { Action, Also, Recall }

    /// <summary>How many expeditions a player can have at the same time after buying all products on sale that raise this limit.</summary>
    private static int ExpeditionLimitWithAllProducts => ResourceManager.GlobalDatabase.GetGlobalSettings().ExploreCountNum
        + ResourceManager.ProductDatabase.GetActiveProductAll().Sum(static product => product.add_explore_count_num);

    /// <summary>The number of expeditions that the player can have at the same time.</summary>
    private static int ExpeditionLimit =>
        ResourceManager.GlobalDatabase.GetGlobalSettings().ExploreCountNum + WebApiManager.Session.AddExploreCountNum;

    private IEnumerable<ExploreInfo> ReturnedExpeditions =>
        sentExpeditions.Where(static expedition => GetTimeLeft(expedition, AppClient.CurrentDateTime) == TimeSpan.Zero);

    /// <summary>Returns the time until an expedition is back; zero if it is.</summary>
    internal static TimeSpan GetTimeLeft(ExploreInfo expedition, DateTime now)
    {
        var left = DateText.ParseOrDefault(expedition.end_time, now) - now;
        return left > TimeSpan.Zero ? left : TimeSpan.Zero;
    }

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id == HomeScene.ButtonId.QuestionButton) AppClient.AppSettings.SpotTutorial.Open(Rules.State.SpotTutorial.Id.Explore);
        else base.OnClicked(id);
    }

    public override void OpenSpotTutorial() => AppClient.AppSettings.SpotTutorial.OpenOnce(Rules.State.SpotTutorial.Id.Explore);

    protected override void OnEnabled()
    {
        DiscardCache = true;
        StartBlockingRoutine(CoLoad());
    }

    /// <summary>Updates the remaining times. Loads the expeditions again when one has come back, or when more or fewer are allowed.</summary>
    protected override void Update()
    {
        if (!IsReady || HasBlockingRoutine || !refreshTimer.TryStartInterval()) return;
        if (ExpeditionLimit != knownExpeditionLimit || ReturnedExpeditions.Count() != knownReturnedCount) StartBlockingRoutine(CoLoad());
        else foreach (var (card, expedition) in awayCards) ShowTime(card, GetTimeLeft(expedition, AppClient.CurrentDateTime));
    }

    /// <summary>Loads the expeditions. If that fails, the page stays as it is, and the player can leave it.</summary>
    private IEnumerator<Wait?> CoLoad()
    {
        // Stored before the request, so that a request that fails isn't repeated until something has changed again.
        (knownExpeditionLimit, knownReturnedCount) = (ExpeditionLimit, ReturnedExpeditions.Count());
        var list = WebApiManager.Post(new ApiExploreList());
        yield return Wait.Until(() => list.IsDone);
        if (list.StatusCode == WebApiStatus.OK) ApplyReply(list.Response!);
        IsReady = true;
    }

    private void ApplyReply(ExploreListResponse reply)
    {
        sentExpeditions = reply.explore_info ?? [];
        knownReturnedCount = ReturnedExpeditions.Count();
        awayCards.Clear();
        var ids = (reply.u_explore_spot_short ?? []).Select(static spot => spot.explore_id)
            .Concat((reply.u_explore_spot_long ?? []).Select(static spot => spot.explore_id));
        spots = [.. ids.Select(ResourceManager.ExploreDatabase.GetExploreData).OfType<ExploreData>()];
        foreach (var old in CardParent!.Children.ToArray()) old.DestroyNow();
        ShowReturnedCharactersTotems([.. ReturnedExpeditions.SelectMany(UnitsOf)]);
        // A subscription raises the player's limit until it ends, even if the shop no longer sells it.
        int[] numbers = [ExpeditionLimit, ExpeditionLimitWithAllProducts, .. sentExpeditions.Select(static expedition => expedition.explore_num)];
        for (var place = 1; place <= numbers.Max(); place++)
        {
            if (Array.Find(sentExpeditions, expedition => expedition.explore_num == place) is { } expedition) AddExpeditionCard(expedition);
            else AddFreeOrLockedCard(place);
        }
    }

    /// <summary>Shows up to two totems (animals) of characters who are back. The totems have stayed at home, and welcome them.</summary>
    private void ShowReturnedCharactersTotems(ulong[] back)
    {
        Node.ShowPart("Welcome", back.Length > 0);
        var totems = back.Where(static unit => ResourceManager.CharacterDatabase.GetUnitData(unit)?.HasTotem == true).Take(2).ToArray();
        for (var place = 0; place < 2; place++) Node.FindDeep($"Totem{place}")?.Get<CharaController>()?.Show(totems.ElementAtOrDefault(place));
    }

    private void AddExpeditionCard(ExploreInfo expedition)
    {
        var spot = ResourceManager.ExploreDatabase.GetExploreData(expedition.explore_id);
        var (card, left) = (AddCard("JourneyCard"), GetTimeLeft(expedition, AppClient.CurrentDateTime));
        var isBack = left == TimeSpan.Zero;
        card.SetPicture("Picture", isBack ? "postcard_back" : "postcard");
        card.SetPicture("View", spot?.BannerName);
        card.SetText("Name", spot?.Text);
        card.SetText("Remain", AppText.Common("ExploreRemain"));
        ShowTime(card, left);
        if (!isBack) awayCards.Add((card, expedition));
        foreach (var part in (string[])["Remain", "Clock", "Time", nameof(ButtonId.Recall)]) card.ShowPart(part, !isBack);
        card.ShowPart("Back", isBack);
        // Each expedition that is back has a button to take its parcel. Only the first one has the bright button.
        var isFirst = isBack && expedition == ReturnedExpeditions.MinBy(static other => other.explore_num);
        card.ShowPart(nameof(ButtonId.Action), isFirst);
        card.ShowPart(nameof(ButtonId.Also), isBack && !isFirst);
        var place = card.FindDeep("People")!;
        var people = LineUpCharacters(place, UnitsOf(expedition), isBack ? ECharaMotion.Happy : ECharaMotion.Walk);
        if (isBack)
        {
            place.LocalScale *= ReturnedCharacterScale;
            place.LocalPosition -= new Vector3(
                Math.Max(0, ((people.Length - 1) / 2f * WalkerSpacing * ReturnedCharacterScale) - MaxReturnedCharacterX), 0, 0);
            ShowParcelCarrier(people);
        }
        BindButtons<ButtonId>(card, button => StartBlockingRoutine(button == ButtonId.Recall ? CoRecall(expedition) : CoCollect(expedition)));
    }

    private static void ShowTime(Node card, TimeSpan left)
    {
        var minutes = (int)Math.Ceiling(left.TotalMinutes);
        card.SetText("Time", minutes < 60
            ? AppText.Common("ExploreMinutes", minutes)
            : AppText.Common("ExploreTimeFormat", minutes / 60, minutes % 60));
    }

    /// <summary>Shows the parcel, carried by the smallest of the characters.</summary>
    private static void ShowParcelCarrier(CharaController[] people)
    {
        if (people.MinBy(static person => person.Figure?.FaceNode?.LocalPosition.Y) is not { Figure: { FaceNode: { } face } figure }) return;
        figure.Play("carry");
        ResourceManager.LoadAsset<Template>("ExploreLoad")!.Instantiate(face);
    }

    /// <summary>Shows characters side by side. For an id of 0 a place stays empty.</summary>
    internal static CharaController[] LineUpCharacters(Node? place, ulong[] units, ECharaMotion resting) =>
        [.. units.Index().Where(static each => each.Item != 0).Select(each =>
        {
            var walker = ResourceManager.LoadAsset<Template>("ExploreWalker")!.Instantiate(place);
            walker.GetOrAddRect().AnchoredPosition = new((each.Index - ((units.Length - 1) / 2f)) * WalkerSpacing, 0);
            var person = walker.GetInChildren<CharaController>()!;
            person.InitialMotion = resting;
            person.Show(each.Item);
            return person;
        })];

    private void AddFreeOrLockedCard(int place)
    {
        var (card, isFree) = (AddCard("ExploreFree"), place <= ExpeditionLimit);
        card.SetPicture("Picture", isFree ? "postcard_free" : "postcard_locked");
        card.SetPicture("Icon", isFree ? "suitcase" : "ui_lock");
        card.SetText("Words", AppText.Common(isFree ? "ExploreText" : "ExplorePassportText"));
        card.ShowPart(nameof(ButtonId.Action), isFree);
        card.ShowPart("Price", !isFree);
        BindButtons<ButtonId>(card, _ => StartBlockingRoutine(CoChooseSpot(place)), isShared: true);
    }

    private Node AddCard(string template) => ResourceManager.LoadAsset<Template>(template)!.Instantiate(CardParent);

    private IEnumerator<Wait?> CoChooseSpot(int place)
    {
        var list = Windows.Open<ExploreListWindow>(window => window.Spots = spots);
        yield return list;
        if (list.Window?.ChosenSpot is not { } spot) yield break;
        SelectNextPage(PageId.ExplorePrepare, new ExpeditionPlan(spot, place, [.. sentExpeditions.SelectMany(UnitsOf)]));
    }

    private IEnumerator<Wait?> CoCollect(ExploreInfo expedition)
    {
        var get = WebApiManager.Post(new ApiExploreResult { explore_num = expedition.explore_num });
        yield return get.SendRoutine;
        if (get.StatusCode == WebApiStatus.OK && get.Response?.explore_get_info is { } found)
            SelectNextPage(PageId.ExploreResult, new ReturnedExpedition(expedition, found, ResourceManager.PlayerData.SubtractFromShown(found)));
    }

    /// <summary>Calls an expedition back at once, if the player agrees. It then brings nothing home.</summary>
    private IEnumerator<Wait?> CoRecall(ExploreInfo expedition)
    {
        var sure = Windows.Ask(new DialogInfo(AppText.Common("ExploreRetireConfirm")) { Mood = "plead" });
        yield return sure;
        if (sure.Answer == 1)
        {
            var recall = WebApiManager.Post(new ApiExploreRetire { explore_num = expedition.explore_num });
            yield return Wait.Until(() => recall.IsDone);
            // Reloads the expeditions even after a refusal: this one may have come back meanwhile, and then the page must offer its parcel.
            yield return StartRoutine(CoLoad());
        }
    }

    internal static ulong[] UnitsOf(ExploreInfo expedition) =>
        [.. ((ulong[])[expedition.unit_id1, expedition.unit_id2, expedition.unit_id3, expedition.unit_id4, expedition.unit_id5])
            .Where(static unit => unit != 0)];
}
