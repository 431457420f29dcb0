using Rokkaku.Game.Battle.Board;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>The lit tray behind the pieces. It covers the usual one during a fever and its last blow.</summary>
public sealed class FeverLight : EngineBehaviour
{
    private const float FadeSpeed = 3.5f;

    public PuzzleStage? Stage;

    /// <summary>The unlit tray behind the pieces. It isn't drawn while the lit tray covers it completely.</summary>
    public Image? UnlitImage;

    /// <summary>
    /// The fever's scenery on the stage, and the totem's claws on the board's rim. They don't fade in, but they fade out together with the lit tray
    /// behind the pieces, which is this object's image.
    /// </summary>
    public CanvasGroup?[] FeverScenery = [];

    private float brightness;

    protected override void OnStarted()
    {
        foreach (var lit in (Node?[])[Node, .. FeverScenery.Select(static part => part?.Node)]) PreloadPictures(lit, true);
    }

    protected override void LateUpdate()
    {
        var wanted = Stage is { Fever.IsFollowUpTime: true } or { FeverEnd.IsWaitFollowUpEnd: true } ? 1 : 0;
        if (brightness == wanted || Get<Image>() is not { } picture) return;
        brightness = Math.Clamp(brightness + (wanted > brightness ? FadeSpeed : -FadeSpeed) * World.DeltaTime, 0, 1);
        picture.Tint = picture.Tint with { A = brightness };
        UnlitImage?.IsOn = brightness < 1;
        foreach (var part in FeverScenery)
        {
            part?.Node.SetActive(brightness > 0);
            part?.Alpha = wanted > 0 ? 1 : brightness;
        }
    }
}
