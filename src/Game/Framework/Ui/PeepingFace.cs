namespace Rokkaku.Game.Framework.Ui;

/// <summary>Somebody comes up behind a window once it has landed, holds on to its edge, and ducks when a button sinks.</summary>
public sealed class PeepingFace : EngineBehaviour
{
    private const float Delay = 0.22f, Hidden = -190, Ducked = -22, Quickness = 16;

    /// <summary>How much lower the edge of the paper lies than that of the ribbon.</summary>
    private const float EdgeDown = -27;

    public Node? Face, Hands, Ribbon;

    /// <summary>As long as it is shown, they are there, and not at the edge.</summary>
    public Node? Elsewhere;

    private Selectable[] buttons = [];
    private Vector2 facePlace, handsPlace;
    private float seconds, height;

    protected override void Created()
    {
        // Where somebody else looks out, their template has switched them off.
        if (Face is { IsActive: false }) Face = null;
        if (Hands is { IsActive: false }) Hands = null;
        facePlace = Face?.UseRect().AnchoredPosition ?? default;
        handsPlace = Hands?.UseRect().AnchoredPosition ?? default;
    }

    // Windows make their buttons when they open.
    protected override void Started() => buttons = [.. Node.GetAllInChildren<Selectable>(includeInactive: true)];

    // A window comes in as soon as its pictures are unpacked, and needn't wait for a face that rises later.
    protected override void Enabled()
    {
        (seconds, height) = (0, Hidden);
        Face?.SetActive(false);
    }

    // It also moves while the game's time stands.
    protected override void LateUpdate()
    {
        // By now the window has asked for its own.
        if (seconds == 0) PreparePictures(Face);
        seconds += World.RawDeltaTime;
        var wanted = seconds < Delay || Elsewhere is { IsActiveSelf: true } ? Hidden : IsPressed() ? Ducked : 0;
        height += (wanted - height) * (1 - MathF.Exp(-Quickness * World.RawDeltaTime));
        var edge = Ribbon is { IsActiveSelf: false } ? EdgeDown : 0;
        Face?.SetActive(height > Hidden);
        Face?.UseRect().AnchoredPosition = facePlace + new Vector2(0, height + edge);
        if (Hands is null) return;
        Hands.SetActive(height > Hidden / 2);
        Hands.UseRect().AnchoredPosition = handsPlace + new Vector2(0, edge);
    }

    private bool IsPressed()
    {
        foreach (var button in buttons)
            if (button.State == SelectableState.Pressed) return true;
        return false;
    }
}
