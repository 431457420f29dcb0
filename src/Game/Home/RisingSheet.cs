namespace Rokkaku.Game.Home;

/// <summary>
/// A page that slides up and leaves a room visible above it. The player uses it to change the room's furniture or residents, or to give gifts.
/// </summary>
public abstract class RisingSheet : PageBase
{
    private const float SlideSpeed = 5, SlideDistance = 700;

    /// <summary>The part that slides in from below.</summary>
    public Node? Root;

    /// <summary>How far the room above the sheet moves up while the sheet is open, and the factor by which its size changes.</summary>
    public float RoomRiseHeight = 140, RoomScale = 1;

    private Action? onClosed;
    private Vector3 usualRoomPosition, usualRoomScale;
    private float slideProgress;
    private bool isLeaving;

    /// <summary>The header and footer while the sheet is open. A press of their main button calls OnClicked with ButtonId.BattleOk.</summary>
    protected abstract HeaderFooterContent HeaderFooterWhileOpen { get; }

    /// <summary>The node with the room. It moves up, so that the room stays visible above the sheet.</summary>
    protected abstract Node RaisedRoomNode { get; }

    protected override bool AcceptsButtons => base.AcceptsButtons && !isLeaving;

    /// <summary>
    /// Closes the sheet if the back button was pressed. Sheets can override <see cref="RequestClose"/> to ask about unsaved changes first.
    /// </summary>
    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id != HomeScene.ButtonId.Back) return;
        PlaySound(SoundId.SE_0030_Cancel);
        RequestClose();
    }

    /// <returns>False if the template doesn't exist. True also if another page covers the host already, so that nothing opens.</returns>
    protected static bool Open<T>(PageBase host, string template, Action<T> prepare, Action? closed = null) where T : RisingSheet
    {
        if (host.CoveringPage is not null) return true;
        if (host.OpenCoveringPage<T>(template) is not { } sheet) return false;
        prepare(sheet);
        sheet.onClosed = closed;
        sheet.Begin();
        return true;
    }

    /// <summary>Called when the sheet's properties are set, before it slides in.</summary>
    protected abstract void OnOpening();

    protected virtual void RequestClose() => Close();

    protected void Close()
    {
        if (isLeaving) return;
        isLeaving = true;
        // A tap from now on could still change what the room shows, and nothing would save or undo that.
        Node.GetOrAdd<CanvasGroup>().Interactable = false;
        // Hides the parts that hang above the sheet: they would cover the room, which now moves back to its place.
        foreach (var part in Node.Children) part.SetActive(part == Root);
        PlaySound(SoundId.SE_0060_Close);
        RestorePreviousHeaderFooter();
        onClosed?.Invoke();
    }

    /// <summary>Waits for the request that saves the room, then closes the sheet. Otherwise a later change might reach the server first.</summary>
    /// <param name="save">The request. If it is null, the sheet closes at once.</param>
    protected IEnumerator<Wait?> CoCloseAfter(ApiCall? save)
    {
        if (save is not null) yield return Wait.Until(() => save.IsDone);
        Close();
    }

    protected override void Update()
    {
        var before = slideProgress;
        Slide(World.DeltaTime * SlideSpeed);
        if (before < 1 && slideProgress >= 1) OpenSpotTutorial();
        if (isLeaving && slideProgress <= 0) Node.Destroy();
    }

    private void Begin()
    {
        (usualRoomPosition, usualRoomScale) = (RaisedRoomNode.LocalPosition, RaisedRoomNode.LocalScale);
        PreloadPictures(Node);
        OnOpening();
        HomeScene.Instance?.HeaderFooter?.Show(HeaderFooterWhileOpen);
        PlaySound(SoundId.SE_0050_Open);
        Slide(0);
    }

    private void Slide(float step)
    {
        slideProgress = Math.Clamp(slideProgress + (isLeaving ? -step : step), 0, 1);
        var eased = MathF.Sin(slideProgress * MathF.PI / 2);
        Root?.GetOrAddRect().AnchoredPosition = new(0, -SlideDistance * (1 - eased));
        if (!RaisedRoomNode.Exists()) return;
        RaisedRoomNode.LocalPosition = usualRoomPosition + new Vector3(0, RoomRiseHeight * eased, 0);
        RaisedRoomNode.LocalScale = usualRoomScale * new Vector3(new Vector2(float.Lerp(1, RoomScale, eased)), 1);
    }
}
