namespace Rokkaku.Rules.MasterData;

/// <summary>What a character says about a gift, depending on how much the character likes it.</summary>
public class ApproachTalk
{
    public ulong UnitId;
    public int TalkId;
    public int APRItemJudge;
    public int ApproachExpForVoice;
    public int VoiceId;
}
