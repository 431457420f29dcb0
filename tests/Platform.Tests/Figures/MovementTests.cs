using System.Text;
using Rokkaku.Platform.Figures;

namespace Rokkaku.Platform.Tests.Figures;

public class MovementTests
{
    private const string Book = """
        {
          "stand": {"armU_n": 16, "head": 0, "s": 1},
          "clips": {
            "hop": {"name": "", "loop": true, "peak": 0.5, "keys": [
              {"t": 0, "face": "joy", "armU_n": 50}, {"t": 0.5, "armU_n": 130, "head": 8, "s": 0.9}, {"t": 1, "armU_n": 50}]},
            "breathe": {"name": "", "loop": false, "add": true, "peak": 1, "keys": [
              {"t": 0}, {"t": 1, "armU_n": 4, "s": 0.5}, {"t": 2, "face": "sad"}]}
          }
        }
        """;

    private static readonly Dictionary<string, float> Stance = new() { ["armU_n"] = 40 };

    private readonly FigureMovements movements = FigureMovements.Read(new MemoryStream(Encoding.UTF8.GetBytes(Book)));

    [Theory]
    [InlineData("hop", 0.5f, "armU_n", 130)]
    [InlineData("hop", 0.25f, "armU_n", 90)]            // half way, eased in and out
    [InlineData("hop", 0.125f, "armU_n", 62.5f)]
    [InlineData("hop", 1.5f, "armU_n", 130)]            // the clip repeats
    [InlineData("hop", 1, "head", 0)]                   // a missing joint has the angle of the common stance
    [InlineData("breathe", 1, "armU_n", 44)]            // added to the figure's own stance
    [InlineData("breathe", 1, "s", 0.5f)]               // but the scale isn't applied twice
    [InlineData("breathe", 9, "armU_n", 40)]            // holds its last pose
    public void PosesBetweenKeys(string clip, float time, string joint, float angle) =>
        Assert.Equal(angle, movements.GetPose(clip, time, Stance)[joint], 0.001f);

    [Theory]
    [InlineData("hop", 0.9f, "joy")]
    [InlineData("breathe", 1.9f, "")]
    [InlineData("breathe", 2, "sad")]
    public void AFaceStaysUntilTheNext(string clip, float time, string face) =>
        Assert.Equal(face, movements.GetPose(clip, time).Mood);
}
