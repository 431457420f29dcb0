using Rokkaku.Game.Home;
using Rokkaku.Platform.Animation;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Party;

/// <summary>The texts and buttons around the roof, one panel at a time. During a party the player can only change its guests.</summary>
public sealed class RooftopUI : EngineBehaviour
{
    private static readonly Dictionary<State, string> Panels = new()
    {
        [State.Top] = "PartyTop",
        [State.Deco] = "PartyDeco",
        [State.Sticker] = "PartySticker",
        [State.Invite] = "PartyCharacter",
        [State.Reinvite] = "PartyCharacter",
        [State.Party] = "PartyOpen",
    };

    private RooftopHome home = null!;
    private Node? panel;

    /// <summary>What the player is doing. Top is the panel before a party.</summary>
    public enum State { Back = -1, Top, Deco, Sticker, Invite, Reinvite, Party }

    private enum Button { Back, Help, Sticker, Deco, Invite, Reinvite, Party, OK, Cancel }

    public State Current { get; private set; } = State.Back;

    private bool IsChoosing => Current is not (State.Top or State.Party);

    protected override bool AcceptsButtons =>
        base.AcceptsButtons && panel is not null && panel.Get<RooftopSelectPanel>() is not { IsBusy: true } && !Windows.IsOpen<ModalWindow>();

    public void Setup(RooftopHome page)
    {
        home = page;
        foreach (var name in Panels.Values.Distinct()) Bind<Button>(Node.Find(name), Press, isShared: true);
        StartWork(CoOpenPanel(AppClient.AppSettings.CurrentParty.IsOpen ? State.Party : State.Top));
    }

    /// <summary>Closes a panel on which the player was choosing something. From the other panels, leaves the roof.</summary>
    public void Back()
    {
        if (!AcceptsButtons) return;
        if (Current is State.Top or State.Party) home.Selected = PageId.Mansion;
        else StartWork(CoClose(false));
    }

    /// <summary>Closes the current panel and opens another one.</summary>
    public IEnumerator<Wait?> CoOpenPanel(State next)
    {
        yield return StartRoutine(CoClosePanel());
        home.ShowBoard(next switch
        {
            State.Top => Current == State.Sticker ? "PartyStickerOUT" : "Top",
            State.Sticker => "PartyStickerIN",
            State.Party => "StickerBoardIN",
            _ => null,
        });
        home.Scene.ShowStage(next is State.Top or State.Party, hasPiece: next is State.Top or State.Party or State.Deco);
        Current = next;
        panel = Node.Find(Panels[next])!;
        panel.SetActive(true);
        panel.Get<RooftopSelectPanel>()?.Open(home);
        panel.Get<RooftopSummary>()?.Show(home);
        panel.Get<Animator>()?.Play("IN");
        PlaySound(IsChoosing ? SoundId.SE_0050_Open : SoundId.SE_0090_SlideUI);
    }

    public IEnumerator<Wait?> CoClosePanel()
    {
        if (panel is not { } left) yield break;
        PlaySound(IsChoosing ? SoundId.SE_0060_Close : SoundId.SE_0090_SlideUI);
        panel = null;
        yield return StartRoutine(CoPlayClosing(left.Get<Animator>()));
        left.SetActive(false);
    }

    /// <summary>Fades the screen to black, or back again.</summary>
    public static IEnumerator<Wait?> CoFade(bool isDark)
    {
        var (way, end) = isDark
            ? (FadeController.EState.FadeOut, FadeController.EState.Black)
            : (FadeController.EState.FadeIn, FadeController.EState.None);
        UIManager.FadeController?.StartState(way, true, 1);
        yield return Wait.While(() => UIManager.FadeController is { } fade && fade.CurrentState != end);
    }

    protected override void Update()
    {
        var isParty = Current == State.Party && AcceptsButtons;
        home?.Scene.HandleTaps(isParty);
        if (isParty && RooftopSummary.IsPartyOver) StartWork(new PartyRunner(this, home!).CoEnd(new ApiPartyList()));
    }

    private void Press(Button button)
    {
        if (button == Button.Back) Back();
        else if (button == Button.Help) TutorialPopup.Show(AppText.Common(Current == State.Party ? "PartyHelpOpen" : "PartyHelpTop"), null);
        else if (button == Button.Party) StartWork(new PartyRunner(this, home).CoStart());
        else if (button == Button.Cancel) StartWork(new PartyRunner(this, home).CoAbort());
        else if (button == Button.OK)
        {
            if (Current == State.Deco) SetPressSound(SoundId.SE_0330_PartyDecoration);
            StartWork(CoClose(true));
        }
        else StartWork(CoOpenPanel(Enum.Parse<State>(button.ToString())));
    }

    private IEnumerator<Wait?> CoClose(bool saves)
    {
        var select = panel!.Get<RooftopSelectPanel>()!;
        var hasChanged = select.IsChanged;
        if (hasChanged && saves)
        {
            yield return StartRoutine(select.CoSave());
            // The server has refused the choice, or the player has cancelled.
            if (select.IsChanged) yield break;
        }
        else if (hasChanged)
        {
            var sure = Windows.Ask(new DialogInfo(AppText.Common("PartyDiscardChange")));
            yield return sure;
            if (sure.Answer != 1) yield break;
        }
        if (Current == State.Reinvite && hasChanged && saves) yield return StartRoutine(CoChangeGuests(select));
        else
        {
            select.Leave();
            yield return StartRoutine(CoOpenPanel(Current == State.Reinvite ? State.Party : State.Top));
        }
    }

    /// <summary>Shows the new guests. They take their places while the screen is dark.</summary>
    private IEnumerator<Wait?> CoChangeGuests(RooftopSelectPanel select)
    {
        yield return StartRoutine(CoClosePanel());
        yield return StartRoutine(CoFade(true));
        select.Leave();
        home.LoadCharacters();
        home.Scene.Show(true);
        yield return StartRoutine(CoFade(false));
        yield return StartRoutine(CoOpenPanel(State.Party));
    }
}
