namespace Rokkaku.Game.Party;

/// <summary>One of the things that it costs to start a party.</summary>
/// <param name="Key">Names the part of a template that shows it, and the text that says how much of it is missing.</param>
/// <param name="Have">How much of it the player has.</param>
/// <param name="Price">How much of it the party costs.</param>
public sealed record PartyCost(string Key, int Have, int Price)
{
    public int MissingAmount => Math.Max(0, Price - Have);

    /// <summary>Returns the costs of a party: party points, invitation cards if there are guests, and furniture points for the decoration.</summary>
    public static PartyCost[] GetPartyCosts(
        GlobalSettings settings, U_PartyPoint? purse, int furniturePoints, bool hasGuests, PartyDecoItemInfo decoration) =>
    [
        new("PartyPoint", purse?.party_point ?? 0, settings.UsePartyPoint),
        new("InviteCard", purse?.invite_card ?? 0, hasGuests ? settings.UseInviteCard : 0),
        new("FurniturePoint", furniturePoints, decoration.UseDecoPoint),
    ];
}
