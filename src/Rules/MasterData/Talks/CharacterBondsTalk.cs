namespace Rokkaku.Rules.MasterData.Talks;

public class CharacterBondsTalk : UnitBase
{
    public CharacterTalk[] Talk = [];

    /// <summary>Picks a random line of the given categories, or any line if <c>Random</c> is one of them; null if there is none.</summary>
    public CharacterTalk? PickLine(Random random, params int[] categories)
    {
        var fitting = categories.Contains(TalkPatternCategory.Random) ? Talk : Array.FindAll(Talk, line => categories.Contains(line.Category));
        return fitting.Length == 0 ? null : fitting[random.Next(fitting.Length)];
    }
}
