namespace Rokkaku.Rules.Json;

/// <summary>A place in a JSON text where something else was expected.</summary>
public sealed record JsonProblem(string Path, long Position, int Line, string Expected)
{
    public override string ToString() => $"line {Line}, {Path}: expected {Expected}";
}
