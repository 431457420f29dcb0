using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Home;

/// <summary>
/// Something that opens as the house grows. Its sign is cheered once, when the player first sees it open; whoever has had it all along
/// knows it.
/// </summary>
internal sealed class Opening(Node? sign)
{
    private bool? told;

    private string Key => $"open_{sign!.Name}_{WebApiManager.Session.PublicId}";

    /// <summary>Every frame. What else is told at home comes first.</summary>
    public void Refresh(bool isOpen)
    {
        if (isOpen == told || sign is not { Parent.IsActive: true } || HomeScene.Instance is not { Buttons.HearsAnything: true }) return;
        told = isOpen;
        var kept = World.Current.Preferences;
        if (isOpen && kept.GetInt(Key, 1) == 0) Cheer(sign);
        kept.SetInt(Key, isOpen ? 1 : 0);
    }

    private static void Cheer(Node sign)
    {
        ResourceManager.LoadAsset<Template>("OpeningCheer")?.Instantiate(sign);
        sign.Swell();
        AudioManager.Instance.PlaySound(SoundId.SE_0150_Happy, false, 0, 0);
    }
}
