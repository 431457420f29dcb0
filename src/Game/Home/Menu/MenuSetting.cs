/*
 * Connects three toggles with the saved options, and a button with the return to the title.
 * OnCreated attaches the handlers, and OnEnabled copies the options into the toggles. Both share
 * isUpdatingToggles, which keeps that copying from being taken for a change by the player.
 */
namespace Rokkaku.Game.Home.Menu;

/// <summary>The settings, which are saved as soon as they change, and the way back to the title.</summary>
public sealed class MenuSetting : EngineBehaviour
{
    private const int NormalFrameRate = 60, PowerSavingFrameRate = 30;

    public Toggle? PowerSaving, StaminaNotice, ExploreNotice;

    private bool isUpdatingToggles;

    private enum ButtonId { Title }

    private static AppSettings.Option Options => AppClient.AppOptions;

    protected override void OnCreated()
    {
        BindButtons<ButtonId>(Node, _ => HomeScene.Instance?.GobackTitle());
        // One toggle sets three options together: on gives 30 frames and no parallax, off gives 60
        // with parallax.
        BindToggle(PowerSaving, isOn =>
            (Options.PowerSaving, Options.FrameRate, Options.ParallaxEffect) = (isOn, isOn ? PowerSavingFrameRate : NormalFrameRate, !isOn));
        BindToggle(StaminaNotice, isOn => Options.StaminaMaxNotify = isOn);
        BindToggle(ExploreNotice, isOn => Options.ExploreCompleteNotify = isOn);
    }

    protected override void OnEnabled()
    {
        isUpdatingToggles = true;
        PowerSaving?.IsChosen = Options.PowerSaving;
        StaminaNotice?.IsChosen = Options.StaminaMaxNotify;
        ExploreNotice?.IsChosen = Options.ExploreCompleteNotify;
        isUpdatingToggles = false;
    }

    private void BindToggle(Toggle? toggle, Action<bool> change) => toggle?.Changed += isOn =>
    {
        if (isUpdatingToggles) return;
        // The option has to change first, as saving and applying the frame rate come after it and
        // work on the options.
        change(isOn);
        Options.Save();
        Engine.ApplyFrameRateOption();
        PlaySound(SoundId.SE_0070_Toggle);
    };
}
