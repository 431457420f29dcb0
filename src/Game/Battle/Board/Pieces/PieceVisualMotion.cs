using System.Globalization;
using Rokkaku.Platform.Animation;

namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>Animates a piece's look: it folds, turns over, grows, and is squashed like rubber when it lands or is picked up.</summary>
public sealed class PieceVisualMotion : EngineBehaviour
{
    private const float GrowTime = 0.2f, SizeLabelTime = 1, HeldTilt = -7;
    private const float SquashSpringStrength = 900, SquashSpringDrag = 17;

    /// <summary>By how many cents the pitch of a fold's sound rises when the chain has one combo, two combos, and so on.</summary>
    private static readonly float[] ChainPitchCents = [0, 200, 700, 1200, 1400, 1900, 2400];

    private static bool usesFoldSound1;

    public Animator? Anim;

    /// <summary>The node that is squashed and stretched.</summary>
    public Node? SquashedNode;
    public Node? SizeUpEffect;
    public Label? SizeUpText;

    private Vector3 fromScale = Vector3.One, fromLocalPos;
    private float growLeft, sizeUpKillTimer, squash, squashSpeed, foldDuration, wantedPieceScale = 1, pieceScale = 1;
    private PuzzleStage stage = null!;

    public Vector3 ToScale { get; private set; } = Vector3.One;

    public Vector3 ToLocalPos { get; private set; }

    /// <summary>Whether turning over and growing make no sound.</summary>
    public bool IsTotemSoundDisable { get; private set; }

    /// <summary>Whether the piece has begun to fold onto a neighbour. Stays true until <see cref="Reset"/>.</summary>
    public bool HasBegunFolding { get; private set; }

    public bool IsAnimDone => Anim is null || Anim.GetNormalizedTime() >= 1;

    public bool IsFlipping => Anim is { } anim && anim.IsInState("PieceFlip") && anim.GetNormalizedTime() < 0.8f;

    public void SetStage(PuzzleStage battle) => stage = battle;

    public void SetTotemSoundDisable(bool set) => IsTotemSoundDisable = set;

    /// <summary>Ends the fold, and allows the sounds of turning over and growing. Called whenever the piece's character or type is set.</summary>
    public void Reset()
    {
        IsTotemSoundDisable = false;
        if (HasBegunFolding) PlayIdle();
        HasBegunFolding = false;
    }

    public void PlayIdle() => Play("PieceIdle", 1);

    /// <summary>Turns the piece over to the look that it has in a fever's group.</summary>
    /// <param name="isTotem">Whether the piece was already shown as part of such a group. If so, nothing happens while it has this look or is turning
    /// to it.</param>
    public void FlipToFeverLook(bool isTotem)
    {
        if (isTotem && Anim is not null && (Anim.IsInState("PieceFlip") || Anim.IsInState("PieceTotemLoop"))) return;
        Play("PieceFlip", 1);
        if (!IsTotemSoundDisable) PlaySound(SoundId.SE_0950_Fever);
    }

    /// <summary>Lets the piece roll over onto its neighbour in the given direction.</summary>
    public void PlayFold(Vector2 direction, float time)
    {
        var state = direction.X < 0 ? "PieceRollLeft" : direction.X > 0 ? "PieceRollRight" : direction.Y < 0 ? "PieceRollUp" : "PieceRollDown";
        if (foldDuration == 0) foldDuration = Anim?.GetClipLength("PieceRollDown") ?? 0;
        Play(state, foldDuration / (time <= 0 ? 0.01f : time));
        HasBegunFolding = true;
        usesFoldSound1 = !usesFoldSound1;
        var link = Math.Clamp(stage.ComboChain.ComboCount - 1, 0, ChainPitchCents.Length - 1);
        AudioManager.Instance.PlaySound(usesFoldSound1 ? SoundId.SE_0810_Fold1 : SoundId.SE_0820_Fold2, false, ChainPitchCents[link], 0);
    }

    /// <summary>Lets the piece tremble and swell, like a bomb that is about to explode.</summary>
    public void PlayBurningFuse() => Play("PieceFuse", 1);

    /// <summary>Lets the piece shake its head, because a lesson doesn't allow the player to move it.</summary>
    public void PlayHeadShake()
    {
        if (Anim?.IsInState("PieceRefuses") == false) Play("PieceRefuses", 1);
    }

    /// <summary>Sets the position and size of the look: at once for size 1, smoothly for large pieces. Returns false if nothing changes.</summary>
    public bool SetScaleAndPos(Vector3 position, Vector3 scale)
    {
        if (ToScale == scale && ToLocalPos == position) return false;
        (fromScale, fromLocalPos) = (Node.LocalScale, Node.LocalPosition);
        (ToScale, ToLocalPos) = (scale, position);
        if (!IsTotemSoundDisable && scale.X >= 2)
            PlaySound(scale.X >= 4 ? SoundId.SE_0980_SizeUp3 : scale.X >= 3 ? SoundId.SE_0970_SizeUp2 : SoundId.SE_0960_SizeUp1);
        SizeUpEffect?.SetActive(false);
        if (fromScale.X < scale.X && scale.X > 1) ShowSizeLabel(scale.X);
        growLeft = scale.X == 1 ? 0 : GrowTime;
        if (growLeft == 0) (Node.LocalScale, Node.LocalPosition) = (scale, position);
        return true;
    }

    /// <summary>Sets the scale of the piece, but not that of the light around it. The scale changes smoothly.</summary>
    public void SetPieceScale(float scale) => wantedPieceScale = scale;

    /// <summary>Squashes the look, which then springs back.</summary>
    public void Bounce(float strength) => squashSpeed += strength * 30;

    /// <summary>Squashes the look as after a fall. The greater the force, the flatter it gets, up to a force of 1.</summary>
    public void Land(float force)
    {
        if (force > 0.05f) Bounce(0.1f + 0.2f * Math.Min(force, 1));
    }

    public void Tick(bool isHeld)
    {
        TickSquashSpring(isHeld);
        TickSizeUp();
    }

    private void Play(string state, float speed)
    {
        if (Anim is null) return;
        Anim.Speed = speed;
        Anim.Play(state);
    }

    private void ShowSizeLabel(float size)
    {
        SizeUpEffect?.SetActive(true);
        SizeUpText?.Text = "サイズ" + size.ToString(CultureInfo.InvariantCulture);
        sizeUpKillTimer = SizeLabelTime;
        Play("PieceFlip", 1);
    }

    private void TickSizeUp()
    {
        if (growLeft > 0)
        {
            growLeft = Math.Max(0, growLeft - World.DeltaTime);
            var share = 1 - growLeft / GrowTime;
            Node.LocalScale = Vector3.Lerp(fromScale, ToScale, share);
            Node.LocalPosition = Vector3.Lerp(fromLocalPos, ToLocalPos, share);
            if (growLeft == 0) Bounce(0.25f);
        }
        if (sizeUpKillTimer <= 0) return;
        sizeUpKillTimer -= World.DeltaTime;
        if (sizeUpKillTimer <= 0) SizeUpEffect?.SetActive(false);
    }

    private void TickSquashSpring(bool isHeld)
    {
        if (SquashedNode is null || (squash == 0 && squashSpeed == 0 && pieceScale == wantedPieceScale)) return;
        pieceScale += (wantedPieceScale - pieceScale) * Math.Min(1, World.DeltaTime * 35);
        if (Math.Abs(pieceScale - wantedPieceScale) < 0.005f) pieceScale = wantedPieceScale;
        // The spring moves in small steps, so that it stays stable in a slow frame.
        for (var left = Math.Min(World.DeltaTime, 0.1f); left > 0; left -= 0.008f)
        {
            var step = Math.Min(left, 0.008f);
            squashSpeed += (-squash * SquashSpringStrength - squashSpeed * SquashSpringDrag) * step;
            squash += squashSpeed * step;
        }
        if (Math.Abs(squash) < 0.002f && Math.Abs(squashSpeed) < 0.05f) squash = squashSpeed = 0;
        var flat = Math.Clamp(squash, -0.25f, 0.25f);
        SquashedNode.LocalScale = new Vector3((1 + flat) * pieceScale, (1 - flat) * pieceScale, 1);
        // A piece that the player has lifted hangs at an angle.
        SquashedNode.LocalAngles = new Vector3(0, 0, isHeld ? HeldTilt * (pieceScale - 1) / (wantedPieceScale - 1) : 0);
    }
}
