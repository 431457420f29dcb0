namespace Rokkaku.Content.Check;

/// <summary>One place in the content that has to be changed.</summary>
public sealed record Mistake(string File, int Line, string Item, string Field, string Expected)
{
    public override string ToString() =>
        $"{File}:{Line}: {string.Join(", ", new[] { Item, Field, "expected " + Expected }.Where(part => part.Length > 0))}";
}
