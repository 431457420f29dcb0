namespace Rokkaku.Rules.MasterData;

/// <summary>What a character says to gifts that get a certain reaction, <see cref="APRItemJudge"/>.</summary>
public class ApproachTalk
{
    public ulong UnitId;
    public int TalkId;
    public int APRItemJudge;
    public int ApproachExpForVoice;
    public int VoiceId;
}
