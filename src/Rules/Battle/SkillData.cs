namespace Rokkaku.Rules.Battle;

/// <summary>The numbers of one skill level. All parameters are hundredths, except for <see cref="ActivateCount"/>.</summary>
public class SkillData
{
    public int ShapeIdA;
    public int ShapeIdB;
    public int ShapeIdC;
    public int ShapeIdD;
    public int ShapeIdE;
    public int ShapeIdA2;
    public int ParamA;
    public int ParamB;
    public int ParamC;
    public int ParamD;
    public int ParamE;
    public int ActivateCount;
    public int ConditionParamA;
    public int ConditionParamB;
}
