namespace Rokkaku.Rules.Battle;

/// <summary>One skill of an enemy, with its parameters. Those of a character's skill are in a <see cref="SkillData"/> for each level.</summary>
public class EnemySkillData
{
    public string SkillName = "";
    public int VisualUser;
    public int EnemySkillSetId;
    public int ParamA;
    public int ParamB;
    public int ParamC;
    public int ParamD;
    public int ParamE;
    public int ShapeIdA;
    public int ShapeIdB;
    public int ShapeIdC;
    public int ShapeIdD;
    public int ShapeIdE;
    public int ShapeIdA2;
}
