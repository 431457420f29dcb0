using Rokkaku.Game.Battle.Board;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>The lamp below the board: it comes on with the fever and goes out when the last group has left.</summary>
public sealed class FeverLight : EngineBehaviour
{
    private const float Speed = 3.5f;

    public PuzzleStage? Stage;

    /// <summary>The same without light; it needn't be drawn below a full one.</summary>
    public Image? Unlit;

    /// <summary>The stage behind the totem, and its claws, which hold on to the rim. They are there at once, and fade with the lamp.</summary>
    public CanvasGroup?[] Scenery = [];

    private float light;

    protected override void Started()
    {
        foreach (var lit in (Node?[])[Node, .. Scenery.Select(static part => part?.Node)]) PreparePictures(lit, true);
    }

    protected override void LateUpdate()
    {
        var wanted = Stage is { Fever.IsFollowUpTime: true } or { FeverEnd.IsWaitFollowUpEnd: true } ? 1 : 0;
        if (light == wanted || Get<Image>() is not { } picture) return;
        light = Math.Clamp(light + (wanted > light ? Speed : -Speed) * World.DeltaTime, 0, 1);
        picture.Tint = picture.Tint with { A = light };
        Unlit?.IsOn = light < 1;
        foreach (var part in Scenery)
        {
            part?.Node.SetActive(light > 0);
            part?.Alpha = wanted > 0 ? 1 : light;
        }
    }
}
