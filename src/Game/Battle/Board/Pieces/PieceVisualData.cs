using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Framework;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>What the look of a special type changes on a piece, and the effects that it brings.</summary>
public sealed class PieceVisualData : EngineBehaviour
{
    /// <summary>Shows the enemy's first or second face.</summary>
    public bool UseBoss1Tex, UseBoss2Tex;
    public Sprite? CharaTexture, BaseTexture, OverlayTexture, DisableTexture;

    /// <summary>Played when the piece pops, while it is a totem, and when its effect sets in.</summary>
    public Template? EraseEffect, TotemEffect, ProcEffect;

    /// <summary>Seconds between the waves of a shape.</summary>
    public float ShapeOrderInterval = 0.05f;

    public void ApplyTo(PieceVisual visual, PuzzleBoss? boss)
    {
        var face = UseBoss1Tex ? boss?.BossIcon1 ?? CharaTexture : UseBoss2Tex ? boss?.BossIcon2 ?? CharaTexture : CharaTexture;
        if (OverlayTexture is not null) visual.SetCoverTexture(OverlayTexture);
        if (face is not null) visual.SetCharaTexture(face);
        if (BaseTexture is not null) visual.SetBGTexture(BaseTexture);
        if (DisableTexture is not null) visual.SetDisableTexture(DisableTexture);
    }
}
