using Rokkaku.Platform;

namespace Rokkaku.Game.Framework.Ui;

/// <summary>Hides an item of a list, or parts of it, while all corners of the item are out of sight.</summary>
public sealed class ScreenBoundsChecker(Rect screenBounds, Node rootObject)
{
    private readonly Vector3[] objectCorners = new Vector3[4];

    /// <summary>Shows the item while one of its corners is in sight, or else hides it. Returns true if this call has made it appear.</summary>
    public bool Update()
    {
        var seen = IsSeen();
        if (seen == rootObject.IsActiveSelf) return false;
        rootObject.SetActive(seen);
        return seen;
    }

    /// <summary>Shows parts of the item while a corner of the item is in sight, or else hides them. Returns true if any has just appeared.</summary>
    public bool Update(List<Node> rootObjects)
    {
        var seen = IsSeen();
        var changed = false;
        foreach (var part in rootObjects)
        {
            if (part.IsActiveSelf == seen) continue;
            part.SetActive(seen);
            changed = true;
        }
        return changed && seen;
    }

    private bool IsSeen()
    {
        if (rootObject.Rect is not { } rect || Engine.UiCamera is not { } camera) return false;
        rect.GetWorldCorners(objectCorners);
        foreach (var corner in objectCorners)
        {
            var at = camera.WorldToScreen(corner);
            if (screenBounds.Contains(new Vector2(at.X, at.Y))) return true;
        }
        return false;
    }
}
