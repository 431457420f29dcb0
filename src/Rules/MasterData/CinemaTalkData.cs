/*
 * Pairs a talk's id with its entries, an empty array by default.
 */
namespace Rokkaku.Rules.MasterData;

public class CinemaTalkData
{
    public int TalkId;
    public CharacterTalk[] Talk = [];
}
