using Rokkaku.Platform;
using Rokkaku.Platform.Drawing;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>
/// The visible side of a piece. It changes nothing on the board. It hides its pictures without switching their nodes off, so that the renderer
/// can keep its cached lists.
/// </summary>
public sealed class PieceVisual : EngineBehaviour
{
    private const float DimmingSeconds = 0.1f;

    /// <summary>The background in the piece's colour, for a piece that doesn't show its character's face. Special types can replace it.</summary>
    public SpriteView? BGMesh;
    public SpriteView?[] CharaMesh = [];
    public SpriteView? Shadow, Frame, CoverImage, HintImage, PulseImage, DisableImage;
    public Sprite? RestShadow, HeldShadow;

    /// <summary>The backgrounds for each panel colour: the usual ones, and the bright ones of the fever.</summary>
    public Sprite?[] PanelBaseSprites = [], PanelFollowUpSprites = [];

    /// <summary>The rim that marks a character's pieces if an earlier character of the team has the same colour.</summary>
    public SpriteView? SecondaryColourRimImage;
    public Sprite?[] SecondaryColourRimSprites = [];
    public Colour DisabledTint = new(0.74f, 0.68f, 0.66f, 1);

    /// <summary>The tint of the other pieces while a combo glows, so that the combo stands out. A held piece isn't tinted.</summary>
    public Colour DimmedTint = new(0.93f, 0.92f, 0.91f, 1);

    private Sprite? charaSprite, backgroundSprite;
    private bool isShown = true, isInSight = true, showsIcons = true, showsFever, wasHeld, wasMerry;
    private float dimming;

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
        Effects.SetPiece(piece);
    }

    /// <summary>Shows the plain look of a piece: its character and colour.</summary>
    public void SetPieceType(PieceType type)
    {
        (CharaInfo, ColorType) = (type.Chara, type.Color);
        IsTotemState = false;
        charaSprite = backgroundSprite = null;
        showsIcons = CharaInfo is not null;
        Motion.Reset();
        Effects.ShowTotemEffect(false);
        Effects.SetTotemEffect(null);
        Effects.SetAuraColour(CharaInfo);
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

    /// <summary>Turns the piece over to the look that it has in a fever's group, or shows its usual look again.</summary>
    public void ShowTotem(bool set, bool force)
    {
        if (set == IsTotemState && !force) return;
        if (set)
        {
            ShowPulse(false);
            ShowHint(false);
            Motion.FlipToFeverLook(IsTotemState);
            IsTotemState = true;
            Refresh();
        }
        else
        {
            IsTotemState = false;
            ShowNormal();
            Motion.PlayIdle();
        }
        Effects.ShowTotemEffect(set);
    }

    /// <summary>Lets the piece roll over onto its neighbour in the given direction.</summary>
    public void PlayFold(Vector2 direction, float time)
    {
        Motion.PlayFold(direction, time);
        Refresh();
    }

    /// <summary>Sets the position and size of the look. A piece larger than one space reaches them within a moment, any other at once.</summary>
    public void SetScaleAndPos(Vector3 position, Vector3 scale)
    {
        if (Motion.SetScaleAndPos(position, scale)) Refresh();
    }

    public void SetCharaTexture(Sprite? picture)
    {
        charaSprite = picture;
        showsIcons |= picture is not null;
        Refresh();
    }

    public void SetBGTexture(Sprite? picture)
    {
        backgroundSprite = picture;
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

    /// <summary>Sets whether the piece is in the visible part of the board. If it isn't, its pictures are hidden.</summary>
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
        SetPicture(Frame, Frame?.Sprite, set && isShown && isInSight);
    }

    protected override void Update()
    {
        UpdateMood(
            ParentPiece.PictureLayout.IsHighlighted,
            ParentPiece.PieceType.Stage is { Rush.IsRushTime: true } or { Board.ArePiecesWatchingMiniGame: true });
        Motion.Tick(wasHeld);
        UpdateDimming();
        Effects.UpdateAuraVisibility();
        if (ShowingHint && HintImage is not null) HintImage.Tint = Colour.White with { A = 0.55f + 0.45f * MathF.Sin((float)World.Time * 5) };
    }

    private void UpdateMood(bool isHeld, bool isMerry)
    {
        if (isHeld == wasHeld && isMerry == wasMerry) return;
        if (isHeld != wasHeld) PlaySound(isHeld ? SoundId.SE_2101_BattleCommon_0001 : SoundId.SE_2103_BattleCommon_0003);
        if (isHeld && !wasHeld) Motion.Bounce(0.2f);
        (wasHeld, wasMerry) = (isHeld, isMerry);
        Refresh();
    }

    private void UpdateDimming()
    {
        var isBack = !ShowingPulse && !IsTotemState && !wasHeld && ParentPiece.PieceType.Stage.Combos.HasLitGroup;
        if (dimming == (isBack ? 1 : 0)) return;
        dimming = Math.Clamp(dimming + (isBack ? 1 : -1) * World.DeltaTime / DimmingSeconds, 0, 1);
        Refresh();
    }

    private void Refresh()
    {
        var shows = isShown && isInSight;
        var face = ChooseFaceSprite(out var side);
        var tint = ShowingDisable ? DisabledTint : Colour.Lerp(Colour.White, DimmedTint, dimming);
        foreach (var mesh in CharaMesh)
        {
            if (mesh is null) continue;
            mesh.Sprite = shows ? face : null;
            mesh.Tint = tint;
            mesh.Node.LocalScale = new Vector3(1f / side, 1f / side, 1);
        }
        SetPicture(
            BGMesh,
            backgroundSprite ?? ((face is null || charaSprite is not null) && ColorType != EPanelColor.None ? ChooseBackgroundSprite() : null),
            shows);
        var sharesColour = CharaInfo is { UseSecondaryColor: true } && face is not null && side == 1;
        SetPicture(SecondaryColourRimImage, sharesColour ? SecondaryColourRimSprites.ElementAtOrDefault((int)ColorType) : null, shows, tint);
        SetPicture(Shadow, wasHeld ? HeldShadow : RestShadow, shows && side == 1);
        SetPicture(CoverImage, CoverImage?.Sprite, shows);
        SetPicture(HintImage, HintImage?.Sprite, shows && ShowingHint);
        SetPicture(PulseImage, PulseImage?.Sprite, shows && !Motion.HasBegunFolding && (ShowingPulse || IsTotemState));
        SetPicture(DisableImage, DisableImage?.Sprite, shows && ShowingDisable);
        if (!shows) ShowFrame(false);
    }

    // Finds the face that the piece shows. The character laughs while the piece is lit up, during the rush and in the batting game, and looks
    // startled while the player holds the piece. Large pieces show more of the figure.
    private Sprite? ChooseFaceSprite(out int side)
    {
        side = 1;
        if (!showsIcons) return null;
        if (charaSprite is not null || CharaInfo is not { } chara) return charaSprite;
        if (wasHeld) return chara.StartledSprite ?? chara.CharaSprite;
        if (!ShowingPulse && !IsTotemState && !wasMerry) return chara.CharaSprite;
        if (IsTotemState && ParentPiece.PictureLayout.CurrentSize >= 2)
            side = ParentPiece.PictureLayout.CurrentSize >= 3 && chara.LargeGrownPieceSprite is not null ? 3 : 2;
        return (side == 3 ? chara.LargeGrownPieceSprite : side == 2 ? chara.TotemSprite : chara.JoySprite) ?? chara.CharaSprite;
    }

    private Sprite? ChooseBackgroundSprite() => (showsFever ? PanelFollowUpSprites : PanelBaseSprites).ElementAtOrDefault((int)ColorType);

    // Sets the picture of a part. Hides the part by its tint instead of switching it off, so that the node tree stays the same.
    private static void SetPicture(SpriteView? view, Sprite? picture, bool shows, Colour? tint = null)
    {
        if (view is null) return;
        view.Sprite = picture;
        view.Tint = (tint ?? view.Tint) with { A = shows ? 1 : 0 };
    }
}
