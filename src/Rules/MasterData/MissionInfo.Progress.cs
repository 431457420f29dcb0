namespace Rokkaku.Rules.MasterData;

public partial class MissionInfo
{
    /// <summary>How far a player has come with a mission.</summary>
    public class Progress
    {
        /// <summary>The battle of the step was won.</summary>
        public bool enemy_clear;

        /// <summary>The goal was reached.</summary>
        public bool mission_clear;

        /// <summary>The counter comes first.</summary>
        public long[] param = new long[5];

        /// <summary>The counter before the last battle.</summary>
        public long prev;

        public Progress Copy() => new()
        {
            enemy_clear = enemy_clear,
            mission_clear = mission_clear,
            param = [.. param],
        };
    }
}
