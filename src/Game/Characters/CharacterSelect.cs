using System.Globalization;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;
using Rokkaku.Rules.Collection;
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Wire;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Characters;

/// <summary>Two mirrors and all friends: who leads, and who helps.</summary>
public sealed class CharacterSelect : PageBase
{
    private const float Barred = 0.4f, LongPress = 0.5f;

    public Node? Friends;

    /// <summary>Of the leader and of the sub.</summary>
    public Node[] Mirrors = [];
    public Label? LeaderWords;

    private readonly FriendOrder order = new(0);
    private RowList<UnitInfo>? list;
    private PairChoice pair = null!;
    private (ButtonBase Button, UnitInfo Unit, double Since)? held;

    /// <summary>Where one goes back to; a look at the catalogue doesn't count.</summary>
    private PageId origin = PageId.Mansion;

    public override void OpenSpotTutorial()
    {
        origin = Previous == PageId.CharacterCatalog ? origin : Previous;
        ShowFilter();
    }

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id == HomeScene.ButtonId.Back) StartRoutine(CoLeave());
        else if (id == HomeScene.ButtonId.BattleOk) StartRoutine(CoSave());
        else if (id == HomeScene.ButtonId.SortButton) StartRoutine(order.CoAsk(ShowFriends));
        else if (id == HomeScene.ButtonId.CharaFilterButton) StartRoutine(CoFilter());
        else if (id == HomeScene.ButtonId.CharaCatalog) Selected = PageId.CharacterCatalog;
    }

    protected override void Enabled()
    {
        pair = new PairChoice(ResourceManager.Progress, AppClient.Player.LeaderCharaID, AppClient.Player.SubCharaID);
        foreach (var (place, mirror) in Mirrors.Index())
        {
            Bind(mirror, () => Turn(place));
            Bind(mirror.FindDeep("Detail")!, () => Open(ResourceManager.CharacterDatabase.GetUnitData(place == 0 ? pair.Leader : pair.Sub)));
        }
        list ??= new RowList<UnitInfo>(Friends, "CharaWindow", ShowFriend);
        Refresh();
        IsReady = true;
    }

    protected override void Update()
    {
        if (held is not { } press || World.Time - press.Since < LongPress) return;
        held = null;
        press.Button.ClearClickReserve();
        Open(press.Unit);
    }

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
        list!.ScrollToTop();
        ShowFilter();
    }

    /// <summary>A list that lacks somebody says so.</summary>
    private static void ShowFilter() => HomeScene.Instance?.Frame?.Footer?.FindDeep(nameof(HomeScene.ButtonId.CharaFilterButton))?
        .SetText("Label", AppText.Common(CharacterFilterWindow.Stored == SkillFilter.None ? "StickerFilterOFF" : "StickerFilterON"));

    private void ShowFriend(Node row, UnitInfo unit)
    {
        var isChosen = unit.UnitId == pair.Leader || unit.UnitId == pair.Sub;
        row.Get<CharaWindow>()!.Show(unit, order.WordsFor(unit), isGlad: isChosen);
        row.Show("Chosen", isChosen);
        row.Show("Bonus", order.Sort.HasBonus(unit));
        row.FindDeep("Sign")!.Get<CanvasGroup>()!.Alpha = pair.IsBarred(unit.UnitId) ? Barred : 1;
        Bind(row, () => Choose(unit));
        var button = row.Get<ButtonBase>()!;
        button.onPressed = () => held = (button, unit, World.Time);
        button.onCanceled = () => held = null;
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
        AnswerWith(pair.Choose(unit.UnitId) ? SoundId.SE_0080_Swap : SoundId.SE_0040_Buzzer);
        ShowAgain();
    }

    private void ShowAgain()
    {
        ShowPair();
        // Who can't join depends on who stays.
        list!.Show(list.Items);
    }

    private void ShowPair()
    {
        foreach (var (place, id) in ((ulong[])[pair.Leader, pair.Sub]).Index()) ShowMirror(Mirrors[place], ResourceManager.CharacterDatabase.GetUnitData(id), place == pair.Current);
        LeaderWords?.Text = ResourceManager.CharacterDatabase.GetUnitData(pair.Leader)?.LeaderSkillDesc ?? "";
    }

    private static void ShowMirror(Node mirror, UnitInfo? unit, bool isCurrent)
    {
        mirror.FindDeep("Role")?.SetPicture("Paper", isCurrent ? "ui_chip_gold" : "ui_chip");
        mirror.SetText("Name", unit?.CharacterName);
        mirror.SetText("Skill", unit?.SkillDesc);
        mirror.SetText("Level", unit is null ? "" : AppText.Common("MirrorWords", unit.variant.Level, unit.AttackPower.ToString("N0", CultureInfo.InvariantCulture)));
        if (mirror.GetInChildren<CharaController>() is not { } figure) return;
        figure.Show(unit?.UnitId ?? 0);
        if (isCurrent) figure.PlayMotion(ECharaMotion.Happy);
    }

    private IEnumerator<Wait?> CoSave()
    {
        if (!pair.IsComplete)
        {
            yield return Windows.Tell(AppText.Common("DeckTeamError"));
            yield break;
        }
        if (pair.HasChanged)
        {
            var set = WebApiManager.Post(new ApiUnitSet { deck_id = AppClient.Player.DeckID, leader_unit_id = pair.Leader, sub_unit_id = pair.Sub });
            yield return Wait.Until(() => set.IsDone);
            if (set.StatusCode != WebApiStatus.OK) yield break;
        }
        Selected = origin;
    }

    private IEnumerator<Wait?> CoLeave()
    {
        if (pair.HasChanged)
        {
            var sure = Windows.Ask(new DialogInfo(AppText.Common("CloseCharacterList")));
            yield return sure;
            if (sure.Answer != 1) yield break;
        }
        Selected = origin;
    }
}
