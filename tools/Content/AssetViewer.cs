using System.Numerics;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Platform;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Cameras;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Figures;
using Rokkaku.Platform.Templates;
using Rokkaku.Platform.Text;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Content;

/// <summary>Places an asset in the window, so that a developer can look at it.</summary>
internal static class AssetViewer
{
    /// <summary>
    /// Returns false if the asset is null or of a type that can't be shown.
    /// </summary>
    public static bool Place(World world, string name)
    {
        var canvas = new Node("Canvas");
        canvas.Add<Canvas>();
        canvas.Add<CanvasResizer>();
        // Anchors at opposite corners and no extra size stretch the cloth over the whole canvas,
        // replacing the 200 by 200 of AddSheet.
        var cloth = AddSheet(canvas, "#54807F").GetOrAddRect();
        (cloth.AnchorMin, cloth.AnchorMax, cloth.SizeDelta) = (Vector2.Zero, Vector2.One, Vector2.Zero);
        switch (world.Assets.Load<IAsset>(name))
        {
            case Template template: PlaceTemplate(template, canvas); return true;
            case FigureAsset figure: PlaceFigure(figure, canvas); return true;
            case Clip clip: PlaceClip(clip, canvas); return true;
            case Sprite sprite: PlaceSprite(sprite, canvas); return true;
            default: return false;
        }
    }

    private static void PlaceTemplate(Template template, Node canvas)
    {
        var shown = template.Instantiate(canvas);
        // A template that brings its own canvas becomes a root instead of lying inside this one.
        if (shown.Get<Canvas>() is not null) shown.SetParent(null);
        shown.Get<ModalWindow>()?.Open();
        if (shown.GetInChildren<Camera>() is null) return;
        // A template with a camera belongs to the 3D world. Its own camera replaces the main camera.
        shown.SetParent(null);
        // The template was created as a child of this canvas, so it has to be detached before the
        // canvas is destroyed.
        canvas.DestroyNow();
        Engine.SetEnbaleMainCamera(false);
        shown.World.AmbientLight = new Colour(0.5f, 0.5f, 0.5f);
    }

    /// <summary>Shows a figure once for each of its movements.</summary>
    private static void PlaceFigure(FigureAsset figure, Node canvas)
    {
        const int columns = 4;
        // The table of movements has to be there: without it this line throws.
        string[] movements = [.. canvas.World.Assets.Load<FigureMovements>(FigureMovements.AssetName)!.Clips.Keys];
        for (var i = 0; i < movements.Length; i++)
        {
            // Fills rows of four from the left. Movement 5 is in column 1 of row 1, so it stands
            // at 155 - 232 = -77 and 200 - 300 = -100.
            var node = new Node(movements[i], canvas)
            {
                LocalPosition = new Vector3(i % columns * 155 - 232, 200 - i / columns * 300, 0),
                LocalScale = new Vector3(0.75f),
            };
            node.Add(new FigureView { Figure = figure, StartMovementName = movements[i] });
            var sign = new Node("Name", node) { LocalPosition = new Vector3(0, -30, 0) };
            sign.GetOrAddRect().Size = new Vector2(180, 30);
            sign.Add(new Label { Text = movements[i], Align = TextAlign.Centre });
        }
    }

    /// <summary>Plays a clip on plain sheets, which stand for the objects that it moves.</summary>
    private static void PlaceClip(Clip clip, Node canvas)
    {
        var stage = AddSheet(canvas, "#F7ECD8");
        // Builds the tree that the tracks expect. "a/b" makes a on the stage and b on a, and a
        // later "a/c" finds the same a again. An empty target means the stage itself, so it needs
        // no part.
        foreach (var path in clip.Tracks.Select(t => t.Target).Where(t => t != "").Distinct())
            path.Split('/').Aggregate(stage, (parent, name) => parent.FindByPath(name) ?? AddPart(parent, name));
        stage.Add<CanvasGroup>();
        stage.Add(new ClipPlayer { StartClip = clip });
    }

    private static Node AddPart(Node parent, string name)
    {
        // The count is read before the sheet is added here, but after it below. The first part is
        // therefore yellow at 60 - 90 = -30, and the second red at 30.
        var part = AddSheet(parent, parent.Children.Count % 2 == 0 ? "#E9B44C" : "#C9653F");
        part.Name = name;
        part.LocalPosition = new Vector3(parent.Children.Count * 60 - 90, 60, 0);
        part.Add<CanvasGroup>();
        return part;
    }

    private static void PlaceSprite(Sprite sprite, Node canvas)
    {
        // The sprite has to be set before SetNativeSize, which takes the size from it.
        var image = AddSheet(canvas, "#FFFFFF").Get<Image>()!;
        image.Sprite = sprite;
        image.SetNativeSize();
    }

    private static Node AddSheet(Node canvas, string colour)
    {
        var node = new Node("Sheet", canvas);
        node.GetOrAddRect().Size = new Vector2(200, 200);
        node.Add<Image>().Tint = Colour.TryParse(colour, out var tint) ? tint : Colour.White;
        return node;
    }
}
