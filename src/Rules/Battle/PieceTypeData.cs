namespace Rokkaku.Rules.Battle;

/// <summary>A type of piece, normal or special: its look, its abilities and how it behaves on the board.</summary>
public class PieceTypeData
{
    public int PieceTypeId;
    public EPieceCategory PieceCategory;
    public EPieceCategory PieceCategory2;
    public string VisualTemplate = "";
    public string HelpTextKey = "";
    public EPieceEffectType ConstantEffectId;
    public int ConstantParamA;
    public int ConstantParamB;
    public int ConstantShapeId;
    public EPieceEffectType MatchEffectId;
    public int MatchParamA;
    public int MatchParamB;
    public int MatchShapeId;
    public EPieceEffectType TapEffectId;
    public int TapParamA;
    public int TapParamB;
    public int TapShapeId;
    public EPieceEffectType PreMatchEffectId;
    public int PreMatchParamA;
    public int PreMatchParamB;
    public int PreMatchShapeId;
    public int MatchablePieceId;
    public bool HasColor;
    public bool CanDrag;
    public bool HasGravity;
    public bool BlocksGravity;
    public bool MatchesWithSelf;
    public bool CanMatchNormal;
    public bool CanOverride;
    public bool DeletableByBomb;
    public bool ScoreOnNormalErase;
    public bool ScoreOnSkillErase;
    public bool LeaveAtRush;

    public bool IsNormalPiece => PieceCategory is EPieceCategory.None or EPieceCategory.Normal;

    public string HelpImageName => HelpTextKey;

    /// <summary>The key of the preference in which older releases stored that the player has seen the help of this piece.</summary>
    public string HelpSaveKey => $"PieceHelp_{PieceTypeId}";
}
