namespace Rokkaku.Rules.Wire.Requests;

/// <summary>Asks for a new transfer code, with which the account can be moved to another device.</summary>
[ApiPath("api/transfer/publish.json")]
public sealed class ApiTransferPublish : ApiRequest<ApiTransferPublish.Response>
{
    public sealed class Response : ApiResponse
    {
        public string? transfer_code;
    }
}

/// <summary>Checks an account's transfer code, and asks for the token with which the account can be moved.</summary>
[ApiPath("api/transfer/confirm.json")]
public sealed class ApiTransferConfirm : ApiRequest<ApiTransferConfirm.Response>
{
    public long public_id;
    public string transfer_code = "";

    public sealed class Response : ApiResponse
    {
        public string? token;
        public string? player_name;
        public int mansion_level, free_dia, dia;
    }
}

/// <summary>Moves the account to this device.</summary>
[ApiPath("api/transfer/execute.json")]
public sealed class ApiTransferExecute : ApiRequest<ApiResponse>
{
    public long public_id;
    public string transfer_code = "";
    public string? token;
}

public sealed class AppleLinkResponse : ApiResponse
{
    public bool apple_is_login;
}

/// <summary>A request with the proof that the player has logged in with an account of another company.</summary>
public abstract class AppleLinkRequest : ApiRequest<AppleLinkResponse>
{
    public string authorizationCode = "", identityToken = "";
}

[ApiPath("api/transfer/appleregist.json")]
public sealed class ApiTransferAppleRegist : AppleLinkRequest;

[ApiPath("api/transfer/applechange.json")]
public sealed class ApiTransferAppleChange : AppleLinkRequest;

[ApiPath("api/transfer/applestatus.json")]
public sealed class ApiTransferAppleStatus : ApiRequest<AppleLinkResponse>;

[ApiPath("api/transfer/applecancel.json")]
public sealed class ApiTransferAppleCancel : ApiRequest<AppleLinkResponse>;

[ApiPath("api/twitter/status.json")]
public sealed class ApiTwitterStatus : ApiRequest<ApiTwitterStatus.Response>
{
    public sealed class Response : ResponseWithChallengeCounts
    {
        public bool is_login;
    }
}
