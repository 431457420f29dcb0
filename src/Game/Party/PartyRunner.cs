using Rokkaku.Game.Home;
using Rokkaku.Rules.Wire;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Party;

/// <summary>Starts a party on the roof, and ends it.</summary>
internal sealed class PartyRunner(RooftopUI ui, RooftopHome home)
{
    private const float AbortMusicVolume = 1 / 3f;

    public IEnumerator<Wait?> CoStart()
    {
        var lacking = Array.FindAll(RooftopSummary.Costs(home), static cost => cost.Lacking > 0);
        foreach (var cost in lacking) yield return Windows.Ask<RooftopAttentionWindow>(window => window.Cost = cost);
        if (lacking.Length > 0) yield break;
        var sure = Windows.Ask<RooftopStartWindow>(window => window.Costs = RooftopSummary.Costs(home));
        yield return sure;
        if (sure.Answer != 1) yield break;
        yield return ui.StartRoutine(ui.CoClosePanel());
        yield return ui.StartRoutine(RooftopUI.CoFade(true));
        var level = AppClient.AppSettings.mansionStatus.Level;
        var start = WebApiManager.Post(new ApiPartyStart());
        yield return Wait.Until(() => start.IsDone);
        if (start.StatusCode == WebApiStatus.OK)
        {
            yield return ui.StartRoutine(CoPerform());
            if (AppClient.AppSettings.mansionStatus.Level is var now && now > level)
                yield return Windows.Ask<MansionLevelUp>(window => window.Level = now);
            yield return ui.StartRoutine(ui.CoOpenPanel(RooftopUI.State.Party));
        }
        else
        {
            yield return ui.StartRoutine(RooftopUI.CoFade(false));
            yield return ui.StartRoutine(ui.CoOpenPanel(RooftopUI.State.Top));
        }
    }

    public IEnumerator<Wait?> CoAbort()
    {
        home.Scene.SetTired(true);
        AudioManager.Instance.SetBGMVolumeRate(AbortMusicVolume, 0.8f);
        var sure = Windows.Ask<RooftopStockWindow>();
        yield return sure;
        AudioManager.Instance.SetBGMVolumeRate(1, 0.3f);
        home.Scene.SetTired(false);
        if (sure.Answer != 1) yield break;
        AudioManager.Instance.PlaySound(SoundId.SE_0350_PartyJar);
        yield return ui.StartRoutine(CoEnd(new ApiPartyRetire()));
    }

    /// <summary>Ends a party, early or because its time is over. In both cases the server's reply says what remains of it.</summary>
    public IEnumerator<Wait?> CoEnd(ApiRequest<PartyResponse> request)
    {
        yield return ui.StartRoutine(ui.CoClosePanel());
        yield return ui.StartRoutine(RooftopUI.CoFade(true));
        var end = WebApiManager.Post(request);
        yield return Wait.Until(() => end.IsDone);
        if (end.StatusCode == WebApiStatus.OK)
        {
            home.ShowAll();
            HomeScene.Instance?.Pages.PlayCurrentBGM();
        }
        // Moves the board while the screen is still dark, or the player would see it jump across the roof.
        home.ShowBoard(AppClient.AppSettings.CurrentParty.IsOpen ? null : "Top");
        yield return ui.StartRoutine(RooftopUI.CoFade(false));
        yield return ui.StartRoutine(ui.CoOpenPanel(AppClient.AppSettings.CurrentParty.IsOpen ? RooftopUI.State.Party : RooftopUI.State.Top));
    }

    private IEnumerator<Wait?> CoPerform()
    {
        home.ShowBoard(null);
        home.LoadCharacters();
        home.Scene.ReadyPartyPerformance();
        yield return ui.StartRoutine(RooftopUI.CoFade(false));
        AudioManager.Instance.StopBGM();
        yield return ui.StartRoutine(home.Scene.CoPartyPerformance());
    }
}
