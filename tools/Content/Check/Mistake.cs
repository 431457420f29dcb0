namespace Rokkaku.Content.Check;

/// <summary>A mistake in the content: where it is, and what was expected there.</summary>
public sealed record Mistake(string File, int Line, string Item, string Field, string Expected)
{
    public override string ToString() =>
        $"{File}:{Line}: {string.Join(", ", new[] { Item, Field, "expected " + Expected }.Where(part => part.Length > 0))}";
}
