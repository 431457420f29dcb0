using Rokkaku.Game.Battle.Villain;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>The pictures and effects that a special type gives a piece.</summary>
public sealed class PieceVisualData : EngineBehaviour
{
    /// <summary>Whether the piece shows the face of the first or the second villain. If there is only one, both fields stand for that one.</summary>
    public bool UseBoss1Tex, UseBoss2Tex;
    public Sprite? CharaTexture, BaseTexture, OverlayTexture, DisableTexture;

    /// <summary>
    /// The effects for a piece that pops or breaks, for one in a group of a fever, and for the piece's ability. A bomb that erases an area also
    /// plays EraseEffect on each piece that it erases.
    /// </summary>
    public Template? EraseEffect, TotemEffect, ProcEffect;

    /// <summary>Seconds between the waves in which a bomb erases pieces.</summary>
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
