using Rokkaku.Platform;
using Rokkaku.Platform.Figures;

namespace Rokkaku.Game.Characters;

/// <summary>
/// Makes a figure look cut out of paper: a flat copy behind it is its white edge or its shadow. The copy moves as the figure does.
/// </summary>
public sealed class PaperModel : EngineBehaviour
{
    private const int OutlineWithShadowOption = 3;
    private const float MaxNormalizedTimeGap = 0.01f;

    private static readonly Colour ShadowColour = new(0.5f, 0.5f, 0.5f);

    /// <summary>What the copy of the figure is: 0 for its white edge, anything else for its shadow.</summary>
    public int shadowIndex;

    /// <summary>How far the white edge or the shadow is shifted from the figure.</summary>
    public Vector3 CopyOffset;
    public float CopyScale = 1, CopyAlpha = 1;

    private FigureView? model, copy;

    public Node? ModelCopy => copy?.Node;

    protected override void OnCreated()
    {
        model = Get<FigureView>();
        if (model is null) return;
        var isEdge = shadowIndex == 0;
        // The copy is inserted before the figure, as what is behind has to be drawn first.
        copy = new Node(isEdge ? "Edge" : "Shadow", Node.Parent) { Layer = Node.Layer, SiblingIndex = Node.SiblingIndex }.Add(
            new FigureView
            {
                SortingOrder = model.SortingOrder,
                Tint = new Colour(1, 1, 1, CopyAlpha),
                SilhouetteColour = isEdge ? Colour.White : ShadowColour,
            });
        // An edge can have a shadow of its own.
        if (isEdge && AppClient.AppOptions.Outline == OutlineWithShadowOption)
            copy.Node.Add(new PaperModel { shadowIndex = 1, CopyOffset = CopyOffset });
    }

    protected override void OnEnabled() => ModelCopy.OrNull()?.SetActive(true);

    protected override void OnDisabled() => ModelCopy.OrNull()?.SetActive(false);

    protected override void OnDestroyed() => ModelCopy.OrNull()?.Destroy();

    protected override void LateUpdate()
    {
        if (model is null || copy is null) return;
        (copy.Node.LocalPosition, copy.Node.LocalRotation, copy.Node.LocalScale) =
            (Node.LocalPosition, Node.LocalRotation, Node.LocalScale * new Vector3(CopyScale, CopyScale, 1));
        (copy.Figure, copy.Speed, copy.IsOn) = (model.Figure, model.Speed, model.IsOn);
        if (copy.MovementName != model.MovementName || MathF.Abs(copy.NormalizedTime - model.NormalizedTime) > MaxNormalizedTimeGap)
            copy.Play(model.MovementName, model.NormalizedTime);
        // The light always comes from the same side, whichever way the figure looks.
        var turned = Node.WorldMatrix.M11 < 0 ? -1 : 1;
        copy.Offset = CopyOffset * new Vector3(turned, 1, turned);
    }
}
