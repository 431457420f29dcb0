using Rokkaku.GameServer.Store;

namespace Rokkaku.GameServer.Transport;

/// <summary>One request on its way through the server.</summary>
public sealed class Call(GameWorld world, RequestHeaders headers)
{
    private PlayerRows? rows;

    public GameWorld World => world;

    public RequestHeaders Headers => headers;

    /// <summary>Japanese local time, one for the whole request.</summary>
    public DateTime Now { get; } = world.Now;

    public Random Random => world.Options.Random;

    /// <summary>The public id of the player who asks.</summary>
    public long PlayerId { get; init; }

    /// <summary>The tables as they were before the request.</summary>
    public PlayerTables Before { get; init; } = PlayerTables.None;

    public PlayerRows Player => rows ??= new PlayerRows(Before);

    /// <summary>Rows beside the player's own that are stored in the same transaction.</summary>
    public Action<Connection>? Also { get; private set; }

    /// <summary>The experience that the house has gained with this request.</summary>
    public int MansionExp { get; set; }

    /// <summary>The player has paid for what this request brings.</summary>
    public bool IsPaid { get; set; }

    /// <summary>The first part of a long reply, made before.</summary>
    public ReadyText? Start { get; set; }

    /// <summary>Cookies that go out with the reply.</summary>
    public List<string> Cookies { get; } = [];

    public void Store(Action<Connection> change) => Also += change;

    /// <summary>
    /// Nobody pays, draws or begins a battle without today's prices and people. What was begun before the content changed still counts,
    /// and so does money that a store has taken.
    /// </summary>
    public void RefuseOldContent()
    {
        if (headers.MasterLastUpdated != DateText.Write(world.Master.LastUpdated)) throw Refusal.OldContent();
    }
}
