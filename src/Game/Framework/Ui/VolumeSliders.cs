namespace Rokkaku.Game.Framework.Ui;

/// <summary>The sliders for the volume of music, effects and voices. A change takes effect at once. Releasing the slider saves it.</summary>
public sealed class VolumeSliders : EngineBehaviour
{
    public Slider? BGMSlider, SESlider, VoiceSlider;

    private bool isDirty;

    protected override void OnCreated()
    {
        Slider?[] sliders = [BGMSlider, SESlider, VoiceSlider];
        for (var i = 0; i < sliders.Length; i++)
        {
            var kind = i;
            sliders[i]?.Changed += volume => Change(kind, volume);
            sliders[i]?.Released += Save;
        }
        SESlider?.Released += () => PlaySound(SoundId.SE_0070_Toggle);
        VoiceSlider?.Released += () => AudioManager.Instance.PlayVoice(SoundId.SE_0070_Toggle, false);
    }

    protected override void OnEnabled()
    {
        var volumes = AppClient.AppOptions.Volume!;
        BGMSlider?.Value = volumes[0];
        SESlider?.Value = volumes[1];
        VoiceSlider?.Value = volumes[2];
        isDirty = false;
    }

    /// <summary>Saves the volumes, in case the player still holds a slider while the window closes.</summary>
    protected override void OnDisabled() => Save();

    private void Save()
    {
        if (isDirty) AppClient.AppOptions.Save();
        isDirty = false;
    }

    private void Change(int kind, float volume)
    {
        AppClient.AppOptions.Volume![kind] = volume;
        AudioManager.Instance.UpdateVolumes();
        isDirty = true;
    }
}
