/*
 * Ties a level to three talk categories; PickFirstTalkLine takes its opening categories from
 * Category1.
 */
namespace Rokkaku.Rules.MasterData.Talks;

public class CharacterTalkPattern
{
    public int Level;
    public int Category1;
    public int Category2;
    public int Category3;
}
