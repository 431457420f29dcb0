using Rokkaku.Platform.Figures;

namespace Rokkaku.Game.Gifts;

/// <summary>Lets gifts fly into a character's arms. They stay in the arms even if the character moves.</summary>
public sealed class GiftCatchAnimation : EngineBehaviour
{
    private const string HoldMovementName = "hold", WaitMovementName = "wait";
    private const float GiftFlightSeconds = 0.3f, GiftShrinkSeconds = 0.2f, ArcHeight = 90, GiftSize = 74;

    /// <summary>The scale of the gifts in a character's arms, and the distance between them.</summary>
    private const float HeldScale = 0.8f, GiftSpacing = 38;

    /// <summary>The height of the arms, as a share of the way from the ground to the face.</summary>
    private const float ArmHeightShare = 0.47f;

    private readonly List<(Node Node, Vector3 From)> gifts = [];
    private FigureView? recipientFigure;
    private float flightProgress, faceHeight;
    private bool isShrinking;

    /// <summary>Whether all gifts have arrived and don't shrink yet.</summary>
    public bool HasCaught => flightProgress >= 1;

    /// <summary>Whether there are no gifts, neither in flight nor in the arms.</summary>
    public bool IsEmpty => gifts.Count == 0;

    /// <param name="who">The character who gets the gifts.</param>
    /// <param name="pictures">The pictures of the gifts, at the places from which they fly.</param>
    public void Catch(FigureView? who, IEnumerable<Image> pictures)
    {
        Clear();
        (recipientFigure, flightProgress, isShrinking) = (who, 0, false);
        recipientFigure?.Play(HoldMovementName);
        faceHeight = recipientFigure?.FaceNode?.LocalPosition.Y ?? 0;
        foreach (var picture in pictures)
        {
            // Each gift lies behind the one before it. So the sign of the character's reaction, which is shown on a gift, covers the next gift.
            var gift = new Node("Gift", Node) { Layer = Node.Layer, SiblingIndex = 0 };
            gift.GetOrAddRect().Size = new Vector2(GiftSize);
            var image = gift.Add<Image>();
            (image.Sprite, image.KeepsAspect, image.IsTouchable) = (picture.Sprite, true, false);
            gifts.Add((gift, picture.Node.WorldPosition));
        }
        LateUpdate();
    }

    public Node GetGiftNode(int place) => gifts[place].Node;

    /// <summary>Lets the gifts shrink until they are gone.</summary>
    public void ShrinkGifts() => isShrinking = true;

    protected override void LateUpdate()
    {
        if (gifts.Count == 0) return;
        flightProgress = isShrinking
            ? flightProgress - (World.DeltaTime / GiftShrinkSeconds)
            : Math.Min(1, flightProgress + (World.DeltaTime / GiftFlightSeconds));
        if (isShrinking && flightProgress <= 0) Clear();
        if (recipientFigure.OrNull() is not { FaceNode: { } head } holder) return;
        // After any other movement, such as a jump for joy, the character holds the gifts again.
        if (!isShrinking && holder.MovementName == WaitMovementName) holder.Play(HoldMovementName);
        if (isShrinking && holder.MovementName == HoldMovementName) holder.Play(WaitMovementName);
        var arms = Node.ToLocal(holder.Node.ToWorld(new Vector3(0, head.LocalPosition.Y - (faceHeight * (1 - ArmHeightShare)), 0)));
        // In a cottage the characters are larger than in the house.
        var size = holder.Node.WorldScale.Y / Node.WorldScale.Y;
        for (var i = 0; i < gifts.Count; i++)
            UpdateGiftPosition(
                gifts[i].Node, gifts[i].From, arms + new Vector3((i - ((gifts.Count - 1) / 2f)) * GiftSpacing * size, 0, 0), HeldScale * size);
    }

    private void UpdateGiftPosition(Node gift, Vector3 from, Vector3 end, float size)
    {
        gift.LocalPosition = isShrinking
            ? end
            : Vector3.Lerp(Node.ToLocal(from), end, flightProgress) + new Vector3(0, ArcHeight * MathF.Sin(flightProgress * MathF.PI), 0);
        gift.LocalScale = new Vector3(isShrinking ? size * flightProgress : float.Lerp(1, size, flightProgress));
    }

    private void Clear()
    {
        foreach (var (gift, _) in gifts) gift.Destroy();
        gifts.Clear();
    }
}
