using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>The numbers, areas and piece types of a skill. What most of them mean depends on the kind of skill.</summary>
internal class SkillParameters(SkillSet? set, SkillData? level, EnemySkillData? enemy)
{
    public SkillParameters(SkillWithOwner info) : this(info.SkillSet, info.SkillData, info.EnemySkillInfo) { }

    public float ParamA { get; } = (level?.ParamA ?? enemy?.ParamA ?? 0) / 100f;

    public float ParamB { get; } = (level?.ParamB ?? enemy?.ParamB ?? 0) / 100f;

    public float ParamC { get; } = (level?.ParamC ?? enemy?.ParamC ?? 0) / 100f;

    public float ParamD { get; } = (level?.ParamD ?? enemy?.ParamD ?? 0) / 100f;

    public float ParamE { get; } = (level?.ParamE ?? enemy?.ParamE ?? 0) / 100f;

    public Shape? ShapeDataA { get; } = FindShape(level?.ShapeIdA ?? enemy?.ShapeIdA);

    public Shape? ShapeDataA2 { get; } = FindShape(level?.ShapeIdA2 ?? enemy?.ShapeIdA2);

    public Shape? ShapeDataB { get; } = FindShape(level?.ShapeIdB ?? enemy?.ShapeIdB);

    public Shape? ShapeDataC { get; } = FindShape(level?.ShapeIdC ?? enemy?.ShapeIdC);

    public Shape? ShapeDataD { get; } = FindShape(level?.ShapeIdD ?? enemy?.ShapeIdD);

    public Shape? ShapeDataE { get; } = FindShape(level?.ShapeIdE ?? enemy?.ShapeIdE);

    /// <summary>If set, most kinds of skills also aim at pieces of this type.</summary>
    public PieceTypeData? TargetPieceType { get; } = FindPieceType(set?.SkillTargetPieceType ?? 0);

    public PieceTypeData? ChangePieceType { get; } = FindPieceType(set?.PieceType ?? 0);

    public PieceTypeData? EffectPieceType { get; } = FindPieceType(set?.EffectPieceType ?? 0);

    /// <summary>For skills that change areas: whether empty spaces there can be filled first, so that they change, too.</summary>
    public bool FillVoids { get; } = set is { IgnoreBlank: false };

    protected static PieceTypeData? FindPieceType(int id) => ResourceManager.CharacterDatabase.Enemies.GetPiece(id);

    private static Shape? FindShape(int? id) => ResourceManager.ShapeDatabase.GetShape(id ?? 0);
}
