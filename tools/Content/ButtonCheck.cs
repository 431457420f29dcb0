using System.Numerics;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Ui;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Content;

/// <summary>Checks whether a player's finger can press the buttons on the screen. Code can also press those that no finger can touch.</summary>
internal static class ButtonCheck
{
    public static Vector2 MiddleOf(Selectable button)
    {
        var middle = button.Node.Rect is { } rect ? new Vector3((rect.LocalMin + rect.LocalMax) / 2, 0) : default;
        return button.Node.GetInParents<Canvas>()?.WorldToScreen(button.Node.ToWorld(middle)) ?? default;
    }

    /// <summary>Taps the middle of a button. To be called while input is read.</summary>
    public static void Tap(Selectable button)
    {
        foreach (var phase in (TouchPhase[])[TouchPhase.Began, TouchPhase.Ended]) button.World.Input.ReportTouch(1, phase, MiddleOf(button));
    }

    /// <summary>Returns why a touch in the middle of a button doesn't press it, or null if it does.</summary>
    public static string? FindObstacle(Selectable button)
    {
        var hit = Canvas.Hit(button.World, MiddleOf(button))?.Node;
        if (hit?.GetInParents<IPointerDownHandler>() == button) return null;
        return hit is null || IsAround(hit, button.Node)
            ? $"nothing in the middle of {button.Node} can be touched"
            : $"{hit} lies above {button.Node}";
    }

    /// <summary>
    /// Returns what is wrong with the buttons that the player sees. Buttons behind a window or another page, outside the screen,
    /// or in a hidden part of a list are left out.
    /// </summary>
    public static IEnumerable<string> FindObstacles(World world)
    {
        var window = Game.Framework.Ui.Windows.Find<ModalWindow>()?.Node;
        Selectable[] buttons = [.. world.FindAll<Selectable>().Where(
            button => button.IsInteractable() && button.GetInParents<PageBase>() is not { CoveringPage: not null }
                && (window is null || IsAround(window, button.Node)))];
        return buttons.Where(button => IsSeen(button.Node, MiddleOf(button)) && !CarriesOther(button))
            .Select(FindObstacle).OfType<string>().Concat(buttons.SelectMany(FindStrayWords)).Concat(FindDeadButtons(world, window));
    }

    /// <summary>Reports what looks like a button but doesn't react to touches.</summary>
    private static IEnumerable<string> FindDeadButtons(World world, Node? window) =>
        from look in world.FindAll<Animator>()
        where look.IsOn && look.HasState(nameof(SelectableState.Pressed)) && look.GetInParents<IPointerDownHandler>() is null
            && look.GetInParents<PageBase>() is not { CoveringPage: not null } && (window is null || IsAround(window, look.Node))
        where look.GetInParents<Canvas>() is { } canvas && IsSeen(look.Node, canvas.WorldToScreen(look.Node.WorldPosition))
        select $"{look.Node} looks like a button, but doesn't react";

    /// <summary>Reports words on a button that press another button or nothing.</summary>
    private static IEnumerable<string> FindStrayWords(Selectable button) =>
        from label in button.Node.GetAllInChildren<Label>()
        where label.Text != "" && label.GetInParents<IPointerDownHandler>() == button
        from place in PlacesOn(label)
        where IsSeen(label.Node, place)
        let hit = Canvas.Hit(label.World, place)?.Node
        where hit?.GetInParents<IPointerDownHandler>() != button
        select $"a click on the words {label.Text} of {button.Node} presses {hit?.ToString() ?? "nothing"}";

    /// <summary>Returns the middle and the corners of a label's text on the screen.</summary>
    private static IEnumerable<Vector2> PlacesOn(Label label)
    {
        var letters = label.LayOut().TextBounds;
        foreach (var way in (Vector2[])[Vector2.Zero, new(-1), new(1, -1), new(-1, 1), new(1)])
            yield return label.GetInParents<Canvas>()!.WorldToScreen(
                label.Node.ToWorld(new Vector3(letters.Centre + way * (letters.Size / 2 - Vector2.One), 0)));
    }

    private static bool IsAround(Node outer, Node inner)
    {
        for (var node = inner; node is not null; node = node.Parent)
            if (node == outer) return true;
        return false;
    }

    private static bool CarriesOther(Selectable button) =>
        Canvas.Hit(button.World, MiddleOf(button))?.Node.GetInParents<IPointerDownHandler>() is Selectable other && AreaOf(other) < AreaOf(button);

    private static float AreaOf(Selectable button) => button.Node.GetOrAddRect().Size.X * button.Node.GetOrAddRect().Size.Y;

    private static bool IsSeen(Node what, Vector2 place)
    {
        var (screen, canvas) = (what.World.Screen, what.GetInParents<Canvas>()!);
        if (place.X < 0 || place.Y < 0 || place.X > screen.Width || place.Y > screen.Height || !canvas.CoversPixel(place)) return false;
        var world = canvas.ScreenToWorld(place);
        for (var node = what; node is not null; node = node.Parent)
            if (node.LocalScale.X == 0 || node.Get<CanvasGroup>() is { IsOn: true, Alpha: 0 }
                || (node.Get<Mask>() is { IsOn: true } && !node.GetOrAddRect().Contains(world)))
                return false;
        return true;
    }
}
