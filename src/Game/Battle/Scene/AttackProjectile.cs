using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Platform;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>What a popped piece sends to the leader's totem.</summary>
public sealed class AttackProjectile : EngineBehaviour
{
    private const float MaxSize = 4;

    public float TravelTime = 0.45f;

    /// <summary>Light and trail, in the colour of whoever sends it.</summary>
    public Drawable?[] Aura = [];

    private Vector3 start, target;
    private ModelControl? model;
    private float time, size = 1;
    private bool isHeard;

    public bool IsVisible => Node.IsActiveSelf;

    public PuzzleChara? Chara { get; private set; }

    /// <param name="chara">Whose pieces they were.</param>
    /// <param name="piece">Knows the colours.</param>
    /// <param name="target">Grows with it.</param>
    public void SetChara(PuzzleChara chara, PieceBase piece, ModelControl? target)
    {
        (Chara, model) = (chara, target);
        var colour = piece.Look.PieceVisual?.Effects.AuraOf(chara) ?? Colour.White;
        foreach (var part in Aura) part?.Tint = colour;
    }

    public void SetSize(float size)
    {
        this.size = size;
        Node.LocalScale = new Vector3(Math.Min(size, MaxSize));
    }

    public void StartEffect(Vector3 start, Vector3 target, PuzzleBoss boss, bool playSound)
    {
        (this.start, this.target, time, isHeard) = (start, target, 0, playSound);
        Node.SetActive(true);
        Node.Position = start;
    }

    protected override void Update()
    {
        time += Engine.GameDeltaTime;
        Node.Position = Curves.Slerp(start, target, time / TravelTime);
        if (time >= TravelTime) Land();
    }

    // Aura and totem grow with what they get, large shots more than their share.
    private void Land()
    {
        Node.SetActive(false);
        if (isHeard) PlaySound(SoundId.SE_1010_TotemCharge);
        model?.SetAuraSize(model.AuraSize + (size * size * 0.1f) + ((size - 1) * 0.5f));
        model?.SetTotemScale(model.TotemScale + (size * size * 0.01f) + ((size - 1) * 0.05f));
    }
}
