namespace Rokkaku.Rules.MasterData.StoryCards;

/// <summary>Whether the counter of a mission adds up over several battles (Total) or starts from 0 in each (OneShot).</summary>
public enum MissionRangeId
{
    Total = 0,
    OneShot = 1,
}
