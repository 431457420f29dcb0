using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Mansion3d;
using Rokkaku.Game.MasterData;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Home;

/// <summary>
/// A page that rises over the lower part of a room and changes something of it: who lives there, what stands there, what they are given.
/// The room stays in sight above it, and shows every change at once.
/// <code>RoomSheet.Open(page, view, "FurnitureList", HomeScene.ButtonId.Makeover)</code>
/// </summary>
public abstract class RoomSheet : PageBase
{
    private const float Quickness = 5, Way = 700;

    /// <summary>What slides in from below.</summary>
    public Node? Root;

    /// <summary>How far the room rises to stay in sight.</summary>
    public float Rise = 140;

    private HomeView? before;
    private Action? closed;
    private float share, viewHeight;
    private bool isLeaving;

    public RoomView View { get; private set; } = null!;

    public MansionRoom Room => View.Room!;

    /// <summary>The button that it was opened with: one template can serve several.</summary>
    public HomeScene.ButtonId For { get; private set; }

    /// <summary>Header and footer while it is open. The main button arrives in OnClicked as BattleOk.</summary>
    protected abstract HomeView Frame { get; }

    /// <returns>False when there is no such template yet.</returns>
    public static bool Open(PageBase host, RoomView view, string template, HomeScene.ButtonId way, Action? closed = null)
    {
        if (host.Above is not null) return true;
        if (InstantiateTemplate(ResourceManager.LoadAsset<Template>(template), host.Node.Parent)?.Get<RoomSheet>() is not { } sheet) return false;
        (sheet.View, sheet.For, sheet.closed, host.Above) = (view, way, closed, sheet);
        sheet.Begin();
        return true;
    }

    /// <summary>Back asks the sheet itself; whoever has something to lose overrides TryClose.</summary>
    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id == HomeScene.ButtonId.Back && !isLeaving) TryClose();
    }

    /// <summary>The room is known, and the sheet about to come in.</summary>
    protected abstract void Enter();

    protected virtual void TryClose() => Close();

    protected void Close()
    {
        if (isLeaving) return;
        isLeaving = true;
        PlaySound(SoundId.SE_0030_Cancel);
        if (before is not null) HomeScene.Instance?.Frame?.Show(before);
        closed?.Invoke();
    }

    protected override void Update()
    {
        Slide(World.DeltaTime * Quickness);
        if (isLeaving && share <= 0) Node.Destroy();
    }

    private void Begin()
    {
        before = HomeScene.Instance?.Frame?.View;
        viewHeight = View.Carrier.LocalPosition.Y;
        PreparePictures(Node);
        Enter();
        HomeScene.Instance?.Frame?.Show(Frame);
        PlaySound(SoundId.SE_0050_Open);
        Slide(0);
    }

    private void Slide(float step)
    {
        share = Math.Clamp(share + (isLeaving ? -step : step), 0, 1);
        var eased = MathF.Sin(share * MathF.PI / 2);
        Root?.UseRect().AnchoredPosition = new(0, -Way * (1 - eased));
        if (View.Exists()) View.Carrier.LocalPosition = View.Carrier.LocalPosition with { Y = viewHeight + (Rise * eased) };
    }
}
