namespace Rokkaku.Rules.Wire.Requests;

/// <summary>Asks for the draws on offer.</summary>
[ApiPath("api/gasha/list.json")]
public sealed class ApiGashaList : ApiRequest<GachaListResponse>;

/// <summary>Draws one unit or ten. The path names the type of draw and the way to pay. Combinations that don't exist have an empty path.</summary>
[ApiPath(
    "api/gasha/normalcoin.json", "api/gasha/normalcoinmulti.json", "api/gasha/normaldia.json", "api/gasha/normaldiamulti.json",
    "api/gasha/normalpaiddia.json", "api/gasha/normalpaiddiamulti.json", "api/gasha/normalticket.json", "api/gasha/normalticketmulti.json",
    "api/gasha/premiumcoin.json", "api/gasha/premiumcoinmulti.json", "api/gasha/premiumdia.json", "api/gasha/premiumdiamulti.json",
    "api/gasha/premiumpaiddia.json", "api/gasha/premiumpaiddiamulti.json", "api/gasha/premiumticket.json", "api/gasha/premiumticketmulti.json",
    "api/gasha/boxcoin.json", "", "api/gasha/boxdia.json", "",
    "api/gasha/boxpaiddia.json", "", "api/gasha/boxticket.json", "",
    "", "", "", "api/gasha/stepdiamulti.json",
    "", "api/gasha/steppaiddiamulti.json", "", "api/gasha/stepticketmulti.json",
    "", "", "api/gasha/stampdia.json", "api/gasha/stampdiamulti.json",
    "api/gasha/stamppaiddia.json", "api/gasha/stamppaiddiamulti.json", "api/gasha/stampticket.json", "api/gasha/stampticketmulti.json")]
public sealed class ApiGasha : ApiRequest<ApiGasha.Response>
{
    private static readonly GachaType[] gachaTypesInPathOrder =
        [GachaType.Normal, GachaType.Premium, GachaType.Box, GachaType.StepUp, GachaType.Stamp];
    private static readonly int pathsPerGachaType = Enum.GetValues<GachaKind>().Length;

    public int gasha_id;

    /// <summary>The id of the ticket with which the player pays; 0 for other ways to pay.</summary>
    public int gasha_ticket_id;

    /// <summary>The player's step in a step-up or stamp draw, and how many times the player has used this draw, including this time.</summary>
    public int step, count;
    public string? gasha_token;

    public GachaType Type => gachaTypesInPathOrder[ChosenPathIndex / pathsPerGachaType];

    public GachaKind Kind => (GachaKind)(ChosenPathIndex % pathsPerGachaType);

    public static ApiGasha CreateRequest(GachaInfo info, GachaKindInfo kind)
    {
        var row = Array.IndexOf(gachaTypesInPathOrder, info.Type);
        return new()
        {
            ChosenPathIndex = row < 0 ? row : row * pathsPerGachaType + (int)kind.kind,
            gasha_id = info.Id,
            gasha_ticket_id = kind.id,
            step = info.u_gasha?.step ?? 0,
            count = (info.u_gasha?.count ?? 0) + 1,
        };
    }

    public sealed class Response : ResponseWithRewards
    {
        public string? gasha_token;
        public U_Gasha[]? u_gasha;
        public U_GashaBox[]? u_gasha_box;
        public UnitGetInfo[]? unit_get_info;
    }
}

/// <summary>A reply with the token for the next request about a draw.</summary>
public class NextDrawTokenResponse : ApiResponse
{
    public string? gasha_token;
}

/// <summary>Asks which draw the tutorial offers, and what it contains.</summary>
[ApiPath("api/tutorial/gashalist.json")]
public sealed class ApiTutorialGashaList : ApiRequest<GachaListResponse>;

/// <summary>Draws a unit in the tutorial. The player can repeat it, and gets a unit only with <see cref="ApiTutorialGashaDecide"/>.</summary>
[ApiPath("api/tutorial/gashaboxticket.json")]
public sealed class ApiTutorialGashaBoxTicket : ApiRequest<ApiTutorialGashaBoxTicket.Response>
{
    public int gasha_id, gasha_ticket_id;
    public string? gasha_token;

    public sealed class Response : NextDrawTokenResponse
    {
        public ulong unit_id;
    }
}

/// <summary>Gives the player the unit that was drawn last in the tutorial, and takes the ticket for it.</summary>
[ApiPath("api/tutorial/gashadecide.json")]
public sealed class ApiTutorialGashaDecide : ApiRequest<NextDrawTokenResponse>
{
    public string? gasha_token;
}
