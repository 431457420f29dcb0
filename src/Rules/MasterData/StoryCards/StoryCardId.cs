/*
 * Names a single story card id: Default, which is 1.
 */
namespace Rokkaku.Rules.MasterData.StoryCards;

public enum StoryCardId
{
    Default = 1,
}
