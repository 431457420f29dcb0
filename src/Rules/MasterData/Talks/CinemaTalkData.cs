/*
 * Groups the spoken lines that TalkDatabase finds under one TalkId.
 */
namespace Rokkaku.Rules.MasterData.Talks;

public class CinemaTalkData
{
    public int TalkId;
    public CharacterTalk[] Talk = [];
}
