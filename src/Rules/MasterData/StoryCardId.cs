/*
 * Gives the story card id 1 a name, Default.
 */
namespace Rokkaku.Rules.MasterData;

public enum StoryCardId
{
    Default = 1,
}
