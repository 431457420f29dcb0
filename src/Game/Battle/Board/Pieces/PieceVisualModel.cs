/*
 * Shows a special piece's animated look: the character's picture on CharaMesh over a background
 * chosen by colour type on BGMesh. Call SetParent before SetCharaType, because the backgrounds are
 * taken from the parent's PieceVisual. SetVisible switches the whole node, while SetModelVisible
 * switches only HideRoot and can start an animation on return. Update keeps the node's depth
 * matched to the piece's row.
 */
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Drawing;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>An animated look that some special pieces have in place of their character's face.</summary>
public sealed class PieceVisualModel : EngineBehaviour
{
    private const float RowDepth = 90;

    public Node? HideRoot, DisableRoot, PulseRoot;
    public Animator? Anim;

    /// <summary>The animation to play when the piece comes into sight after it was hidden. Can be empty.</summary>
    public string SkipAppearAnimName = "";
    public SpriteView?[] BGMesh = [], CharaMesh = [];
    public bool UseTotemSprite;
    public float BasicLineOffset = 70;

    public EPanelColor ColorType { get; private set; }

    public PuzzleChara? CharaInfo { get; private set; }

    public PieceBase? ParentOrb { get; private set; }

    public void SetParent(PieceBase piece) => ParentOrb = piece;

    /// <summary>
    /// Stores the colour type first, since ShowNormal picks the background by it.
    /// </summary>
    public void SetCharaType(PuzzleChara chara)
    {
        (CharaInfo, ColorType) = (chara, chara.ColorType);
        foreach (var mesh in CharaMesh) mesh?.Sprite = UseTotemSprite ? chara.TotemSprite : chara.CharaSprite;
        SetCharaIconsVisible(true);
        ShowNormal();
    }

    public void ShowNormal() => ShowBackground(ParentOrb?.View.PieceVisual?.PanelBaseSprites);

    public void ShowFever() => ShowBackground(ParentOrb?.View.PieceVisual?.PanelFollowUpSprites);

    public void PlayOpen() => PlayAnim("Open");

    public void PlayAnim(string state)
    {
        if (Anim is null) return;
        Anim.Speed = 1;
        Anim.Play(state);
    }

    public void SetVisible(bool set) => Node.SetActive(set);

    public void SetDisabled(bool set) => DisableRoot?.SetActive(set);

    public void ShowPulsing(bool set) => PulseRoot?.SetActive(set);

    public void SetCharaIconsVisible(bool set)
    {
        foreach (var mesh in CharaMesh) mesh?.IsOn = set;
    }

    public void SetModelVisible(bool set)
    {
        // Without a HideRoot, or if its state already matches, nothing happens, so repeated calls
        // don't restart the animation.
        if (HideRoot is not { } root || root.IsActiveSelf == set) return;
        root.SetActive(set);
        if (set && SkipAppearAnimName.Length > 0 && Node.IsActive) StartRoutine(SkipAppearing());
    }

    // Puts this look in front of the animated looks in the rows above.
    protected override void Update()
    {
        if (ParentOrb?.AssignedSpace is not { } space) return;
        // Each row lies 90 further towards negative Z: with the default offset, row 0 gets -70 and
        // row 2 gets -250.
        var depth = -RowDepth * space.Y - BasicLineOffset;
        if (Node.LocalPosition.Z != depth) Node.LocalPosition = Node.LocalPosition with { Z = depth };
    }

    private IEnumerator<Wait?> SkipAppearing()
    {
        // Yields before playing, so the animation isn't started in the same step that reactivates
        // HideRoot.
        yield return null;
        PlayAnim(SkipAppearAnimName);
    }

    private void ShowBackground(Sprite?[]? pictures)
    {
        // A missing list or an index beyond its end gives null, which clears the old background
        // instead of keeping it.
        foreach (var mesh in BGMesh) mesh?.Sprite = pictures?.ElementAtOrDefault((int)ColorType);
    }
}
