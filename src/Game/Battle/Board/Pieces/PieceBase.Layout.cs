using System.Numerics;
using Rokkaku.Platform.Objects;

namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>Where the look lies on the piece, how large it is and what it lies in front of.</summary>
public sealed partial class PieceBase
{
    private const int HeldPriority = 650, FramedPriority = 30, MostSteps = 12;
    private const float HeldScale = 1.4f, CornerPace = 22;

    private float positionOffset, imageScale, shownScale = -1;
    private Vector2 corner, wantedCorner;
    private bool hasPanel, isRootShown = true;
    private EState state;

    /// <summary>It is in the player's hand.</summary>
    public bool IsHighlighted { get; private set; }

    /// <summary>A piece would be dropped here.</summary>
    public bool IsFrameVisible { get; private set; }

    public bool IsVisible => state == EState.Visible;

    public bool CanSelect => !IsPulseWaiting && IsVisible;

    /// <summary>Steps to where its combo folds to: the farther ones lie on top.</summary>
    public int DistanceToTarget { get; private set; }

    /// <summary>Shown at the size of one space, growing from where it stands.</summary>
    public void StartShow()
    {
        state = EState.Visible;
        SetSize(1);
    }

    public void StartHide()
    {
        imageScale = 0;
        pulseHideDelay = 0;
        PlaceRoot();
        ShowPulse(false, 0, false, false);
        ShowHint(false);
        state = EState.NotVisible;
    }

    public void SetSize(float size)
    {
        if (size > 1) SetCanvasPriority(BaseCanvasPriority);
        CurrentSize = size;
        PieceType.SetPanelSize(size);
        PlaceRoot();
    }

    public void SetCanvasPriority(int priority)
    {
        positionOffset = priority;
        ConstEffRoot!.LocalPosition = ConstEffRoot.LocalPosition with { Z = -(priority + ConstEffOffset) };
        PlaceRoot();
    }

    public void SetDistanceValue(int distance)
    {
        DistanceToTarget = distance;
        // Those far from all others would come to lie behind the camera.
        SetCanvasPriority(Math.Min(distance, MostSteps) * 100 - (int)(PieceType.PieceVisual?.Node.LocalPosition.Z ?? 0));
    }

    public void SetTouchingPiece(bool set)
    {
        IsHighlighted = set;
        if (set || CurrentSize == 1)
        {
            SetCorner(set ? 0.75f : 0.5f);
            PieceType.SetPieceScale(set ? HeldScale : 1);
        }
        SetCanvasPriority(BaseCanvasPriority + (set ? HeldPriority : 0));
    }

    public void ShowFrame(bool set)
    {
        IsFrameVisible = set;
        PieceType.ShowFrame(set);
        SetCorner(set ? 0.55f : 0.5f);
        SetCanvasPriority(BaseCanvasPriority + (set ? FramedPriority : 0));
    }

    /// <summary>Joins or leaves a group that grows during the fever.</summary>
    public void SetToFollowUpCombo(bool set)
    {
        IsInFollowUpCombo = set;
        SetCorner(0.5f);
        if (set && !HasCountedSkill && PieceType.PieceVisual is not { IsTotemState: true })
        {
            stage.Gauges.AddAllSkillGauge(CharaInfo, stage.Rules.FollowUpMatchSkillAdd);
            HasCountedSkill = true;
        }
        PieceType.ShowTotem(set, set);
    }

    /// <param name="force">1 after a fall past the whole board.</param>
    public void Land(float force) => PieceType.PieceVisual?.Land(force);

    public void SetDisabled(bool set) => PieceType.SetDisabled(set);

    public void ShowHint(bool set) => PieceType.ShowHint(set);

    public void SetRotation(float degrees) => Node.LocalAngles = new Vector3(0, 0, degrees);

    public void SetTotemEffect(Platform.Templates.Template? template) => PieceType.SetTotemEffect(template);

    /// <summary>How far right of and below the corner the look has its middle.</summary>
    internal static float MiddleOf(float size, float baseSize) => (0.5f * size + baseSize) * 0.5f * size;

    // The corner of the look, upper left, in sizes of the piece from its middle.
    private void SetCorner(float share)
    {
        wantedCorner = new Vector2(-share, share) * BasePieceSize;
        if (IsVisible) return;
        corner = wantedCorner;
        PlaceRoot();
    }

    // Taken and let go, it glides there from where it is seen.
    private void TickCorner(float seconds)
    {
        if (corner == wantedCorner) return;
        corner = Vector2.Lerp(corner, wantedCorner, Math.Min(1, CornerPace * seconds));
        if (Vector2.DistanceSquared(corner, wantedCorner) < 0.25f) corner = wantedCorner;
        PlaceRoot();
    }

    private void TickScale(float seconds)
    {
        if (state == EState.Visible && imageScale != 1)
        {
            imageScale += (1 - imageScale) * Math.Min(1, 30 * seconds);
            if (imageScale >= 0.98f) imageScale = 1;
        }
        else if (state == EState.NotVisible && imageScale != 0)
        {
            imageScale -= imageScale * Math.Min(1, 20 * seconds);
            if (imageScale <= 0.02f) imageScale = 0;
        }
        if (imageScale != shownScale) PlaceRoot();
    }

    // It grows and shrinks around the middle of the look, not around the corner that its place counts from.
    private void PlaceRoot()
    {
        shownScale = imageScale;
        var middle = MiddleOf(CurrentSize, BasePieceSize);
        var at = corner + new Vector2(middle, -middle) * (1 - imageScale);
        PieceRoot!.LocalScale = new Vector3(imageScale, imageScale, 1);
        PieceRoot.LocalPosition = new Vector3(at, -positionOffset);
        ShowRoot();
    }

    // By the look's own switches: the tree stays as it is, so that nothing has to be looked up anew.
    private void ShowRoot()
    {
        var show = hasPanel && imageScale > 0;
        if (show == isRootShown) return;
        isRootShown = show;
        PieceType.PieceVisual?.SetPieceVisible(show);
    }
}
