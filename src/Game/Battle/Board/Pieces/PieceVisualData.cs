using Rokkaku.Game.Battle.Scene;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>What the look of a special type changes on a piece, and the effects that it brings.</summary>
public sealed class PieceVisualData : EngineBehaviour
{
    /// <summary>Shows the face of the first or the last enemy.</summary>
    public bool UseBoss1Tex, UseBoss2Tex;
    public Sprite? CharaTexture, BaseTexture, OverlayTexture, DisableTexture;

    /// <summary>Played when the piece pops, while it is a totem, and when its effect sets in.</summary>
    public Template? EraseEffect, TotemEffect, ProcEffect;

    /// <summary>Seconds between the waves of a shape.</summary>
    public float ShapeOrderInterval = 0.05f;

    public void ApplyTo(PieceVisual visual, PuzzleBoss? boss)
    {
        var face = (UseBoss1Tex ? boss?.BossIcon1 : UseBoss2Tex ? boss?.BossIcon2 ?? boss?.BossIcon1 : null) ?? CharaTexture;
        if (OverlayTexture is not null) visual.SetCoverTexture(OverlayTexture);
        if (face is not null) visual.SetCharaTexture(face);
        if (BaseTexture is not null) visual.SetBGTexture(BaseTexture);
        if (DisableTexture is not null) visual.SetDisableTexture(DisableTexture);
    }
}
