namespace Rokkaku.Tools.Tests.Art;

/// <summary>A figure that the game puts together from its parts must look like the drawing from which these were cut.</summary>
public class CutFigureTests
{
    private const int Side = 480;
    private const int Ground = 400;

    [Theory]
    [InlineData("nami", "walk")]        // a thing in the hand, a skirt over the legs
    [InlineData("sheet", "lose")]       // sits, and the near arm lies behind the head
    [InlineData("raita", "happy")]      // jumps, with another face
    [InlineData("don_totem", "hit")]    // turns on its feet
    [InlineData("gachin", "attack")]    // looks the other way, and has faces of his own
    public void ThePartsFit(string name, string movement)
    {
        using var cut = FigureCutter.Cut(FigureCatalogue.Draw(name));
        var sheet = FigureDescription.Read(new MemoryStream(System.Text.Encoding.UTF8.GetBytes(cut.Description.ToJson())));
        var pose = CharacterData.Movements.GetPose(movement, null, sheet.Stance);
        using var glued = Glue(sheet, cut.Picture, pose);
        using var drawn = SvgRenderer.Bitmap(SvgMarkup.Document(
            FigureCatalogue.Make(name, pose.Mood).Draw(pose), Side, Side, (-Side / 2, -Ground, Side / 2, Side - Ground)));
        Assert.InRange(Difference(glued, drawn), 0, .02);
    }

    private static SKBitmap Glue(FigureDescription sheet, SKBitmap parts, FigurePose pose)
    {
        var rig = new FigureRig(sheet, CharacterData.Movements.StandingPose);
        var joints = rig.ApplyPose(pose).ToArray();
        var picture = new SKBitmap(Side, Side, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(picture);
        canvas.Clear(SKColors.Transparent);
        foreach (var part in sheet.Parts.Where(part => part.Mood is null || part.Mood == sheet.ResolveMood(pose.Mood)))
        {
            var place = joints[rig.IndexOf(part.Joint)];
            canvas.SetMatrix(new SKMatrix(place.M11, place.M21, place.M31 + Side / 2, place.M12, place.M22, place.M32 + Ground, 0, 0, 1));
            canvas.Scale(1 / sheet.Scale);
            canvas.DrawBitmap(parts, SKRect.Create(part.X, part.Y, part.Width, part.Height),
                SKRect.Create(-part.PivotX, -part.PivotY, part.Width, part.Height),
                new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
        return picture;
    }

    /// <summary>Returns the difference between two pictures, from 0 to 1. Large differences of single bytes count more.</summary>
    private static double Difference(SKBitmap a, SKBitmap b)
    {
        ReadOnlySpan<byte> left = a.GetPixelSpan(), right = b.GetPixelSpan();
        double sum = 0;
        for (int i = 0; i < left.Length; i++) sum += Math.Pow((left[i] - right[i]) / 255.0, 2);
        return Math.Sqrt(sum / left.Length);
    }
}
