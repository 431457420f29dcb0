namespace Rokkaku.Rules.MasterData;

/// <summary>Whether the counter of a mission goes on over battles or starts again with each.</summary>
public enum MissionRangeId
{
    Total = 0,
    OneShot = 1,
}
