namespace Rokkaku.Game.Shop.Diamonds;

/// <summary>A store that takes the money for purchases. When a purchase succeeds, the game server has credited it already.</summary>
internal interface IStore
{
    bool IsInitialized { get; }

    /// <summary>Whether the store couldn't be reached, and waiting doesn't help.</summary>
    bool HasFailedToInitialize { get; }

    /// <returns>Null for a product that the store doesn't know.</returns>
    PendingPurchase? Buy(string productKey);
}

/// <summary>A purchase that the player has begun.</summary>
internal sealed class PendingPurchase
{
    public bool IsDone { get; set; }

    /// <summary>Why the purchase has failed; null if it has succeeded or isn't done yet.</summary>
    public string? Error { get; set; }
}
