namespace Rokkaku.Rules.Wire.Requests;

/// <summary>The state of the party on the roof, with its decoration and stickers.</summary>
public sealed class PartyResponse : ApiResponse
{
    public PartyInfo? party_info;
    public U_PartyDecoItem? u_party_deco_item;
    public U_PartySticker[]? u_party_sticker;
}

[ApiPath("api/party/list.json")]
public sealed class ApiPartyList : ApiRequest<PartyResponse>;

/// <summary>Chooses the decoration of the party.</summary>
[ApiPath("api/party/decoitem.json")]
public sealed class ApiPartyDecoItem : ApiRequest<ApiPartyDecoItem.Response>
{
    public int party_deco_item_id;

    public sealed class Response : ApiResponse
    {
        public U_PartyDecoItem? u_party_deco_item;
    }
}

/// <summary>Replaces all stickers on the party's board.</summary>
[ApiPath("api/party/stickerset.json")]
public sealed class ApiPartyStickerSet : ApiRequest<ApiPartyStickerSet.Response>
{
    public U_PartySticker[] sticker_list = [];

    public sealed class Response : ApiResponse
    {
        public U_PartySticker[]? u_party_sticker;
    }
}

/// <summary>A request with up to ten guests for the party. Places that stay empty are 0.</summary>
public abstract class PartyInviteRequestBase<TResponse> : ApiRequest<TResponse>
    where TResponse : PartyGuestsResponse, new()
{
    public ulong unit_id1, unit_id2, unit_id3, unit_id4, unit_id5, unit_id6, unit_id7, unit_id8, unit_id9, unit_id10;

    public ulong[] Guests
    {
        get => [unit_id1, unit_id2, unit_id3, unit_id4, unit_id5, unit_id6, unit_id7, unit_id8, unit_id9, unit_id10];
        init
        {
            ulong At(int place) => value.ElementAtOrDefault(place);
            (unit_id1, unit_id2, unit_id3, unit_id4, unit_id5) = (At(0), At(1), At(2), At(3), At(4));
            (unit_id6, unit_id7, unit_id8, unit_id9, unit_id10) = (At(5), At(6), At(7), At(8), At(9));
        }
    }
}

public class PartyGuestsResponse : ApiResponse
{
    public U_PartyInviteUnit? u_party_invite_unit;
}

[ApiPath("api/party/invite.json")]
public sealed class ApiPartyInvite : PartyInviteRequestBase<PartyGuestsResponse>;

/// <summary>Changes the guests during the party.</summary>
[ApiPath("api/party/reinvite.json")]
public sealed class ApiPartyReinvite : PartyInviteRequestBase<ApiPartyReinvite.Response>
{
    public sealed class Response : PartyGuestsResponse
    {
        public U_PartyPoint? u_party_point;
    }
}

[ApiPath("api/party/start.json")]
public sealed class ApiPartyStart : ApiRequest<ApiPartyStart.Response>
{
    public sealed class Response : ResponseWithMansionGrowth
    {
        public ulong[]? get_box_no_list;
        public PartyInfo? party_info;
    }
}

/// <summary>Ends the party early.</summary>
[ApiPath("api/party/retire.json")]
public sealed class ApiPartyRetire : ApiRequest<PartyResponse>;
