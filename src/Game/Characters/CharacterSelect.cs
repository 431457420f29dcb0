using System.Globalization;
using System.Numerics;
using Rokkaku.Game.Decks;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Platform;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Templates;
using Rokkaku.Platform.Ui;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Collection;
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Wire;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Characters;

/// <summary>Two mirrors and all friends: who leads, and who helps. They are tapped or carried to a mirror.</summary>
public sealed class CharacterSelect : PageBase
{
    private const float Barred = 0.4f, LongPress = 0.5f, FlightTime = 0.2f, Small = 0.9f;
    private static readonly Colour Danger = new(0.78f, 0.22f, 0.2f), Ink = new(0.31f, 0.2f, 0.18f);

    /// <summary>Where the friends are seen.</summary>
    public Node? Friends;
    public ButtonEx? Before, After;
    public FriendHand? Hand;

    /// <summary>Of the leader and of the sub.</summary>
    public Node[] Mirrors = [];
    public Label? LeaderWords, Glue;

    private readonly FriendOrder order = new(0);
    private PageTurner<UnitInfo>? list;
    private PairChoice pair = null!;
    private (ButtonBase Button, UnitInfo Unit, double Since)? held;
    private DeckVisit visit = new();
    private Deck deck = new(1);
    private bool isBusy;

    private static HomeScene? Home => HomeScene.Instance;

    public override void OpenSpotTutorial() => ShowFilter();

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (isBusy || Hand is { IsBusy: true }) return;
        if (id == HomeScene.ButtonId.Back) StartRoutine(CoLeave());
        else if (id == HomeScene.ButtonId.BattleOk) StartRoutine(CoSave());
        else if (id == HomeScene.ButtonId.SortButton) StartRoutine(order.CoAsk(ShowFriends));
        else if (id == HomeScene.ButtonId.CharaFilterButton) StartRoutine(CoFilter());
        // The choice waits while one looks at the catalogue.
        else if (id == HomeScene.ButtonId.CharaCatalog) Selected = PageId.CharacterCatalog;
    }

    protected override void Created()
    {
        var from = Home?.CurrentId ?? PageId.Mansion;
        if (Home is { } home && from != PageId.DeckSelect) home.Decks = DeckVisit.From(from);
        visit = Home?.Decks ?? visit;
        deck = new Deck(visit.Open > 0 ? visit.Open : AppClient.Player.DeckID, visit.Tower);
        var chosen = visit.Chain is { } chain && AppClient.Player.ChainUnitSet.Find(chain.Id) is { } row ? (row.leader_unit_id, row.sub_unit_id)
            : visit.Chain is null ? (deck.Leader?.UnitId ?? 0, deck.Sub?.UnitId ?? 0) : (0ul, 0ul);
        pair = new PairChoice(ResourceManager.Progress, chosen.Item1, chosen.Item2);
        foreach (var (place, mirror) in Mirrors.Index())
        {
            Bind(mirror, () => Turn(place));
            Bind(mirror.FindDeep("Detail")!, () => Open(UnitAt(place)));
            Hand?.Serve(mirror, hand => UnitAt(place) is { } unit ? MakeCard(hand, unit) : null, point => Drop(UnitAt(place), point), false);
        }
        list = new PageTurner<UnitInfo>(Friends!, "CharaWindow", 5, 2, new(122, 190), ShowFriend) { Arrows = (Before, After), IsStill = () => Hand is { IsBusy: true } };
    }

    protected override void Enabled()
    {
        StartRoutine(CoFill());
    }

    protected override void Update()
    {
        list?.Update();
        if (held is not { } press || World.Time - press.Since < LongPress) return;
        held = null;
        press.Button.ClearClickReserve();
        if (Hand is not { IsBusy: true }) Open(press.Unit);
    }

    /// <summary>Pages know their places only once the page is laid out.</summary>
    private IEnumerator<Wait?> CoFill()
    {
        yield return null;
        Refresh();
        IsReady = true;
    }

    private UnitInfo? UnitAt(int place) => ResourceManager.CharacterDatabase.GetUnitData(place == 0 ? pair.Leader : pair.Sub);

    private void ShowFriends()
    {
        var filter = CharacterFilterWindow.Stored;
        list!.Show([.. order.Sort.Sort(AppClient.Player.Units.GetAll(), order.Key).Where(unit => filter.Fits(unit))]);
    }

    private IEnumerator<Wait?> CoFilter()
    {
        var filter = Windows.Ask<CharacterFilterWindow>();
        yield return filter;
        if (filter.Answer != 1) yield break;
        ShowFriends();
        ShowFilter();
    }

    /// <summary>A list that lacks somebody says so.</summary>
    private static void ShowFilter() => HomeScene.Instance?.Frame?.Footer?.FindDeep(nameof(HomeScene.ButtonId.CharaFilterButton))?
        .SetText("Label", AppText.Common(CharacterFilterWindow.Stored == SkillFilter.None ? "StickerFilterOFF" : "StickerFilterON"));

    private void ShowFriend(Node row, UnitInfo unit)
    {
        row.LocalScale = new Vector3(Small, Small, 1);
        var isChosen = unit.UnitId == pair.Leader || unit.UnitId == pair.Sub;
        row.Get<CharaWindow>()!.Show(unit, order.WordsFor(unit), isGlad: isChosen);
        row.Show("Chosen", isChosen);
        row.Show("Away", IsBarred(unit));
        row.Show("Bonus", order.Sort.HasBonus(unit));
        row.FindDeep("Sign")!.Get<CanvasGroup>()!.Alpha = IsBarred(unit) ? Barred : 1;
        Bind(row, () => Choose(unit));
        var button = row.Get<ButtonBase>()!;
        button.onPressed = () => held = (button, unit, World.Time);
        button.onCanceled = () => held = null;
        Hand?.Serve(row, hand => IsBarred(unit) ? null : MakeCard(hand, unit), point => Drop(unit, point), true);
    }

    /// <summary>The same person sits at the other mirror, or in another deck of the tower.</summary>
    private bool IsBarred(UnitInfo unit) => pair.IsBarred(unit.UnitId) || (visit.Tower is not null && AppClient.Player.UnitSetTower.GetAll()
        .Any(row => row.deck_id != deck.Id && (row.leader_unit_id == unit.UnitId || row.sub_unit_id == unit.UnitId)));

    private Node? MakeCard(Node hand, UnitInfo unit)
    {
        held = null;
        PlaySound(SoundId.SE_0080_Swap);
        var card = ResourceManager.LoadAsset<Template>("CharaWindow")!.Instantiate(hand);
        card.Get<CharaWindow>()!.Show(unit, order.WordsFor(unit));
        card.LocalAngles = new Vector3(0, 0, -6);
        return card;
    }

    /// <summary>Whoever is let go over a mirror sits down there; whoever sat there goes to the other one, or home.</summary>
    private void Drop(UnitInfo? unit, Vector3 point)
    {
        var place = Array.FindIndex(Mirrors, mirror => mirror.UseRect().Contains(point));
        if (place < 0 || unit is null || unit.UnitId == (place == 0 ? pair.Leader : pair.Sub)) return;
        pair.TurnTo(place);
        Choose(unit);
        PlaySound(SoundId.SE_0080_Swap);
    }

    private void Open(UnitInfo? unit)
    {
        if (unit is not null) CharacterDetail.Open(this, unit, Follow);
    }

    private void Follow(UnitSortId raised)
    {
        ShowFilter();
        if (raised != UnitSortId.MaxNum) Refresh();
    }

    private void Refresh()
    {
        ShowFriends();
        ShowPair();
    }

    private void Turn(int place)
    {
        pair.TurnTo(place);
        ShowAgain();
    }

    private void Choose(UnitInfo unit)
    {
        held = null;
        var before = (pair.Leader, pair.Sub);
        AnswerWith(!IsBarred(unit) && pair.Choose(unit.UnitId) ? SoundId.SE_0080_Swap : SoundId.SE_0040_Buzzer);
        ShowAgain();
        if (before == (pair.Sub, pair.Leader)) StartRoutine(CoChangePlaces());
    }

    private void ShowAgain()
    {
        ShowPair();
        // Who can't join depends on who stays.
        list!.Refresh();
    }

    /// <summary>The two fly past each other.</summary>
    private IEnumerator<Wait?> CoChangePlaces()
    {
        isBusy = true;
        var people = Mirrors.Select(static mirror => mirror.FindDeep("Figure")!).ToArray();
        var (homes, way) = (people.Select(static figure => figure.LocalPosition).ToArray(), Mirrors[1].LocalPosition - Mirrors[0].LocalPosition);
        for (float time = 0; time < FlightTime; time += World.DeltaTime)
        {
            for (var place = 0; place < people.Length; place++) people[place].LocalPosition = homes[place] + (way * (place == 0 ? 1 : -1) * (1 - (time / FlightTime)));
            yield return null;
        }
        for (var place = 0; place < people.Length; place++) people[place].LocalPosition = homes[place];
        isBusy = false;
    }

    private void ShowPair()
    {
        for (var place = 0; place < Mirrors.Length; place++) ShowMirror(Mirrors[place], UnitAt(place), place == pair.Current);
        LeaderWords?.Text = UnitAt(0)?.LeaderSkillDesc ?? "";
        Glue?.Node.Parent?.SetActive(visit.Chain is null);
        Glue?.Text = $"{deck.Stickers.Cost:N0} / {pair.StickerAllowance:N0}";
        Glue?.Colour = IsGlueShort ? Danger : Ink;
    }

    private static void ShowMirror(Node mirror, UnitInfo? unit, bool isCurrent)
    {
        mirror.SetPicture("Picture", $"mirror_{(unit?.UnitPanelColorType ?? EPanelColor.White).ToString().ToLowerInvariant()}{(isCurrent ? "_lit" : "")}");
        mirror.SetText("Name", unit?.CharacterName);
        mirror.SetText("Skill", unit?.SkillDesc);
        mirror.SetText("Level", unit is null ? "" : AppText.Common("MirrorWords", unit.variant.Level, unit.AttackPower.ToString("N0", CultureInfo.InvariantCulture)));
        mirror.SetText("Style", AppText.Common(unit?.SkillSet?.SkillStyleId == ESkillStyleType.Boost ? "Boostskill" : "Normalskill"));
        mirror.SetText("SkillLevel", AppText.Common("charalist_iconskilllevel", unit?.CurrentSkillLevel ?? 0));
        foreach (var part in (string[])["Detail", "Style", "SkillLevel", "Reach"]) mirror.Show(part, unit is not null);
        mirror.Show("Voice", unit is { HasVoice: true });
        if (unit is not null) mirror.GetInChildren<CharacterSkillIcon>()?.Show(unit);
        if (mirror.GetInChildren<CharaController>(true) is not { } figure) return;
        figure.Node.SetActive(unit is not null);
        figure.Show(unit?.UnitId ?? 0);
        if (isCurrent) figure.PlayMotion(ECharaMotion.Happy);
    }

    private bool IsGlueShort => visit.Chain is null && deck.Stickers.Cost > pair.StickerAllowance;

    private IEnumerator<Wait?> CoSave()
    {
        if (!pair.IsComplete)
        {
            yield return Windows.Tell(AppText.Common(visit.Chain is null ? "DeckTeamError" : "ChainBattleInfoTeamError"));
            yield break;
        }
        if (IsGlueShort)
        {
            var sure = Windows.Ask(new DialogInfo(AppText.Common("StickerConfirmCostOver")));
            yield return sure;
            if (sure.Answer != 1) yield break;
        }
        if (pair.HasChanged)
        {
            isBusy = true;
            var set = Post();
            yield return Wait.Until(() => set.IsDone);
            isBusy = false;
            if (set.StatusCode != WebApiStatus.OK) yield break;
        }
        GoBack(visit.Chain is null ? null : PageId.BattlePrepare);
    }

    private ApiCall Post() => visit switch
    {
        { Chain: { } chain } => WebApiManager.Post(new ApiChainSet { chain_card_id = chain.Id, leader_unit_id = pair.Leader, sub_unit_id = pair.Sub }),
        { Tower: { } tower } => WebApiManager.Post(new ApiUnitTowerSet { deck_id = deck.Id, tower_card_id = tower.Id, loop_count = deck.Loop, leader_unit_id = pair.Leader, sub_unit_id = pair.Sub }),
        _ => WebApiManager.Post(new ApiUnitSet { deck_id = deck.Id, leader_unit_id = pair.Leader, sub_unit_id = pair.Sub }),
    };

    private IEnumerator<Wait?> CoLeave()
    {
        if (pair.HasChanged)
        {
            var sure = Windows.Ask(new DialogInfo(AppText.Common("CloseCharacterList")));
            yield return sure;
            if (sure.Answer != 1) yield break;
        }
        GoBack();
    }

    /// <summary>To the deck whose members these are, or wherever the choice was opened from.</summary>
    private void GoBack(PageId? next = null)
    {
        DiscardCache = true;
        Selected = next ?? (visit.Open > 0 ? PageId.DeckSelect : visit.Origin);
    }
}
