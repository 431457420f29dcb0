namespace Rokkaku.Rules.Battle;

/// <summary>The numbers of one skill level. The fields with <c>Param</c> in their names hold hundredths.</summary>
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
