using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Client;

/// <summary>Handles the requests that lead from the start of the game to a running session.</summary>
internal static class StartupRequestHooks
{
    private const int AfterLessonsStep = 300, TutorialEndStep = 9999;

    private static Session Session => WebApiManager.Session;

    private static ServerInfo ServerInfo => WebApiManager.ServerInfo;

    [OnReply]
    internal static void ApplyReply(ApiAuth request, ApiAuth.Response reply)
    {
        var options = AppClient.AppOptions;
        // Another player plays here now, and starts with default options.
        if (options.PublicId != 0 && options.PublicId != reply.public_id) AppClient.ResetOptions();
        Session.PublicId = options.PublicId = reply.public_id;
    }

    [OnReply]
    internal static void ApplyReply(ApiRegist request, ApiResponse reply) =>
        AppClient.AppOptions.TutorialStep = Math.Min(AppClient.AppOptions.TutorialStep, 1);

    [OnReply]
    internal static void ApplyReply(ApiMaster request, MasterReply reply)
    {
        if (ServerInfo.MasterLastUpdated == ServerInfo.DefaultMasterLastUpdated || ServerInfo.MasterResponse is null)
            ServerInfo.MasterResponse = reply;
        else ServerInfo.MasterResponse.Merge(reply);
        // The dates tell the server which tables the game uses. So they don't change while the old tables are in use.
        if (!ResourceManager.IsMasterDataReady)
            (ServerInfo.MasterLastUpdated, ServerInfo.MasterOpDate) = (reply.master_last_updated, reply.master_op_date);
        ServerInfo.AssetBundleVersion = long.TryParse(reply.asset_bundle_version, out var version) ? version : 0;
        var options = AppClient.AppOptions;
        ServerInfo.IsReboot = reply.is_reboot || options.TitleBGAsset != reply.title_template_dn;
        ServerInfo.TitleTemplateIdentifier = options.TitleBGAsset = reply.title_template_dn;
        (ServerInfo.MansionTemplateIdentifier, ServerInfo.IsShopOpen) = (reply.bg_template_dn, reply.is_shop_open);
        options.Save();
    }

    [OnReply]
    internal static void ApplyReply(ApiPlayer request, PlayerSnapshot reply)
    {
        (Session.TransferCode, Session.EventShopLimitFlag, Session.ExploreInfoTable, Session.SpentThisMonth) =
            (reply.transfer_code, reply.event_shop_limit_flag, reply.explore_info, reply.this_month_charge);
        if (reply.u_player is { } player) ApplyTutorial(player, reply.u_story_card?.Any(static row => row.clear_flag) == true);
    }

    /// <param name="player">The player's row on the server.</param>
    /// <param name="hasPlayed">
    /// Whether the player has cleared a step of a story card. Players who did so before the tutorial existed don't have to play it.
    /// </param>
    private static void ApplyTutorial(U_Player player, bool hasPlayed)
    {
        var options = AppClient.AppOptions;
        if (player.tutorial_progress != 0) options.TutorialStep = player.tutorial_progress;
        if (options.TutorialStep == 0 || (hasPlayed && options.TutorialStep < AfterLessonsStep)) options.TutorialStep = TutorialEndStep;
        if (options.TutorialStep != player.tutorial_progress)
            WebApiManager.Post(new ApiTutorialProgress { tutorial_progress = options.TutorialStep });
    }
}
