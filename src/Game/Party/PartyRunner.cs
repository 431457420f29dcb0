using Rokkaku.Game.Home;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Party;

/// <summary>Starts a party on the roof, and ends it.</summary>
internal sealed class PartyRunner(RooftopUI ui, RooftopHome rooftopPage)
{
    private const float AbortQuestionMusicVolume = 1 / 3f;

    public IEnumerator<Wait?> CoStart()
    {
        var lacking = Array.FindAll(PartyInfoPanel.GetPartyCosts(rooftopPage), static cost => cost.MissingAmount > 0);
        foreach (var cost in lacking) yield return Windows.Open<RooftopAttentionWindow>(window => window.UnaffordableCost = cost);
        if (lacking.Length > 0) yield break;
        var sure = Windows.Open<RooftopStartWindow>(window => window.Costs = PartyInfoPanel.GetPartyCosts(rooftopPage));
        yield return sure;
        if (sure.Answer != 1) yield break;
        yield return ui.StartRoutine(ui.CoClosePanel());
        yield return ui.StartRoutine(RooftopUI.CoFadeScreen(true));
        var level = AppClient.AppSettings.mansionStatus.Level;
        var start = WebApiManager.Post(new ApiPartyStart());
        yield return Wait.Until(() => start.IsDone);
        if (start.StatusCode == WebApiStatus.OK)
        {
            yield return ui.StartRoutine(CoPlayPartyStart());
            if (AppClient.AppSettings.mansionStatus.Level is var now && now > level)
                yield return Windows.Open<MansionLevelUp>(window => window.Level = now);
            yield return ui.StartRoutine(ui.CoOpenPanel(RooftopUI.State.Party));
        }
        else
        {
            yield return ui.StartRoutine(RooftopUI.CoFadeScreen(false));
            yield return ui.StartRoutine(ui.CoOpenPanel(RooftopUI.State.Top));
        }
    }

    public IEnumerator<Wait?> CoAbort()
    {
        rooftopPage.Scene.SetTired(true);
        AudioManager.Instance.SetBGMVolumeRate(AbortQuestionMusicVolume, 0.8f);
        var sure = Windows.Open<EndPartyWindow>();
        yield return sure;
        AudioManager.Instance.SetBGMVolumeRate(1, 0.3f);
        rooftopPage.Scene.SetTired(false);
        // If the party's time has run out during the question, RooftopUI ends the party. The server would refuse to end it early.
        if (sure.Answer != 1 || PartyInfoPanel.RemainingPartyTime == TimeSpan.Zero) yield break;
        AudioManager.Instance.PlaySound(SoundId.SE_0350_PartyJar);
        yield return ui.StartRoutine(CoEnd(new ApiPartyRetire()));
    }

    /// <summary>Ends a party, early or because its time is over. In both cases the server's reply says whether a party is still open.</summary>
    public IEnumerator<Wait?> CoEnd(ApiRequest<PartyResponse> request)
    {
        yield return ui.StartRoutine(ui.CoClosePanel());
        yield return ui.StartRoutine(RooftopUI.CoFadeScreen(true));
        var end = WebApiManager.Post(request);
        yield return Wait.Until(() => end.IsDone);
        if (end.StatusCode == WebApiStatus.OK)
        {
            rooftopPage.ShowSavedParty();
            HomeScene.Instance?.Pages.PlayCurrentBGM();
        }
        // Moves the board while the screen is still dark, or the player would see it jump across the roof.
        rooftopPage.MoveStickerBoard(AppClient.AppSettings.CurrentParty.IsOpen ? null : "Top");
        // If the player was choosing guests, the lanterns and the decoration are hidden, and would only appear once the screen is light.
        rooftopPage.Scene.ShowStage(true, showsDecoration: true);
        yield return ui.StartRoutine(RooftopUI.CoFadeScreen(false));
        yield return ui.StartRoutine(ui.CoOpenPanel(AppClient.AppSettings.CurrentParty.IsOpen ? RooftopUI.State.Party : RooftopUI.State.Top));
    }

    private IEnumerator<Wait?> CoPlayPartyStart()
    {
        rooftopPage.MoveStickerBoard(null);
        rooftopPage.LoadCharacters();
        rooftopPage.Scene.ReadyPartyPerformance();
        yield return ui.StartRoutine(RooftopUI.CoFadeScreen(false));
        AudioManager.Instance.StopBGM();
        yield return ui.StartRoutine(rooftopPage.Scene.CoPlayPartyStart());
    }
}
