/*
 * Checks each value that players set about themselves, then writes it to their row. Checks come
 * before writes and payments in every method. Refused names, greetings and dates share
 * RefuseUnless, while stamina and badges use RequestCheck with its chained conditions and prices.
 */
using System.Globalization;

namespace Rokkaku.GameServer.Requests;

/// <summary>Answers the requests about a player's name, greeting, birthday, stamina and badge.</summary>
internal static class PlayerEndpoints
{
    private const int TextRefusedCode = 2;
    private const int BirthdayKnownCode = 35;

    [Answer]
    internal static ApiResponse Answer(Call call, ApiPlayerName request)
    {
        RefuseUnless(PlayerTextRules.IsAllowed(request.player_name, ApiPlayerName.LongestName), "その なまえは つかえません。\nべつの なまえを 入れてください。");
        call.Player.Player.player_name = request.player_name;
        return new();
    }

    [Answer]
    internal static ApiResponse Answer(Call call, ApiPlayerGreetings request)
    {
        RefuseUnless(PlayerTextRules.IsAllowed(request.greetings, ApiPlayerGreetings.LongestGreetings), "その あいさつは つかえません。\nべつの ことばを 入れてください。");
        call.Player.Player.greetings = request.greetings;
        return new();
    }

    [Answer]
    internal static ApiResponse Answer(Call call, ApiPlayerBirthday request)
    {
        // A birthday can be set only once. Null and an empty text both count as not set.
        if (call.Player.Player.birthday is { Length: > 0 })
            throw new RefusalException(WebApiStatus.PlayerException, BirthdayKnownCode, "生まれた日は もう 入っています。\nあとから なおすことは できません。");
        // Accepts exactly eight digits that form a real date, so 20010230 fails.
        var isDate = DateTime.TryParseExact(request.birthday, "yyyyMMdd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var day);
        // The first year allowed is 1901, and the day may not lie in the future by Japan's clock.
        RefuseUnless(isDate && day <= call.JapanNow && day.Year > 1900, "その 日づけは ありません。");
        call.Player.Player.birthday = request.birthday;
        return new();
    }

    [Answer]
    internal static ApiPlayerStamina.Response Answer(Call call, ApiPlayerStamina request)
    {
        var settings = call.Server.Master.Data.GlobalSettings;
        // Natural recovery is applied first, so that the check sees the current total. The whole
        // amount must fit: with a maximum of 100 and an amount of 50, a total of 50 may buy and a
        // total of 51 may not.
        new RequestCheck(call, WebApiStatus.PlayerException)
            .Require(Stamina.StoredTotal(Stamina.RecoverPlayer(call)) + settings.StaminaRecoveryAmount <= Stamina.MaxPoints, "おなかは もう いっぱいです。")
            .TakePrice(RewardTypeId.Dia, settings.StaminaRecoveryPrice);
        // Added only after the price has been taken.
        Stamina.Add(call, settings.StaminaRecoveryAmount);
        return new();
    }

    [Answer]
    internal static ApiBadgeSet.Response Answer(Call call, ApiBadgeSet request)
    {
        // Badge 0 means wearing none, so it needs no ownership.
        new RequestCheck(call, WebApiStatus.BadgeException)
            .Require(request.badge_id == 0 || call.Player.Badges.Find(row => row.badge_id == request.badge_id) is not null, "その バッジは もっていません。");
        call.Player.Player.equip_badge_id = request.badge_id;
        return new();
    }

    /// <summary>
    /// Throws with the code for refused text, which also serves for an impossible birthday.
    /// </summary>
    private static void RefuseUnless(bool isFit, string message)
    {
        if (!isFit) throw new RefusalException(WebApiStatus.PlayerException, TextRefusedCode, message);
    }
}
