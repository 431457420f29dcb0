using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Home;

/// <summary>
/// Celebrates the sign of something that becomes available as the house grows, when the player first sees it. Players who have always had
/// it see no celebration.
/// </summary>
internal sealed class UnlockCelebration(Node? sign)
{
    private bool? wasOpen;

    private string Key => $"open_{sign!.Name}_{WebApiManager.Session.PublicId}";

    /// <summary>Celebrates the sign if it is new. Called in each frame, and waits until nothing else is shown at home.</summary>
    public void CelebrateIfNew(bool isOpen)
    {
        if (isOpen == wasOpen || sign is not { Parent.IsActive: true } || HomeScene.Instance is not { Buttons.AcceptsPresses: true }) return;
        wasOpen = isOpen;
        var kept = World.Current.Preferences;
        if (isOpen && kept.GetInt(Key, 1) == 0) PlayCelebration(sign);
        kept.SetInt(Key, isOpen ? 1 : 0);
    }

    private static void PlayCelebration(Node sign)
    {
        ResourceManager.LoadAsset<Template>("OpeningCheer")?.Instantiate(sign);
        sign.Pulse();
        AudioManager.Instance.PlaySound(SoundId.SE_0150_Happy, false, 0, 0);
    }
}
