using Rokkaku.Game.Client;
using Rokkaku.Game.Framework;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Templates;
using Rokkaku.Platform.Ui;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Game.Tests;

/// <summary>Opens a world in which the game's own windows work, without a server, cameras or pictures.</summary>
internal static class Screens
{
    public const float Frame = 1 / 60f;

    private const int Patience = 600;

    public static World Open()
    {
        var world = World.Current = new World(1) { Log = _ => { } };
        GameSetup.SetupWorld(world);
        world.Assets.Log = _ => { };
        world.Assets.AddSource(AssetSource.FromFolder(Path.Combine(GameFiles.Content, "builtin")));
        AppClient.Instance.Node.SetActive(false);
        InputManager.IsEnabled = true;
        return world;
    }

    public static T Make<T>(World world, string template) where T : Component
    {
        var made = world.Assets.Load<Template>(template)!.Instantiate();
        if (made.Get<CanvasResizer>() is { } resizer) resizer.IsOn = false;
        return made.Get<T>()!;
    }

    /// <summary>Waits until clicks are accepted: they are ignored just after something has appeared.</summary>
    public static void WaitForClicks(World world)
    {
        for (var frame = 0; !InputManager.AcceptsClicks; frame++)
        {
            Assert.True(frame < Patience, $"{InputManager.InputCount} fingers stay, or something new comes again and again");
            world.Step(Frame);
            world.Input.NextFrame(world.RealTime);
        }
    }

    /// <summary>Presses the button of that name. Returns false if it isn't visible.</summary>
    public static bool Press(Component screen, string name)
    {
        var button = screen.Node.GetAllInChildren<Selectable>().Find(b => b.Node.Name == name);
        button?.OnPointerDown(new PointerEvent());
        button?.OnPointerUp(new PointerEvent());
        return button is not null;
    }

    public static void PressBack(World world)
    {
        world.Input.NextFrame(world.RealTime);
        world.Input.PressKey(Key.Escape);
        world.Input.ReleaseKey(Key.Escape);
        world.Step(Frame);
        world.Input.NextFrame(world.RealTime);
    }
}
