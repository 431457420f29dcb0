/*
 * Starts a coroutine for a button press that arrives while isBusy is false. The OK button leads to
 * CoAsk, which shows a dialog and on answer 1 raises the count and the gauge; other buttons lead
 * to CoLeave, which fades out and loads NextScene. Both set isBusy, but only CoAsk clears it, so
 * presses stay without effect once the stage is being left.
 */
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.MasterData;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Framework.Samples;

/// <summary>A stage with a question to answer, an applause that grows with it, and a door to another scene.</summary>
public sealed class SampleStage : EngineBehaviour
{
    private const int ApplauseForAll = 5000;

    public string NextScene = "";
    public ImageFontValueRoot? Applause;
    public CommonGauge? Gauge;

    private bool isBusy;

    public override bool ButtonClicked(ButtonBase button)
    {
        if (isBusy) return true;
        PlaySound(SoundId.SE_0010_OK);
        StartRoutine(button.ButtonID == EButtonID.Common_Window_Ok ? CoAsk() : CoLeave());
        return true;
    }

    protected override void Created() => RegisterButtons(Node);

    private IEnumerator<Wait?> CoAsk()
    {
        isBusy = true;
        if (ResourceManager.LoadAsset<Template>("CommonDialog")?.Instantiate().Get<CommonDialog>() is { } dialog)
        {
            var info = new DialogInfo("まくを あける？", "おきゃくさまが まっています。\nはくしゅを しますか？");
            info.SetButtonText(1, "する！", true);
            dialog.SetActive(true);
            dialog.StartRoutine(dialog.SetInfo(info));
            yield return Wait.While(() => dialog.IsActive);
            if (dialog.result == 1) Applaud();
            dialog.Node.Destroy();
        }
        isBusy = false;
    }

    private void Applaud()
    {
        // The cap keeps the gauge's rate at 1 or below: 4500 + 900 becomes 5000. Without a display
        // the count starts from 0 each time.
        var applause = Math.Min((Applause?.GetValue() ?? 0) + World.Random.Next(800, 1600), ApplauseForAll);
        Applause?.SetValue(applause, 1);
        Applause?.PlayWaveScaleAnim(1.2f, 0.3f, 0, 0.05f);
        Gauge?.SetGaugeRate(applause / (float)ApplauseForAll);
    }

    private IEnumerator<Wait?> CoLeave()
    {
        isBusy = true;
        UIManager.FadeController?.StartState(FadeController.EState.FadeOutAndLoading, false, FadeController.DEFAULT_SPEED);
        // Without a fade controller the pattern doesn't match, so nothing holds up the wait and
        // the scene still loads.
        yield return Wait.While(() => UIManager.FadeController is { CurrentState: not FadeController.EState.Black });
        Engine.SceneBase?.LoadLevel(NextScene);
    }

    protected override void Update() => Applause?.BatchUpdate();
}
