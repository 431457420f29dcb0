using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Game.Battle.Villain;
using Rokkaku.Platform;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>A shot that flies from a popped piece to the leader's totem.</summary>
public sealed class AttackProjectile : EngineBehaviour
{
    private const float MaxSize = 4;

    public float TravelTime = 0.45f;

    /// <summary>The light and the trail, in the colour of the character whose piece has popped.</summary>
    public Drawable?[] Aura = [];

    private Vector3 start, target;
    private ModelControl? targetModel;
    private float elapsedTime, size = 1;
    private bool isHeard;

    public bool IsVisible => Node.IsActiveSelf;

    public PuzzleChara? Chara { get; private set; }

    /// <param name="chara">The character whose piece has popped.</param>
    /// <param name="piece">Any piece of the board. It is only asked for the character's colour, and all pieces give the same answer.</param>
    /// <param name="target">The leader's card.</param>
    public void SetChara(PuzzleChara chara, PieceBase piece, ModelControl? target)
    {
        (Chara, targetModel) = (chara, target);
        var colour = piece.View.PieceVisual?.Effects.GetEffectColour(chara) ?? Colour.White;
        foreach (var part in Aura) part?.Tint = colour;
    }

    public void SetSize(float size)
    {
        this.size = size;
        Node.LocalScale = new Vector3(Math.Min(size, MaxSize));
    }

    public void StartEffect(Vector3 start, Vector3 target, PuzzleBoss boss, bool playSound)
    {
        (this.start, this.target, elapsedTime, isHeard) = (start, target, 0, playSound);
        Node.SetActive(true);
        Node.WorldPosition = start;
    }

    protected override void Update()
    {
        elapsedTime += Engine.GameDeltaTime;
        Node.WorldPosition = VectorMath.Slerp(start, target, elapsedTime / TravelTime);
        if (elapsedTime >= TravelTime) GrowTotem();
    }

    // Hides the shot and enlarges the totem, up to a limit. A large shot adds much more than a small one.
    private void GrowTotem()
    {
        Node.SetActive(false);
        if (isHeard) PlaySound(SoundId.SE_1010_TotemCharge);
        targetModel?.SetAuraSize(targetModel.AuraSize + (size * size * 0.1f) + ((size - 1) * 0.5f));
        targetModel?.SetTotemScale(targetModel.TotemScale + (size * size * 0.01f) + ((size - 1) * 0.05f));
    }
}
