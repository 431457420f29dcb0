namespace Rokkaku.Game.Framework.Ui;

/// <summary>The character who looks over the edge of an open window, and ducks while a button is pressed down.</summary>
public sealed class PeepingFace : EngineBehaviour
{
    private const float Delay = 0.22f, HiddenOffsetY = -190, DuckedOffsetY = -22, Speed = 16;

    /// <summary>The vertical offset of the character in windows without a title ribbon, because the upper edge of these windows is lower.</summary>
    private const float OffsetWithoutRibbon = -27;

    public Node? Face, Hands, TitleRibbon;

    /// <summary>An object that shows the character elsewhere. While it is visible, the face hides behind the window.</summary>
    public Node? FullCharacterNode;

    private Selectable[] watchedButtons = [];
    private Vector2 facePosition, handsPosition;
    private float secondsSinceEnabled, faceOffsetY;

    protected override void OnCreated()
    {
        // If the template has switched off the face or the hands, they must stay hidden.
        if (Face is { IsActive: false }) Face = null;
        if (Hands is { IsActive: false }) Hands = null;
        facePosition = Face?.GetOrAddRect().AnchoredPosition ?? default;
        handsPosition = Hands?.GetOrAddRect().AnchoredPosition ?? default;
    }

    // Finds the buttons only now, because some windows make buttons when they open.
    protected override void OnStarted() => watchedButtons = [.. Node.GetAllInChildren<Selectable>(includeInactive: true)];

    // The face is hidden at first, so that the window can appear before the face's pictures are unpacked.
    protected override void OnEnabled()
    {
        (secondsSinceEnabled, faceOffsetY) = (0, HiddenOffsetY);
        Face?.SetActive(false);
    }

    // Uses real time, so that the face also moves while game time is stopped.
    protected override void LateUpdate()
    {
        // The window has requested its own pictures by now, so those of the face come after them.
        if (secondsSinceEnabled == 0) PreloadPictures(Face);
        secondsSinceEnabled += World.RawDeltaTime;
        var isHidden = secondsSinceEnabled < Delay || FullCharacterNode is { IsActiveSelf: true };
        var wanted = isHidden ? HiddenOffsetY : IsAnyButtonPressed() ? DuckedOffsetY : 0;
        faceOffsetY += (wanted - faceOffsetY) * (1 - MathF.Exp(-Speed * World.RawDeltaTime));
        var edge = TitleRibbon is { IsActiveSelf: false } ? OffsetWithoutRibbon : 0;
        Face?.SetActive(faceOffsetY > HiddenOffsetY);
        Face?.GetOrAddRect().AnchoredPosition = facePosition + new Vector2(0, faceOffsetY + edge);
        if (Hands is null) return;
        Hands.SetActive(faceOffsetY > HiddenOffsetY / 2);
        Hands.GetOrAddRect().AnchoredPosition = handsPosition + new Vector2(0, edge);
    }

    private bool IsAnyButtonPressed()
    {
        foreach (var button in watchedButtons)
            if (button.State == SelectableState.Pressed) return true;
        return false;
    }
}
