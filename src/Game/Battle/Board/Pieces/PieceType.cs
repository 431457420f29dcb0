using System.Diagnostics.CodeAnalysis;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>The character, colour and type of a piece, and the abilities of the type. Whenever these change, the previous abilities end.</summary>
public sealed partial class PieceType : EngineBehaviour
{
    public PieceType() => CreateAbilities();

    public PieceBase ParentPiece { get; private set; } = null!;

    public PuzzleStage Stage { get; private set; } = null!;

    /// <summary>The data of the special type. Null for a plain piece and for an empty one.</summary>
    public PieceTypeData? PieceData { get; private set; }

    public PuzzleChara? Chara { get; private set; }

    public EPanelColor Color { get; private set; }

    /// <summary>The last character that the piece had. It can get this character back when it loses its special type.</summary>
    public PuzzleChara? LastValidChara { get; private set; }

    public Shape? ConstantShape { get; private set; }

    public Shape? MatchShape { get; private set; }

    public Shape? TapShape { get; private set; }

    public Shape? PreMatchShape { get; private set; }

    /// <summary>Whether an ability of the piece is taking effect. Meanwhile the piece can't be matched, picked up or tapped.</summary>
    public bool IsPlayingEffect { get; private set; }

    public bool CheckEndDragOverride { get; internal set; }

    // The abilities of a special type.
    internal ConstantAbility ConstantAbility { get; private set; }

    internal MatchAbility MatchAbility { get; private set; }

    internal TapAbility TapAbility { get; private set; }

    internal AreaBombAbility AreaBombAbility { get; private set; }

    public void Setup(PuzzleStage stage, PieceBase piece) => (Stage, ParentPiece) = (stage, piece);

    public void SetPieceType(PieceTypeData data, PuzzleChara? chara)
    {
        ReplaceType(data);
        CreateAbilities();
        SetCharaAndColor(data, chara);
        LoadAbilityShapes(data);
        ParentPiece.View.ClearVisualData();
        ParentPiece.View.RefreshVisual();
        if (data.MatchEffectId is EPieceEffectType.ScoreBoost or EPieceEffectType.ScoreBoostSplit) PlaySound(SoundId.SE_0920_PiecePowerUp);
        ShowHelpOnce(data);
        ParentPiece.View.ApplyVisualData(data);
        ConstantAbility.StartConstantEffRoutine();
    }

    public void SetCharaType(PuzzleChara chara)
    {
        ReplaceType(null);
        ParentPiece.View.ClearVisualData();
        Chara = LastValidChara = chara;
        Color = chara.ColorType;
        ParentPiece.View.RefreshVisual();
    }

    public void SetVoid()
    {
        ReplaceType(null);
        ParentPiece.View.ClearVisualData();
        Chara = null;
        Color = EPanelColor.None;
        ParentPiece.View.RefreshVisual();
    }

    public void SetPlayingEffect(bool set) => IsPlayingEffect = set;

    /// <summary>Creates new abilities, without the state of the previous ones.</summary>
    [MemberNotNull(nameof(ConstantAbility), nameof(MatchAbility), nameof(TapAbility), nameof(AreaBombAbility))]
    private void CreateAbilities() => (ConstantAbility, MatchAbility, TapAbility, AreaBombAbility) = (new(this), new(this), new(this), new(this));

    private void ReplaceType(PieceTypeData? next)
    {
        StopAllRoutines();
        AreaBombAbility.LetComboPop();
        IsPlayingEffect = CheckEndDragOverride = false;
        PieceData = next;
    }

    private void SetCharaAndColor(PieceTypeData data, PuzzleChara? chara)
    {
        if (!data.HasColor) Chara = null;
        else if (chara is not null) Chara = LastValidChara = chara;
        else if (LastValidChara is not null) Chara ??= LastValidChara;
        if (data.HasColor && Chara is not null) Color = Chara.ColorType;
    }

    private void LoadAbilityShapes(PieceTypeData data)
    {
        var shapes = ResourceManager.ShapeDatabase;
        ConstantShape = shapes.GetShape(data.ConstantShapeId);
        MatchShape = shapes.GetShape(data.MatchShapeId);
        TapShape = shapes.GetShape(data.TapShapeId);
        PreMatchShape = shapes.GetShape(data.PreMatchShapeId);
    }

    private void ShowHelpOnce(PieceTypeData data)
    {
        var key = data.HelpTextKey;
        if (key.Length > 0 && ResourceManager.TextDatabase.HasCommonText(key) && World.Preferences.GetInt(key) != 1)
            Stage.SpecialPieceTutorial.ShowPopupTutorial(data);
    }
}
