using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>The part of the class that answers questions about the type. A plain piece has no type data, so default values apply.</summary>
public sealed partial class PieceType
{
    /// <summary>The character that counts when the piece is matched with others.</summary>
    public PuzzleChara? MatchChara => Chara ?? (HasColor ? LastValidChara : null);

    public bool IsVoid => Chara is null && Color == EPanelColor.None && PieceData is null;

    public bool IsStandardType => Color != EPanelColor.None && PieceData is null or { PieceCategory: EPieceCategory.Normal };

    public bool CantMatch => PieceData is { CanMatchNormal: false, MatchesWithSelf: false, MatchablePieceId: 0 };

    public bool HasColor => PieceData?.HasColor ?? true;

    public bool CanDrag => PieceData?.CanDrag ?? true;

    public bool HasGravity => PieceData?.HasGravity ?? true;

    public bool BlocksGravity => PieceData?.BlocksGravity ?? false;

    public bool MatchesWithSelf => PieceData?.MatchesWithSelf ?? true;

    public bool CanMatchNormal => PieceData?.CanMatchNormal ?? true;

    public bool CanOverride => PieceData?.CanOverride ?? true;

    public bool DeletableByBomb => PieceData?.DeletableByBomb ?? true;

    public bool ScoreOnNormalErase => PieceData?.ScoreOnNormalErase ?? true;

    public bool ScoreOnSkillErase => PieceData?.ScoreOnSkillErase ?? true;

    public bool LeaveAtRush => PieceData?.LeaveAtRush ?? true;

    public int MatchablePieceId => PieceData?.MatchablePieceId ?? 0;

    public float ConstantParamA => (PieceData?.ConstantParamA ?? 0) / 100f;

    public float ConstantParamB => (PieceData?.ConstantParamB ?? 0) / 100f;

    public float MatchParamA => (PieceData?.MatchParamA ?? 0) / 100f;

    public float MatchParamB => (PieceData?.MatchParamB ?? 0) / 100f;

    public float TapParamA => (PieceData?.TapParamA ?? 0) / 100f;

    public float TapParamB => (PieceData?.TapParamB ?? 0) / 100f;

    public float PreMatchParamA => (PieceData?.PreMatchParamA ?? 0) / 100f;

    public float PreMatchParamB => (PieceData?.PreMatchParamB ?? 0) / 100f;

    public bool IsReqTotemSize => PieceData is { ConstantEffectId: EPieceEffectType.ReqTotemSize };

    /// <summary>Spaces per side of the square that a group with this piece must contain. 0 if it needs none.</summary>
    public int GetReqTotemSize => IsReqTotemSize ? (int)ConstantParamA : 0;

    /// <summary>
    /// Checks a piece that only joins a group with a square of a certain size. Returns 1 if the spaces contain such a square. If not, returns -1 and
    /// removes the piece's space from the list. Returns 0 if the piece needs no square or isn't on these spaces.
    /// </summary>
    public int CheckReqTotemSizeEffect(List<HexSpace> spaces, ComboData combo)
    {
        if (!IsReqTotemSize || ParentPiece.AssignedSpace is not { } own || !spaces.Contains(own)) return 0;
        var size = GetReqTotemSize;
        if (spaces.Count >= size * size && combo.LargePieceMaker.GetMaxSizeFromList(spaces, size) >= size) return 1;
        spaces.Remove(own);
        return -1;
    }

    /// <summary>Whether the piece turns into a bomb instead of popping.</summary>
    public bool HasTransfrom => PieceData is { ConstantEffectId: EPieceEffectType.Durable };

    public bool HasTapEffect() => PieceData?.TapEffectId is >= EPieceEffectType.ShapeBomb and <= EPieceEffectType.ChargeTapErase;

    public bool HasCategory(EPieceCategory category) => IsInCategory(PieceData, category);

    /// <summary>The id of the bomb that large groups leave.</summary>
    internal static int StandardBombId => ResourceManager.GlobalDatabase.GetGlobalSettings().StandardBombPieceId;
    internal static PieceTypeData? StandardBomb => ResourceManager.CharacterDatabase.Enemies.GetPiece(StandardBombId);

    public static bool IsNone(PieceTypeData? data) => data is { PieceCategory: EPieceCategory.None };

    public static bool IsInCategory(PieceTypeData? data, EPieceCategory category) =>
        data is not null && (data.PieceCategory == category || data.PieceCategory2 == category);

    public bool CanMatchWith(PieceType other)
    {
        if (IsPlayingEffect || other.IsPlayingEffect || CantMatch || other.CantMatch) return false;
        var isPlain = CanMatchNormal && other.CanMatchNormal;
        return (isPlain && MatchChara is { } chara && chara == other.MatchChara) || MatchesByTypeId(other);
    }

    /// <summary>
    /// Returns whether the piece belongs to the given character or has the given type. If the piece and the given type are both special, the
    /// character doesn't count.
    /// </summary>
    public bool IsSameAs(PuzzleChara? chara, PieceTypeData? data)
    {
        if (IsVoid) return false;
        if (IsNone(data)) data = null;
        if (data is { PieceCategory: not EPieceCategory.Normal } && PieceData is not null) return PieceData == data;
        return (chara is not null && Chara == chara) || (data is not null && PieceData == data);
    }

    public bool IsExactSameAs(PuzzleChara? chara, PieceTypeData? data) =>
        !IsVoid && Chara == chara && PieceData == (IsNone(data) ? null : data);

    private bool MatchesByTypeId(PieceType other) =>
        PieceData is { } mine && other.PieceData is { } its
        && ((mine.MatchesWithSelf && mine.PieceTypeId == its.PieceTypeId)
            || (mine.MatchablePieceId != 0 && mine.MatchablePieceId == its.PieceTypeId)
            || (its.MatchablePieceId != 0 && its.MatchablePieceId == mine.PieceTypeId));
}
