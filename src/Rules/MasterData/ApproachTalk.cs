namespace Rokkaku.Rules.MasterData;

/// <summary>What a character says to a gift of one kind.</summary>
public class ApproachTalk
{
    public ulong UnitId;
    public int TalkId;
    public int APRItemJudge;
    public int ApproachExpForVoice;
    public int VoiceId;
}
