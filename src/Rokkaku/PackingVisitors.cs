using System.Numerics;
using Rokkaku.Art;
using Rokkaku.Art.Puppets;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Ui;

namespace Rokkaku;

/// <summary>
/// Shows the game's characters while the content is packed. One after the other looks over the edge of the sheet, and a tap brings the next one.
/// </summary>
internal sealed class PackingVisitors : Component
{
    private const float Stay = 2.6f, Rising = 0.4f, Scale = 0.62f;
    private const float Up = -114, Hidden = -330, Aside = 148;

    private readonly string[] names = [.. CharacterData.Characters.Keys];
    private Image? face;
    private Task<Sprite>? next;
    private int seen;
    private double came;

    protected override void Created()
    {
        Node.Add<Mask>();
        var node = new Node("Face", Node);
        node.GetOrAddRect();
        face = node.Add<Image>();
        face.IsOn = false;
        Invite();
    }

    protected override void Update()
    {
        var isTapped = World.Input is { TouchCount: > 0 } input && input.GetTouch(0).Phase == TouchPhase.Began;
        if (isTapped) came = Math.Min(came, World.Time - Stay + Rising);
        var stood = (float)(World.Time - came);
        if (stood > Stay && next is { IsCompletedSuccessfully: true }) Receive(next.Result);
        var height = Ease.Back.Apply(Math.Clamp(Math.Min(stood, Stay - stood) / Rising, 0, 1));
        face!.Node.Rect!.AnchoredPosition = new Vector2(seen % 2 == 0 ? Aside : -Aside, Hidden + (Up - Hidden) * height);
    }

    private void Receive(Sprite visitor)
    {
        (face!.Sprite, face.IsOn, came) = (visitor, true, World.Time);
        face.Node.Rect!.SizeDelta = visitor.Size * Scale;
        seen++;
        Invite();
    }

    // Draws the next character on a thread of its own: the main thread has to keep animating, and the packing uses all threads of the pool.
    private void Invite()
    {
        var name = "peeping_" + names[seen % names.Length];
        next = Task.Factory.StartNew(() =>
        {
            var picture = SvgRenderer.Bitmap(Catalogue.Find(name)!.Svg);
            return new Sprite(name, picture.Width, picture.Height, () => picture);
        }, CancellationToken.None, TaskCreationOptions.LongRunning, TaskScheduler.Default);
    }
}
