namespace Rokkaku.Rules.Json;

/// <summary>A place in a JSON text that does not fit the record read from it.</summary>
public sealed record JsonProblem(string Path, long Position, int Line, string Expected)
{
    public override string ToString() => $"line {Line}, {Path}: expected {Expected}";
}
