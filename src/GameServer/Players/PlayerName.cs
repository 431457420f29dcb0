namespace Rokkaku.GameServer.Players;

public static class PlayerName
{
    public const int LongestName = 12;

    public static bool IsFit(string? name) =>
        !string.IsNullOrWhiteSpace(name) && name.Length <= LongestName && !name.Any(char.IsControl);
}
