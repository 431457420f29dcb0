/*
 * Holds requests that change the player's own data. Those that carry text start with an empty
 * string, and HasRequiredFields turns true once it is filled; their replies add nothing to
 * ApiResponse, while stamina and badge replies can bring a U_Player row.
 */
namespace Rokkaku.Rules.Wire.Requests;

[ApiPath("api/player/name.json")]
public sealed class ApiPlayerName : ApiRequest<ApiResponse>
{
    /// <summary>
    /// HasRequiredFields doesn't compare with this number, so a name of 13 characters still counts
    /// as present.
    /// </summary>
    public const int LongestName = 12;

    public string player_name = "";

    public override bool HasRequiredFields => player_name != "";
}

[ApiPath("api/player/greetings.json")]
public sealed class ApiPlayerGreetings : ApiRequest<ApiResponse>
{
    public const int LongestGreetings = 30;

    public string greetings = "";

    public override bool HasRequiredFields => greetings != "";
}

/// <summary>Stores the player's birthday, as eight digits. It can be set only once.</summary>
[ApiPath("api/player/birthday.json")]
public sealed class ApiPlayerBirthday : ApiRequest<ApiResponse>
{
    public string birthday = "";

    /// <summary>
    /// Tests only for the empty default, not for eight digits: "1" passes.
    /// </summary>
    public override bool HasRequiredFields => birthday != "";
}

/// <summary>Buys stamina with diamonds.</summary>
[ApiPath("api/player/stamina.json")]
public sealed class ApiPlayerStamina : ApiRequest<ApiPlayerStamina.Response>
{
    public sealed class Response : ApiResponse
    {
        public U_Player? u_player;
    }
}

/// <summary>Puts on a badge; 0 takes it off.</summary>
[ApiPath("/api/badge/set.json")]
public sealed class ApiBadgeSet : ApiRequest<ApiBadgeSet.Response>
{
    public ulong badge_id;

    public sealed class Response : ApiResponse
    {
        public U_Player? u_player;
    }
}
