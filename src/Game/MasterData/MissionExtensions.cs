/*
 * Looks up the mission's progress through CardProgress at each access, and sets its first param
 * against Param1 for the rate and both texts.
 */
using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.MasterData;

/// <summary>Extends missions by the progress that the current player has made.</summary>
public static class MissionExtensions
{
    private static PlayerCardProgress CardProgress => ResourceManager.PlayerProgress.Cards;

    extension(MissionInfo mission)
    {
        public MissionInfo.Progress progress => CardProgress.Of(mission);

        // A Param1 of 0 gives 0 and avoids the division; otherwise 3 of 4 gives 0.75, and nothing
        // caps the result at 1.
        public float ProgressRate => mission.Param1 == 0 ? 0 : (float)CardProgress.Of(mission).param[0] / mission.Param1;

        public string ProgressText => mission.FormatProgress("MissionProgress");

        public string BingoProgressText => mission.FormatProgress("BingoCardProgress");

        public MissionInfo MakeCopy() => CardProgress.MakeCopy(mission);

        private string FormatProgress(string key) => AppText.Common(key, CardProgress.Of(mission).param[0], mission.Param1);
    }
}
