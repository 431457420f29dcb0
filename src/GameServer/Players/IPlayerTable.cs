namespace Rokkaku.GameServer.Players;

internal interface IPlayerTable
{
    /// <summary>The part of the table that a reply shows: the changed rows, or the whole record if the table has only one.</summary>
    object ReplyValue { get; }

    /// <summary>Returns the text to store, or null if the stored text is still right.</summary>
    byte[]? TextToStore();
}
