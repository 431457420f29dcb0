using Rokkaku.Rules.State;

namespace Rokkaku.Game.Server;

/// <summary>What the player has been shown, and the hints for beginners.</summary>
public sealed partial class AppClient
{
    public static SpotTutorial SpotTutorial => AppSettings.SpotTutorial;

    /// <summary>A step was done since the guide last asked.</summary>
    public static bool IsBeginnersGuideDirty => AppSettings.Guide.IsDirty;

    public static bool CheckBeginnersGuide(SpotTutorial.Id id) => AppSettings.Guide.Check(id);

    public static void SetBeginnersGuide(SpotTutorial.Id id) => AppSettings.Guide.Set(id);

    public static void ClearBeginnersGuide(SpotTutorial.Id id) => AppSettings.Guide.Clear(id);

    /// <summary>The step to show next; 0 at the end.</summary>
    public static int GetBeginnersGuideId() => AppSettings.Guide.GetId();
}
