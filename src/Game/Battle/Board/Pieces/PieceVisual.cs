using Rokkaku.Platform;
using Rokkaku.Platform.Drawing;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>
/// How a piece looks. It changes nothing on the board. Nothing is switched off while pieces come and go, so that the drawing can
/// keep its lists.
/// </summary>
public sealed class PieceVisual : EngineBehaviour
{
    private const float StepTime = 0.1f;

    /// <summary>The owner's colour, for what shows no face.</summary>
    public SpriteView? BGMesh;
    public SpriteView?[] CharaMesh = [];
    public SpriteView? Shadow, Frame, CoverImage, HintImage, PulseImage, DisableImage;
    public Sprite? RestShadow, HeldShadow;

    /// <summary>Backgrounds by colour: at rest and lit by the fever.</summary>
    public Sprite?[] PanelBaseSprites = [], PanelFollowUpSprites = [];

    /// <summary>Lies on the pieces of whoever has the colour of somebody before them.</summary>
    public SpriteView? SecondRim;
    public Sprite?[] PanelSecondSprites = [];
    public Colour DisabledTint = new(0.74f, 0.68f, 0.66f, 1);

    /// <summary>One thing glows at a time: while a group does, all others look like this.</summary>
    public Colour SteppedBackTint = new(0.93f, 0.92f, 0.91f, 1);

    private Sprite? charaTexture, baseTexture;
    private bool isShown = true, isInSight = true, showsIcons = true, showsFever, wasHeld, wasMerry;
    private float steppedBack;

    public PieceBase ParentPiece { get; private set; } = null!;

    public PieceVisualMotion Motion { get; private set; } = null!;

    public PieceVisualEffects Effects { get; private set; } = null!;

    public PuzzleChara? CharaInfo { get; private set; }

    public EPanelColor ColorType { get; private set; }

    public bool IsTotemState { get; private set; }

    public bool ShowingPulse { get; private set; }

    public bool ShowingHint { get; private set; }

    public bool ShowingDisable { get; private set; }

    public void SetParent(PieceBase piece)
    {
        (ParentPiece, Motion, Effects) = (piece, Node.GetOrAdd<PieceVisualMotion>(), Node.GetOrAdd<PieceVisualEffects>());
        Motion.SetStage(piece.PieceType.Stage);
        Effects.SetParent(piece);
    }

    /// <summary>Takes up who the piece is.</summary>
    public void SetPieceType(PieceType type)
    {
        (CharaInfo, ColorType) = (type.Chara, type.Color);
        IsTotemState = false;
        charaTexture = baseTexture = null;
        showsIcons = CharaInfo is not null;
        Motion.StartAnew();
        Effects.ShowTotem(false);
        Effects.SetTotemEffect(null);
        Effects.SetAura(CharaInfo);
        ShowNormal();
    }

    public void ShowNormal()
    {
        showsFever = false;
        Refresh();
    }

    public void ShowFever()
    {
        showsFever = true;
        Refresh();
    }

    /// <summary>Turns the piece round to the look of the fever, or back.</summary>
    public void ShowTotem(bool set, bool force)
    {
        if (set == IsTotemState && !force) return;
        if (set)
        {
            ShowPulse(false);
            ShowHint(false);
            Motion.Flip(IsTotemState);
            IsTotemState = true;
            Refresh();
        }
        else
        {
            IsTotemState = false;
            ShowNormal();
            Motion.Rest();
        }
        Effects.ShowTotem(set);
    }

    /// <summary>Rolls over towards a neighbour.</summary>
    public void PlayFold(Vector2 direction, float time)
    {
        Motion.PlayFold(direction, time);
        Refresh();
    }

    /// <summary>Where the look belongs now, and how large it is; it gets there in a moment.</summary>
    public void SetScaleAndPos(Vector3 position, Vector3 scale)
    {
        if (Motion.SetScaleAndPos(position, scale)) Refresh();
    }

    public void SetCharaTexture(Sprite? picture)
    {
        charaTexture = picture;
        showsIcons |= picture is not null;
        Refresh();
    }

    public void SetBGTexture(Sprite? picture)
    {
        baseTexture = picture;
        Refresh();
    }

    public void SetCoverTexture(Sprite? picture)
    {
        CoverImage?.Sprite = picture;
        Refresh();
    }

    public void SetDisableTexture(Sprite? picture)
    {
        DisableImage?.Sprite = picture;
        Refresh();
    }

    public void SetCharaIconsVisible(bool set)
    {
        showsIcons = set;
        Refresh();
    }

    /// <summary>Pieces above the rim of the tray are not seen.</summary>
    public void SetModelVisible(bool set)
    {
        if (isInSight == set) return;
        isInSight = set;
        Refresh();
    }

    public void SetPieceVisible(bool set)
    {
        if (isShown == set) return;
        isShown = set;
        Refresh();
    }

    public void SetDisabled(bool set)
    {
        if (ShowingDisable == set) return;
        ShowingDisable = set;
        Refresh();
    }

    public void ShowPulse(bool set)
    {
        set &= !IsTotemState;
        if (ShowingPulse == set) return;
        ShowingPulse = set;
        if (set) Motion.Bounce(0.12f);
        Refresh();
    }

    public void ShowHint(bool set)
    {
        set &= !IsTotemState;
        if (ShowingHint == set) return;
        ShowingHint = set;
        if (set) PlaySound(SoundId.SE_1290_Attention);
        Refresh();
    }

    public void ShowFrame(bool set)
    {
        Set(Frame, Frame?.Sprite, set && isShown && isInSight);
    }

    protected override void Update()
    {
        NoteMood(ParentPiece.Layout.IsHighlighted, ParentPiece.PieceType.Stage is { Rush.IsRushTime: true } or { Board.IsAudience: true });
        Motion.Tick(wasHeld);
        StepBack();
        Effects.TickAura();
        if (ShowingHint && HintImage is not null) HintImage.Tint = Colour.White with { A = 0.55f + 0.45f * MathF.Sin((float)World.Time * 5) };
    }

    private void NoteMood(bool isHeld, bool isMerry)
    {
        if (isHeld == wasHeld && isMerry == wasMerry) return;
        if (isHeld != wasHeld) PlaySound(isHeld ? SoundId.SE_2101_BattleCommon_0001 : SoundId.SE_2103_BattleCommon_0003);
        if (isHeld && !wasHeld) Motion.Bounce(0.2f);
        (wasHeld, wasMerry) = (isHeld, isMerry);
        Refresh();
    }

    private void StepBack()
    {
        var isBack = !ShowingPulse && !IsTotemState && !wasHeld && ParentPiece.PieceType.Stage.Combos.HasLitGroup;
        if (steppedBack == (isBack ? 1 : 0)) return;
        steppedBack = Math.Clamp(steppedBack + (isBack ? 1 : -1) * World.DeltaTime / StepTime, 0, 1);
        Refresh();
    }

    private void Refresh()
    {
        var shows = isShown && isInSight;
        var face = FindFace(out var side);
        var tint = ShowingDisable ? DisabledTint : Colour.Mix(Colour.White, SteppedBackTint, steppedBack);
        foreach (var mesh in CharaMesh)
        {
            if (mesh is null) continue;
            mesh.Sprite = shows ? face : null;
            mesh.Tint = tint;
            mesh.Node.LocalScale = new Vector3(1f / side, 1f / side, 1);
        }
        Set(BGMesh, baseTexture ?? ((face is null || charaTexture is not null) && ColorType != EPanelColor.None ? Background() : null), shows);
        var isSecond = CharaInfo is { UseSecondaryColor: true } && face is not null && side == 1;
        Set(SecondRim, isSecond ? PanelSecondSprites.ElementAtOrDefault((int)ColorType) : null, shows, tint);
        Set(Shadow, wasHeld ? HeldShadow : RestShadow, shows && side == 1);
        Set(CoverImage, CoverImage?.Sprite, shows);
        Set(HintImage, HintImage?.Sprite, shows && ShowingHint);
        Set(PulseImage, PulseImage?.Sprite, shows && !Motion.HasFolded && (ShowingPulse || IsTotemState));
        Set(DisableImage, DisableImage?.Sprite, shows && ShowingDisable);
        if (!shows) ShowFrame(false);
    }

    // It laughs when its group has been found and all through the rush or a little game, and is startled in the player's hand;
    // grown ones show more of the figure.
    private Sprite? FindFace(out int side)
    {
        side = 1;
        if (!showsIcons) return null;
        if (charaTexture is not null || CharaInfo is not { } chara) return charaTexture;
        if (wasHeld) return chara.StartledSprite ?? chara.CharaSprite;
        if (!ShowingPulse && !IsTotemState && !wasMerry) return chara.CharaSprite;
        if (IsTotemState && ParentPiece.Layout.CurrentSize >= 2)
            side = ParentPiece.Layout.CurrentSize >= 3 && chara.LargeTotemSprite is not null ? 3 : 2;
        return (side == 3 ? chara.LargeTotemSprite : side == 2 ? chara.TotemSprite : chara.JoySprite) ?? chara.CharaSprite;
    }

    private Sprite? Background() => (showsFever ? PanelFollowUpSprites : PanelBaseSprites).ElementAtOrDefault((int)ColorType);

    // Invisible by its tint, not switched off: the tree stays as it is.
    private static void Set(SpriteView? view, Sprite? picture, bool shows, Colour? tint = null)
    {
        if (view is null) return;
        view.Sprite = picture;
        view.Tint = (tint ?? view.Tint) with { A = shows ? 1 : 0 };
    }
}
