using Rokkaku.Platform;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Battle.Lessons;

/// <summary>Darkens the screen except for some spaces of the board.</summary>
public sealed class BoardSpotlight : Graphic
{
    // Half the width and height of a hexagonal space, half the length of its vertical sides, and how far the dark area reaches from this object.
    private const float HalfSpace = 50, HalfSide = 25.5f, DarkExtent = 2000;

    private readonly List<(Vector2 Place, bool IsLit)> cells = [];

    public BoardSpotlight() => IsTouchable = false;

    /// <summary>Sets the places of all spaces of the board, in world coordinates, and which of them stay lit.</summary>
    public void SetSpaces(IEnumerable<(Vector3 Place, bool IsLit)> spaces)
    {
        cells.Clear();
        foreach (var (place, isLit) in spaces)
        {
            var local = Node.ToLocal(place);
            cells.Add((new Vector2(local.X, local.Y), isLit));
        }
    }

    protected override void Draw(DrawContext context)
    {
        var tint = context.ApplyAlpha(Tint);
        if (cells.Count == 0 || tint.A <= 0) return;
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var (place, isLit) in cells)
        {
            (low, high) = (Vector2.Min(low, place - new Vector2(HalfSpace)), Vector2.Max(high, place + new Vector2(HalfSpace)));
            if (!isLit) FillRectangle(context, tint, place - new Vector2(HalfSpace), place + new Vector2(HalfSpace));
            else
                foreach (var corner in (ReadOnlySpan<Vector2>)[new(-1, 1), new(1, 1), new(1, -1), new(-1, -1)])
                    FillCorner(context, tint, place, corner);
        }
        FillRectangle(context, tint, new(-DarkExtent, high.Y), new(DarkExtent, DarkExtent));
        FillRectangle(context, tint, new(-DarkExtent), new(DarkExtent, low.Y));
        FillRectangle(context, tint, new(-DarkExtent, low.Y), new(low.X, high.Y));
        FillRectangle(context, tint, new(high.X, low.Y), new(DarkExtent, high.Y));
    }

    private void FillRectangle(DrawContext context, Colour tint, Vector2 from, Vector2 to) =>
        DrawQuad(context, tint, from, new(from.X, to.Y), to, new(to.X, from.Y));

    private void FillCorner(DrawContext context, Colour tint, Vector2 place, Vector2 way)
    {
        var corner = place + way * HalfSpace;
        // The badge at the lower right of a piece stays lit, too.
        if (way == new Vector2(1, -1))
            DrawQuad(context, tint, corner,
                place + new Vector2(14, -HalfSpace), place + new Vector2(35, -42.5f), place + new Vector2(HalfSpace, -32.5f));
        else DrawQuad(context, tint, corner, place with { Y = corner.Y }, corner with { Y = place.Y + way.Y * HalfSide }, corner);
    }

    private void DrawQuad(DrawContext context, Colour tint, Vector2 a, Vector2 b, Vector2 c, Vector2 d)
    {
        var white = context.Device.White;
        var corners = context.Batcher.ReserveQuads(white, 1, tint);
        Span<Vector2> places = [a, b, c, d];
        for (var i = 0; i < places.Length; i++)
            (corners[i].Position, corners[i].Uv) = (Vector3.Transform(new Vector3(places[i], 0), Node.WorldMatrix), white.FractionToUv(0.5f, 0.5f));
    }
}
