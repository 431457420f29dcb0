using System.Numerics;
using Rokkaku.Art;
using Rokkaku.Art.Puppets;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Ui;

namespace Rokkaku;

/// <summary>
/// Shows the game's characters while the player waits for the game to start. One after the other looks over the edge of the paper with the
/// progress bar, and a tap brings the next one.
/// </summary>
internal sealed class StartupScreenCharacters : Component
{
    private const float VisitTime = 2.6f, RiseTime = 0.4f, Scale = 0.62f;
    private const float RisenHeight = -114, HiddenHeight = -330, SideOffset = 148;

    private readonly string[] characterNames = [.. CharacterData.Characters.Keys];
    private Image? characterImage;
    private Task<Sprite>? nextPictureTask;
    private int appearedCharacterCount;
    private double appearedAt;

    protected override void OnCreated()
    {
        Node.Add<Mask>();
        var node = new Node("Face", Node);
        node.GetOrAddRect();
        characterImage = node.Add<Image>();
        characterImage.IsOn = false;
        RenderNextCharacter();
    }

    protected override void Update()
    {
        var isTapped = World.Input is { TouchCount: > 0 } input && input.GetTouch(0).Phase == TouchPhase.Began;
        if (isTapped) appearedAt = Math.Min(appearedAt, World.Time - VisitTime + RiseTime);
        var stood = (float)(World.Time - appearedAt);
        if (stood > VisitTime && nextPictureTask is { IsCompletedSuccessfully: true }) ShowCharacter(nextPictureTask.Result);
        var height = Ease.Back.Apply(Math.Clamp(Math.Min(stood, VisitTime - stood) / RiseTime, 0, 1));
        characterImage!.Node.Rect!.AnchoredPosition = new Vector2(
            appearedCharacterCount % 2 == 0 ? SideOffset : -SideOffset,
            HiddenHeight + (RisenHeight - HiddenHeight) * height);
    }

    private void ShowCharacter(Sprite visitor)
    {
        (characterImage!.Sprite, characterImage.IsOn, appearedAt) = (visitor, true, World.Time);
        characterImage.Node.Rect!.SizeDelta = visitor.SizeInUnits * Scale;
        appearedCharacterCount++;
        RenderNextCharacter();
    }

    // Draws the next character on a thread of its own: the main thread has to keep animating, and the packing may use all threads of the pool.
    private void RenderNextCharacter()
    {
        var name = "peeping_" + characterNames[appearedCharacterCount % characterNames.Length];
        nextPictureTask = Task.Factory.StartNew(() =>
        {
            var picture = SvgRenderer.Bitmap(Catalogue.Find(name)!.Svg);
            return new Sprite(name, picture.Width, picture.Height, () => picture);
        }, CancellationToken.None, TaskCreationOptions.LongRunning, TaskScheduler.Default);
    }
}
