namespace Rokkaku.Rules.MasterData.Talks;

/// <summary>A line that a unit can say about gifts. <see cref="APRItemJudge"/> is the number of the matching <c>GiftReaction</c>, plus 1.</summary>
public class ApproachTalk
{
    public ulong UnitId;
    public int TalkId;
    public int APRItemJudge;
    public int ApproachExpForVoice;
    public int VoiceId;
}
