/*
 * Runs the roof's panels as a small state machine. Setup binds the buttons and opens the first
 * panel; after that each change goes through CoOpenPanel, which closes the old panel, arranges the
 * stage and only then records the new state. While no panel is open, the panel field is null and
 * AcceptsButtons is false, so presses during a change are ignored. Choices are saved or discarded
 * in CoSaveOrCancelChoice before their panel closes. Update also watches for the end of a party
 * and hands over to PartyRunner.
 */
using Rokkaku.Game.Home;
using Rokkaku.Platform.Animation;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Party;

/// <summary>The texts and buttons around the roof, one panel at a time. During a party, stickers and decoration can't be changed.</summary>
public sealed class RooftopUI : EngineBehaviour
{
    /// <summary>
    /// Invite and Reinvite share one panel, so only CurrentState tells whether guests are chosen
    /// before or during a party.
    /// </summary>
    private static readonly Dictionary<State, string> PanelNames = new()
    {
        [State.Top] = "PartyTop",
        [State.Deco] = "PartyDeco",
        [State.Sticker] = "PartySticker",
        [State.Invite] = "PartyCharacter",
        [State.Reinvite] = "PartyCharacter",
        [State.Party] = "PartyOpen",
    };

    /// <summary>
    /// Null until Setup has run, although the type doesn't say so.
    /// </summary>
    private RooftopHome rooftopPage = null!;
    private Node? panel;

    /// <summary>The panels: Top is open before a party, Party during one. Back means that none has been opened yet.</summary>
    public enum State { Back = -1, Top, Deco, Sticker, Invite, Reinvite, Party }

    private enum ButtonId { Back, Help, Sticker, Deco, Invite, Reinvite, Party, OK, Cancel }

    public State CurrentState { get; private set; } = State.Back;

    /// <summary>
    /// Also true for Back, but no sound depends on that, because CoClosePanel ends early while no
    /// panel is open.
    /// </summary>
    private bool IsChoosing => CurrentState is not (State.Top or State.Party);

    /// <summary>
    /// False between two panels, while the player holds an item on a choosing panel, and under a
    /// modal window.
    /// </summary>
    protected override bool AcceptsButtons =>
        base.AcceptsButtons && panel is not null && panel.Get<RooftopSelectBase>() is not { IsHoldingItem: true } && !Windows.IsOpen<ModalWindow>();

    public void Setup(RooftopHome page)
    {
        rooftopPage = page;
        // Distinct keeps the panel that two states share from being bound twice.
        foreach (var name in PanelNames.Values.Distinct()) BindButtons<ButtonId>(Node.FindByPath(name), HandleButton, isShared: true);
        StartBlockingRoutine(CoOpenPanel(AppClient.AppSettings.CurrentParty.IsOpen ? State.Party : State.Top));
    }

    /// <summary>
    /// Closes a panel on which the player chooses something. If the choice has changed, asks first. From the other panels, leaves the roof.
    /// </summary>
    public void Back()
    {
        if (!AcceptsButtons) return;
        if (CurrentState is State.Top or State.Party) rooftopPage.Selected = PageId.Mansion;
        else StartBlockingRoutine(CoSaveOrCancelChoice(false));
    }

    /// <summary>Closes the current panel and opens another one.</summary>
    public IEnumerator<Wait?> CoOpenPanel(State next)
    {
        // CurrentState still names the old panel here, which the closing sound and the sticker
        // board's move below rely on.
        yield return StartRoutine(CoClosePanel());
        // Top depends on where the player comes from: after Sticker the board plays its way out,
        // otherwise it just takes its Top place.
        rooftopPage.MoveStickerBoard(next switch
        {
            State.Top => CurrentState == State.Sticker ? "PartyStickerOUT" : "Top",
            State.Sticker => "PartyStickerIN",
            State.Party => "StickerBoardIN",
            _ => null,
        });
        rooftopPage.Scene.ShowStage(next is State.Top or State.Party, showsDecoration: next is State.Top or State.Party or State.Deco);
        // Set only after the old state has been used above, and before the sound below, which is
        // chosen for the new panel.
        CurrentState = next;
        panel = Node.FindByPath(PanelNames[next])!;
        panel.SetActive(true);
        // Panels differ in their components: those for choosing have a RooftopSelectBase, others
        // may have a PartyInfoPanel, and whatever is missing is skipped.
        panel.Get<RooftopSelectBase>()?.Open(rooftopPage);
        panel.Get<PartyInfoPanel>()?.Show(rooftopPage);
        panel.Get<Animator>()?.Play("IN");
        PlaySound(IsChoosing ? SoundId.SE_0050_Open : SoundId.SE_0090_SlideUI);
    }

    public IEnumerator<Wait?> CoClosePanel()
    {
        if (panel is not { } left) yield break;
        PlaySound(IsChoosing ? SoundId.SE_0060_Close : SoundId.SE_0090_SlideUI);
        // Cleared before the animation, so that AcceptsButtons is already false while the panel
        // moves out. The local variable keeps the node for hiding it afterwards.
        panel = null;
        yield return StartRoutine(CoPlayClosing(left.Get<Animator>()));
        left.SetActive(false);
    }

    /// <summary>Fades the screen to black, or back again.</summary>
    public static IEnumerator<Wait?> CoFadeScreen(bool isDark)
    {
        var (way, end) = isDark
            ? (FadeController.EState.FadeOut, FadeController.EState.Black)
            : (FadeController.EState.FadeIn, FadeController.EState.None);
        UIManager.FadeController?.StartState(way, true, 1);
        // Without a FadeController the condition is false at once, so the routine goes on without
        // a fade instead of waiting forever.
        yield return Wait.While(() => UIManager.FadeController is { } fade && fade.CurrentState != end);
    }

    protected override void Update()
    {
        // Update can run before Setup, hence the null check. Below, it isn't needed: Party and
        // Reinvite are only reached through CoOpenPanel, after Setup.
        rooftopPage?.Scene.HandleTaps(CurrentState == State.Party && AcceptsButtons);
        if (CurrentState is State.Party or State.Reinvite && AcceptsButtons && PartyInfoPanel.IsPartyOver)
            StartBlockingRoutine(new PartyRunner(this, rooftopPage!).CoEnd(new ApiPartyList()));
    }

    private void HandleButton(ButtonId button)
    {
        if (button == ButtonId.Back) Back();
        else if (button == ButtonId.Help) TutorialPopup.Show(AppText.Common(CurrentState == State.Party ? "PartyHelpOpen" : "PartyHelpTop"), null);
        else if (button == ButtonId.Party) StartBlockingRoutine(new PartyRunner(this, rooftopPage).CoStart());
        else if (button == ButtonId.Cancel) StartBlockingRoutine(new PartyRunner(this, rooftopPage).CoAbort());
        else if (button == ButtonId.OK)
        {
            if (CurrentState == State.Deco) SetCurrentPressSound(SoundId.SE_0330_PartyDecoration);
            // OK saves, whereas Back calls the same routine with false and discards.
            StartBlockingRoutine(CoSaveOrCancelChoice(true));
        }
        else StartBlockingRoutine(CoOpenPanel(Enum.Parse<State>(button.ToString())));
    }

    private IEnumerator<Wait?> CoSaveOrCancelChoice(bool saves)
    {
        var select = panel!.Get<RooftopSelectBase>()!;
        // Remembered now, because IsChanged is false after a successful save, and the choice of
        // the next panel still needs to know.
        var hasChanged = select.IsChanged;
        if (hasChanged && saves)
        {
            yield return StartRoutine(select.CoSave());
            // The choice couldn't be saved, or the player has cancelled.
            if (select.IsChanged) yield break;
        }
        else if (hasChanged)
        {
            var sure = Windows.Ask(new DialogInfo(AppText.Common("PartyDiscardChange")));
            yield return sure;
            // Only answer 1 discards the change; with any other the panel stays open as it was.
            if (sure.Answer != 1) yield break;
        }
        // New guests are only loaded after a saved change during a party. Cancelling Reinvite goes
        // straight back to Party, and Deco, Sticker and Invite go back to Top.
        if (CurrentState == State.Reinvite && hasChanged && saves) yield return StartRoutine(CoShowNewGuests(select));
        else
        {
            select.OnClosing();
            yield return StartRoutine(CoOpenPanel(CurrentState == State.Reinvite ? State.Party : State.Top));
        }
    }

    /// <summary>Replaces the guests while the screen is dark.</summary>
    private IEnumerator<Wait?> CoShowNewGuests(RooftopSelectBase select)
    {
        // Closing first leaves no open panel, so the CoOpenPanel at the end skips its own closing
        // step. CurrentState stays Reinvite until then.
        yield return StartRoutine(CoClosePanel());
        yield return StartRoutine(CoFadeScreen(true));
        select.OnClosing();
        rooftopPage.Scene.ShowStage(true, showsDecoration: true);
        rooftopPage.LoadCharacters();
        rooftopPage.Scene.Show(true);
        yield return StartRoutine(CoFadeScreen(false));
        yield return StartRoutine(CoOpenPanel(State.Party));
    }
}
