using Rokkaku.Game.Framework.Ui.PictureDigits;

namespace Rokkaku.Game.Framework.Samples;

/// <summary>Handles buttons of the samples. "Clap" asks whether to clap, and counts the applause. "Leave" leads to the next scene.</summary>
public sealed class SampleApplauseStage : EngineBehaviour
{
    private const int MaxApplause = 5000;

    public string NextScene = "";
    public ImageFontValueRoot? ApplauseCountDisplay;
    public CommonGauge? Gauge;

    private enum ButtonId { Clap, Leave }

    protected override void OnCreated() =>
        BindButtons<ButtonId>(Node, button => StartBlockingRoutine(button == ButtonId.Clap ? CoAskToClap() : CoFadeToNextScene()), isShared: true);

    private IEnumerator<Wait?> CoAskToClap()
    {
        var info = new DialogInfo("まくを あける？", "おきゃくさまが まっています。\nはくしゅを しますか？");
        info.SetButtonText(1, "する！", true);
        var clap = Windows.Ask(info);
        yield return clap;
        if (clap.Answer == 1) IncreaseApplauseCount();
    }

    private void IncreaseApplauseCount()
    {
        var applause = Math.Min((ApplauseCountDisplay?.GetValue() ?? 0) + World.Random.Next(800, 1600), MaxApplause);
        ApplauseCountDisplay?.SetValue(applause, 1);
        ApplauseCountDisplay?.PlayWaveScaleAnim(1.2f, 0.3f, 0, 0.05f);
        Gauge?.SetGaugeRate(applause / (float)MaxApplause);
    }

    private IEnumerator<Wait?> CoFadeToNextScene()
    {
        // Lets the client request the master data, as the title's start button does.
        ResourceManager.IsReadyToSetupMaster = true;
        if (Engine.SceneBase is { } scene) yield return scene.FadeToScene(NextScene);
    }

    protected override void Update() => ApplauseCountDisplay?.BatchUpdate();
}
