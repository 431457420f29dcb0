using Rokkaku.Game.Battle.Scene;

namespace Rokkaku.Game.Developers;

/// <summary>Shows one or two plays of the toy theatre. After their end, a touch repeats them.</summary>
public sealed class CinemaTestScene : SceneBase
{
    /// <summary>The ids of the plays in the table "TheaterParam".</summary>
    public int CinemaTestId, CinemaTestId2;

    protected override void PostInit() => StartRoutine(CoPlay());

    private IEnumerator<Wait?> CoPlay()
    {
        yield return Wait.Until(() => AppClient.IsDataReady);
        UIManager.FadeController?.StartState(FadeController.EState.FadeIn, false, 1);
        AudioManager.Instance.MatchCueSheets(["BuiltIn", "Common", "Battle"]);
        while (true)
        {
            yield return StartRoutine(CinemaController.CoShow(this, CinemaTestId, []));
            if (CinemaTestId2 != CinemaTestId) yield return StartRoutine(CinemaController.CoShow(this, CinemaTestId2, []));
            yield return Wait.PatientlyUntil(() => World.Input.TouchCount > 0);
        }
    }
}
