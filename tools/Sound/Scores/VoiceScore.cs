namespace Rokkaku.Sound.Scores;

/// <summary>A voice and what it says: "start", "win", and "pet" (characters) or "hurt" (villains); totems only have a "cry".</summary>
public sealed record VoiceScore(
    double Volume, double Hz, double Size, double Pace, Dictionary<string, string> Say, double Breath = 0.03, double Wobble = 0.2)
{
    public double[] Speak(string take) => new Speaker(Hz, Size, Pace, Breath, Wobble).Say(Say[take]);
}
