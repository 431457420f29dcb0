namespace Rokkaku.GameServer.Players;

internal interface IPlayerTable
{
    /// <summary>What a reply shows of the table: its changed rows, or the whole single record.</summary>
    object Shown { get; }

    /// <summary>The text to store, or null when nothing has changed.</summary>
    byte[]? TextToStore();
}
