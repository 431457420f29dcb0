namespace Rokkaku.Rules.MasterData.StoryCards;

public partial class MissionInfo
{
    /// <summary>A player's progress on a mission.</summary>
    public class Progress
    {
        /// <summary>
        /// Whether the enemy of this mission counts as beaten. In a score attack this takes no victory; on a bingo card it is the same as
        /// <see cref="mission_clear"/>.
        /// </summary>
        public bool enemy_clear;

        /// <summary>Whether the player has reached the goal of the mission.</summary>
        public bool mission_clear;

        /// <summary>The mission's counter, for example of popped pieces, is at index 0. The other values are unused.</summary>
        public long[] param = new long[5];

        /// <summary>The counter's value before the last battle was counted. It is 0 if a single battle has to complete the mission.</summary>
        public long prev;

        public Progress Copy() => new()
        {
            enemy_clear = enemy_clear,
            mission_clear = mission_clear,
            param = [.. param],
        };
    }
}
