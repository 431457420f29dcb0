using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Party;

/// <summary>One thing that the beginning of a party takes.</summary>
/// <param name="Key">Its picture and its texts end with it.</param>
public sealed record PartyCost(string Key, int Have, int Price)
{
    public int Lacking => Math.Max(0, Price - Have);

    /// <summary>Points, invitation cards when somebody is invited, and points for what stands on the roof.</summary>
    public static PartyCost[] Of(GlobalSettings settings, U_PartyPoint? purse, int furniturePoints, bool hasGuests, PartyDecoItemInfo decoration) =>
    [
        new("PartyPoint", purse?.party_point ?? 0, settings.UsePartyPoint),
        new("InviteCard", purse?.invite_card ?? 0, hasGuests ? settings.UseInviteCard : 0),
        new("FurniturePoint", furniturePoints, decoration.UseDecoPoint),
    ];
}
