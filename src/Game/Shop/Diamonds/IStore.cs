namespace Rokkaku.Game.Shop.Diamonds;

/// <summary>Whatever takes the money. What it calls bought the game server has credited already.</summary>
internal interface IStore
{
    bool IsInitialized { get; }

    /// <summary>It can't be reached, and won't be.</summary>
    bool HasFailed { get; }

    /// <returns>Null for a product that the store doesn't know.</returns>
    StorePurchase? Buy(string productKey);
}

/// <summary>A purchase on its way.</summary>
internal sealed class StorePurchase
{
    public bool IsDone { get; set; }

    /// <summary>Why nothing was bought; null when all went well.</summary>
    public string? Error { get; set; }
}
