using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Framework.Ui;

/// <summary>
/// Fills the parts of a template by their names. The …IfPresent methods are for parts that some templates lack. If another method doesn't find its
/// part, developer builds log that.
/// </summary>
public static class NodeExtensions
{
    public static void SetText(this Node node, string part, string? text) => SetLabelText(node.FindDeep(part), text);

    public static void SetTextIfPresent(this Node node, string part, string? text) => SetLabelText(node.FindDeepIfPresent(part), text);

    public static void SetPicture(this Node node, string part, string? sprite) => node.SetPicture(part, ResourceManager.LoadAsset<Sprite>(sprite));

    public static void SetPicture(this Node node, string part, Sprite? sprite) => SetImageSprite(node.FindDeep(part), sprite);

    public static void SetPictureIfPresent(this Node node, string part, string? sprite) =>
        SetImageSprite(node.FindDeepIfPresent(part), ResourceManager.LoadAsset<Sprite>(sprite));

    /// <summary>Makes an orange button bright or dull. A dull button can still be pressed, so that it can say what is missing.</summary>
    public static void SetButtonBright(this Node node, string button, bool shines) =>
        node.FindDeep(button)?.SetPicture("Ready", shines ? "ui_button_main" : "ui_button_main_off");

    public static void ShowPart(this Node node, string part, bool shows = true) => node.FindDeep(part)?.SetActive(shows);

    public static void ShowPartIfPresent(this Node node, string part, bool shows = true) => node.FindDeepIfPresent(part)?.SetActive(shows);

    /// <summary>Enlarges an object for a moment, to draw attention to it.</summary>
    public static void Pulse(this Node node)
    {
        if (ResourceManager.LoadAsset<Clip>("CheerPop") is { } pop) node.GetOrAdd<ClipPlayer>().Play(pop);
    }

    private static void SetLabelText(Node? part, string? text) => part?.GetInChildren<Label>(includeInactive: true)?.Text = text ?? "";

    private static void SetImageSprite(Node? part, Sprite? sprite)
    {
        if (part?.GetInChildren<Image>(includeInactive: true) is not { } image) return;
        image.Sprite = sprite;
        image.IsOn = sprite is not null;
    }
}
