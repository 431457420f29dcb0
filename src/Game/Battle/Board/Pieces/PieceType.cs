using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.MasterData;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>
/// Who a piece is: its owner, its colour, its type and what follows from them. Every change of identity ends the effects of the old one.
/// </summary>
public sealed partial class PieceType : EngineBehaviour
{
    private readonly List<PuzzleChara> workCharaList = [];
    private float chargeCount;
    private int workParamA;

    public PieceBase ParentPiece { get; private set; } = null!;

    public PuzzleStage Stage { get; private set; } = null!;

    /// <summary>Null for a plain piece and for an empty one.</summary>
    public PieceTypeData? PieceData { get; private set; }

    public PuzzleChara? Chara { get; private set; }

    public EPanelColor Color { get; private set; }

    /// <summary>The last owner that there was; what loses its type goes back to it.</summary>
    public PuzzleChara? LastValidChara { get; private set; }

    public Shape? ConstantShape { get; private set; }

    public Shape? MatchShape { get; private set; }

    public Shape? TapShape { get; private set; }

    public Shape? PreMatchShape { get; private set; }

    /// <summary>Busy: it doesn't match, and nobody moves or taps it.</summary>
    public bool IsPlayingEffect { get; private set; }

    public bool CheckEndDragOverride { get; private set; }

    public void Setup(PuzzleStage stage, PieceBase piece)
    {
        (Stage, ParentPiece) = (stage, piece);
        MakeVisual();
        reqTotemSizeSqr = 0;
    }

    public void SetPieceType(PieceTypeData data, PuzzleChara? chara)
    {
        Forget(data);
        workCharaList.Clear();
        chargeCount = workParamA = 0;
        InitialSpace = null;
        SetOwner(data, chara);
        FindShapes(data);
        ClearVisualData();
        RefreshVisual();
        if (data.MatchEffectId is EPieceEffectType.ScoreBoost or EPieceEffectType.ScoreBoostSplit) PlaySound(SoundId.SE_0920_PiecePowerUp);
        ShowHelp(data);
        ApplyVisualData(data);
        StartConstantEffRoutine();
    }

    public void SetCharaType(PuzzleChara chara)
    {
        Forget(null);
        ClearVisualData();
        Chara = LastValidChara = chara;
        Color = chara.ColorType;
        RefreshVisual();
    }

    public void SetVoid()
    {
        Forget(null);
        ClearVisualData();
        Chara = null;
        Color = EPanelColor.None;
        RefreshVisual();
    }

    public void SetPlayingEffect(bool set) => IsPlayingEffect = set;

    private void Forget(PieceTypeData? next)
    {
        StopAllRoutines();
        LetGoOfCombo();
        IsPlayingEffect = CheckEndDragOverride = false;
        reqTotemSizeSqr = 0;
        PieceData = next;
    }

    private void SetOwner(PieceTypeData data, PuzzleChara? chara)
    {
        if (!data.HasColor) Chara = null;
        else if (chara is not null) Chara = LastValidChara = chara;
        else if (LastValidChara is not null) Chara ??= LastValidChara;
        if (data.HasColor && Chara is not null) Color = Chara.ColorType;
    }

    private void FindShapes(PieceTypeData data)
    {
        var shapes = ResourceManager.ShapeDatabase;
        ConstantShape = shapes.GetShape(data.ConstantShapeId);
        MatchShape = shapes.GetShape(data.MatchShapeId);
        TapShape = shapes.GetShape(data.TapShapeId);
        PreMatchShape = shapes.GetShape(data.PreMatchShapeId);
    }

    private void ShowHelp(PieceTypeData data)
    {
        var key = data.HelpTextKey;
        if (key.Length > 0 && ResourceManager.TextDatabase.HasCommonText(key) && World.Preferences.GetInt(key) != 1)
            Stage.Help.ShowPopupTutorial(data);
    }
}
