namespace Rokkaku.Rules.MasterData.StoryCards;

/// <summary>A square of a bingo card.</summary>
public class BingMassIds
{
    public int BingMassId;
    public int MissionId;
    public int BingNos;
}
