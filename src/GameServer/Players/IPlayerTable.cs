namespace Rokkaku.GameServer.Players;

internal interface IPlayerTable
{
    /// <summary>What a reply usually shows of the table: the changed rows, or the row itself if the table has only one for each player.</summary>
    object ReplyValue { get; }

    /// <summary>Returns the text to store, or null to keep the stored text.</summary>
    byte[]? TextToStore();
}
