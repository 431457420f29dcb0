namespace Rokkaku.Game.Home;

/// <summary>
/// A page that rises over the lower part of another and changes something there. What it is about stays in sight above it, and shows every
/// change at once.
/// </summary>
public abstract class RisingSheet : PageBase
{
    private const float Quickness = 5, Way = 700;

    /// <summary>What slides in from below.</summary>
    public Node? Root;

    /// <summary>How far that which stays in sight rises, and how large it is then.</summary>
    public float Rise = 140, Size = 1;

    private Action? closed;
    private Vector3 place, scale;
    private float share;
    private bool isLeaving;

    /// <summary>Header and footer while it is open. The main button arrives in OnClicked as BattleOk.</summary>
    protected abstract HomeView Frame { get; }

    /// <summary>What stays in sight.</summary>
    protected abstract Node Seen { get; }

    protected override bool HearsButtons => base.HearsButtons && !isLeaving;

    /// <summary>Back asks the sheet itself; whoever has something to lose overrides TryClose.</summary>
    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id != HomeScene.ButtonId.Back) return;
        PlaySound(SoundId.SE_0030_Cancel);
        TryClose();
    }

    /// <returns>False when there is no such template yet.</returns>
    protected static bool Open<T>(PageBase host, string template, Action<T> prepare, Action? closed = null) where T : RisingSheet
    {
        if (host.Above is not null) return true;
        if (host.LayAbove<T>(template) is not { } sheet) return false;
        prepare(sheet);
        sheet.closed = closed;
        sheet.Begin();
        return true;
    }

    /// <summary>What it is about is known, and the sheet about to come in.</summary>
    protected abstract void Enter();

    protected virtual void TryClose() => Close();

    protected void Close()
    {
        if (isLeaving) return;
        isLeaving = true;
        // Whatever was tapped now would stay tried on, and nobody would save it.
        Node.GetOrAdd<CanvasGroup>().Interactable = false;
        // What hangs above it is in the way of what comes back.
        foreach (var part in Node.Children) part.SetActive(part == Root);
        PlaySound(SoundId.SE_0060_Close);
        ShowViewBelow();
        closed?.Invoke();
    }

    protected override void Update()
    {
        var before = share;
        Slide(World.DeltaTime * Quickness);
        if (before < 1 && share >= 1) OpenSpotTutorial();
        if (isLeaving && share <= 0) Node.Destroy();
    }

    private void Begin()
    {
        (place, scale) = (Seen.LocalPosition, Seen.LocalScale);
        PreparePictures(Node);
        Enter();
        HomeScene.Instance?.HeaderFooter?.Show(Frame);
        PlaySound(SoundId.SE_0050_Open);
        Slide(0);
    }

    private void Slide(float step)
    {
        share = Math.Clamp(share + (isLeaving ? -step : step), 0, 1);
        var eased = MathF.Sin(share * MathF.PI / 2);
        Root?.UseRect().AnchoredPosition = new(0, -Way * (1 - eased));
        if (!Seen.Exists()) return;
        Seen.LocalPosition = place + new Vector3(0, Rise * eased, 0);
        Seen.LocalScale = scale * new Vector3(new Vector2(float.Lerp(1, Size, eased)), 1);
    }
}
