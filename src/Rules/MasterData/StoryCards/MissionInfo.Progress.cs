namespace Rokkaku.Rules.MasterData.StoryCards;

public partial class MissionInfo
{
    /// <summary>A player's progress on a mission.</summary>
    public class Progress
    {
        /// <summary>
        /// Whether the enemy of this mission counts as beaten. Always false on a chain, and on a bingo card the same as <see cref="mission_clear"/>.
        /// In a score attack, any finished battle is enough, but the client only learns of it when it loads all of the player's rows again.
        /// </summary>
        public bool enemy_clear;

        /// <summary>Whether the player has reached the goal of the mission. Always false in score attacks and on chains.</summary>
        public bool mission_clear;

        /// <summary>The mission's counter, for example of popped pieces, is at index 0. The other values are unused.</summary>
        public long[] param = new long[5];

        /// <summary>The counter before <c>MissionCounting</c> last counted a battle, or 0 if a single battle has to complete the mission.</summary>
        public long prev;

        public Progress Copy() => new()
        {
            enemy_clear = enemy_clear,
            mission_clear = mission_clear,
            param = [.. param],
        };
    }
}
