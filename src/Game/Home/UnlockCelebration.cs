using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Home;

/// <summary>
/// Plays an effect on a sign at home when the sign's feature becomes available, such as the challenges of an event. If the feature was already
/// available at the player's first visit, there is no effect.
/// </summary>
internal sealed class UnlockCelebration(Node? sign)
{
    private bool? wasOpen;

    private string WasOpenKey => $"open_{sign!.Name}_{WebApiManager.Session.PublicId}";

    /// <summary>Plays the effect if the feature has become available. Called in each frame. Waits while a window is open.</summary>
    /// <param name="isOpen">Whether the feature is available now.</param>
    public void CelebrateIfNew(bool isOpen)
    {
        if (isOpen == wasOpen || sign is not { Parent.IsActive: true } || HomeScene.Instance is not { Buttons.AcceptsPresses: true }) return;
        wasOpen = isOpen;
        var kept = World.Current.Preferences;
        if (isOpen && kept.GetInt(WasOpenKey, 1) == 0) PlayCelebration(sign);
        kept.SetInt(WasOpenKey, isOpen ? 1 : 0);
    }

    private static void PlayCelebration(Node sign)
    {
        ResourceManager.LoadAsset<Template>("OpeningCheer")?.Instantiate(sign);
        sign.Pulse();
        AudioManager.Instance.PlaySound(SoundId.SE_0150_Happy, false, 0, 0);
    }
}
