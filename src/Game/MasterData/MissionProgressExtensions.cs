/*
 * Passes each request on to AllCardProgress, which finds the progress that belongs to the mission;
 * the rate and both texts use only its first param.
 */
using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.MasterData;

/// <summary>Extends missions by the progress that the current player has made.</summary>
public static class MissionProgressExtensions
{
    private static PlayerCardProgress AllCardProgress => ResourceManager.UnitAndCardProgress.Cards;

    extension(MissionInfo mission)
    {
        public MissionInfo.Progress progress => AllCardProgress.GetProgress(mission);

        // Checks Param1 first, since a float division by 0 would give infinity or NaN.
        public float ProgressRate => mission.Param1 == 0 ? 0 : (float)AllCardProgress.GetProgress(mission).param[0] / mission.Param1;

        public string ProgressText => mission.FormatProgress("MissionProgress");

        public string BingoProgressText => mission.FormatProgress("BingoCardProgress");

        public MissionInfo MakeCopy() => AllCardProgress.MakeCopy(mission);

        // The text under the key receives the progress first and Param1 second.
        private string FormatProgress(string key) => AppText.Common(key, AllCardProgress.GetProgress(mission).param[0], mission.Param1);
    }
}
