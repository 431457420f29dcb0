namespace Rokkaku.Rules.Battle;

/// <summary>One step of a chain of combos: its damage factor, and the seconds in which the next combo has to follow. Both are hundredths.</summary>
public class ComboBonusData
{
    public int ComboScoreBonus;
    public int ComboEndTime;
}
