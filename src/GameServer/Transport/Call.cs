using Rokkaku.GameServer.Store;

namespace Rokkaku.GameServer.Transport;

/// <summary>A request while the server works on it.</summary>
public sealed class Call(ServerContext context, RequestHeaders headers)
{
    private PlayerRows? rows;

    public ServerContext Server => context;

    public RequestHeaders Headers => headers;

    /// <summary>The time in Japan, the same throughout the request.</summary>
    public DateTime JapanNow { get; } = context.JapanNow;

    public Random Random => context.Options.Random;

    /// <summary>The public id of the player who sends the request; 0 if the request needs no login.</summary>
    public long PlayerId { get; init; }

    /// <summary>The player's tables as they were before the request; empty if the request needs no login.</summary>
    public StoredPlayer TablesBefore { get; init; } = StoredPlayer.None;

    public PlayerRows Player => rows ??= new PlayerRows(TablesBefore);

    /// <summary>Changes outside the player's own tables. They are stored in one transaction with the changes to these tables.</summary>
    public Action<DatabaseConnection>? DatabaseChanges { get; private set; }

    /// <summary>The experience that the house has gained with this request.</summary>
    public int GainedMansionExp { get; set; }

    /// <summary>Whether the rewards that are being given count as paid for. Then they don't expire in the present box.</summary>
    public bool AreRewardsPaidFor { get; set; }

    /// <summary>The first part of a long reply, which other replies can share.</summary>
    public ReusableReplyStart? PreparedReplyStart { get; set; }

    /// <summary>Cookies that go out with the reply. Only requests that need no login can set them.</summary>
    public List<string> ReplyCookies { get; } = [];

    public void AddDatabaseChange(Action<DatabaseConnection> change) => DatabaseChanges += change;

    /// <summary>
    /// Refuses the request if the client has old content, because prices and characters may have changed. Requests that end a battle don't call
    /// this, so that a battle in progress still counts.
    /// </summary>
    public void RefuseOldContent()
    {
        if (headers.MasterLastUpdated != DateText.FormatDate(context.Master.LastUpdated)) throw RefusalException.OldContent();
    }
}
