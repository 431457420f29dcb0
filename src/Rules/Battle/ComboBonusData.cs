namespace Rokkaku.Rules.Battle;

/// <summary>One step of a combo chain: its factor and how long it waits for the next combo, both in hundredths.</summary>
public class ComboBonusData
{
    public int ComboScoreBonus;
    public int ComboEndTime;
}
