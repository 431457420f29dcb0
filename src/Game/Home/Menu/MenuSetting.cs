namespace Rokkaku.Game.Home.Menu;

/// <summary>Switches that are kept at once, and the way back to the title.</summary>
public sealed class MenuSetting : EngineBehaviour
{
    private const int FullRate = 60, SavingRate = 30;

    public Toggle? PowerSaving, StaminaNotice, ExploreNotice;

    private bool isShowing;

    private enum Button { Title }

    private static AppSettings.Option Options => AppClient.AppOptions;

    protected override void Created()
    {
        Bind<Button>(Node, _ => HomeScene.Instance?.GobackTitle());
        Serve(PowerSaving, isOn => (Options.PowerSaving, Options.FrameRate, Options.ParallaxEffect) = (isOn, isOn ? SavingRate : FullRate, !isOn));
        Serve(StaminaNotice, isOn => Options.StaminaMaxNotify = isOn);
        Serve(ExploreNotice, isOn => Options.ExploreCompleteNotify = isOn);
    }

    protected override void Enabled()
    {
        isShowing = true;
        PowerSaving?.IsChosen = Options.PowerSaving;
        StaminaNotice?.IsChosen = Options.StaminaMaxNotify;
        ExploreNotice?.IsChosen = Options.ExploreCompleteNotify;
        isShowing = false;
    }

    private void Serve(Toggle? toggle, Action<bool> change) => toggle?.Changed += isOn =>
    {
        if (isShowing) return;
        change(isOn);
        Options.Save();
        Engine.KeepFrameRate();
        PlaySound(SoundId.SE_0070_Toggle);
    };
}
