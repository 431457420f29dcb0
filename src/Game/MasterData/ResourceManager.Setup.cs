using Rokkaku.Game.Framework.Resources;
using Rokkaku.Game.Title;
using Rokkaku.Platform.Assets;
using Rokkaku.Rules.Json;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.MasterData;

/// <summary>Builds the master data from the server's reply and from text files, and loads the player's rows.</summary>
public sealed partial class ResourceManager
{
    private const string LangSuffix = "JPN";
    private const float MasterRetryPause = 1, PlayerRetryPause = 2;

    private bool isTextTableReady, isMasterDataReady, isMasterDataLoading, isPlayerDataReady, isPlayerUnregistered;
    private TextDatabase texts = new();

    /// <summary>
    /// Whether the master data may be requested from the server. The title sets this when the player starts the game or moves an account here.
    /// </summary>
    public static bool IsReadyToSetupMaster { get => Instance.isReadyToSetupMaster; set => Instance.isReadyToSetupMaster = value; }

    public static bool IsMasterDataReady => Instance.isMasterDataReady;

    public static bool IsPlayerDataReady => Instance.isPlayerDataReady;

    /// <summary>Whether the last login by <see cref="CoSetupPlayerData"/> failed because the server knew no player for this installation.</summary>
    public static bool IsPlayerUnregistered => Instance.isPlayerUnregistered;

    /// <summary>Whether the game has to restart after it has downloaded new bundles.</summary>
    public static bool AssetBundleReboot => Instance.assetbundleReboot;

    public static string FontCharacters { get => Instance.fontCharacters; private set => Instance.fontCharacters = value; }

    private bool isReadyToSetupMaster, assetbundleReboot;
    private string fontCharacters = "";

    private static bool IsAtTitle => World.Current.SceneName == nameof(TitleScene);

    public IEnumerator<Wait?> CoSetupTextTable(bool force)
    {
        if (isTextTableReady && !force) yield break;
        isTextTableReady = false;
        var load = LoadAssetAsync<TextAsset>("TextBuiltIn" + LangSuffix)!;
        yield return Wait.Until(() => load.IsDone);
        var database = new TextDatabase();
        SetupTableOrLog("TextBuiltIn", () => database.SetupBuiltIn(load.GetAsset<TextAsset>()?.Text ?? "[]"));
        SetupTableOrLog("TextCommon", () => database.SetupCommon(LoadResource<TextAsset>("TextCommon" + LangSuffix)?.Text ?? "[]"));
        texts = database;
        isTextTableReady = true;
    }

    public IEnumerator<Wait?> CoSetupMasterData(bool force)
    {
        while (isMasterDataLoading) yield return null;
        if (isMasterDataReady && !force) yield break;
        (isPlayerDataReady, isMasterDataReady, isMasterDataLoading) = (false, false, true);
        yield return Wait.Until(() => isTextTableReady);
        AssetBundleManager.LoadFromCache();
        // At the title, the player may have pressed the start button already. That has set the property to true, and it must stay so.
        IsReadyToSetupMaster |= force || !IsAtTitle;
        yield return Wait.PatientlyUntil(() => IsReadyToSetupMaster);
        // Runs as a part of this routine, without StartRoutine: so it stops when this routine does, and its exceptions end this routine. The same
        // goes for the tables below.
        for (var request = CoRequestMaster(); request.MoveNext();) yield return request.Current;
        if (WebApiManager.ServerInfo.ServiceOver) yield break;
        var reply = WebApiManager.ServerInfo.MasterResponse!;
        var folder = reply.asset_bundle_version == "" ? "" : reply.asset_bundle_version + "/";
        AssetBundleManager.SetURL(reply.base_url_assetbundle, $"AssetBundles/{folder}{AssetBundleManager.PlatformFolderForAssetBundles}/", 1);
        var master = new MasterDatabase(texts) { AssetBundleVersion = WebApiManager.ServerInfo.AssetBundleVersion };
        for (var tables = CoSetupTables(master, MasterTableList.ListSentTables(master), reply); tables.MoveNext();) yield return tables.Current;
        master.CharacterDatabase.Enemies.TransferPieceHelpData(World.Preferences.Has, World.Preferences.Delete, World.Preferences.SetInt);
        for (var tables = CoSetupTables(master, MasterTableList.ListTextFileTables(master), null); tables.MoveNext();) yield return tables.Current;
        yield return StartRoutine(CoSetupFontCharacters());
        master.FinishSetup();
        AppClient.AppSettings.SetMaster(master);
        SetPlayerState(AppClient.AppSettings);
        (isMasterDataReady, isMasterDataLoading) = (true, false);
        if (!IsAtTitle) yield return StartRoutine(CoSetupPlayerData());
    }

    /// <summary>Reads the text files of the master data again, since a download may have changed them.</summary>
    public IEnumerator<Wait?> CoUpdateTextTable()
    {
        yield return StartRoutine(CoSetupTables(Master, MasterTableList.ListTextFileTables(Master), null));
        yield return StartRoutine(CoSetupFontCharacters());
    }

    public IEnumerator<Wait?> CoSetupFontCharacters()
    {
        var load = LoadAssetAsync<TextAsset>("FontCharacaterSetR")!;
        yield return Wait.Until(() => load.IsDone);
        FontCharacters = load.GetAsset<TextAsset>()?.Text ?? "";
    }

    /// <summary>Logs in and loads the player's rows, without which the game can't be entered.</summary>
    public IEnumerator<Wait?> CoSetupPlayerData()
    {
        AppClient.AppSettings.Load();
        isPlayerDataReady = false;
        AppClient.TempLoginBonus.Load();
        if (AppClient.AppOptions.Uuid is { Length: > 0 })
        {
            var auth = WebApiManager.Post(new ApiAuth());
            yield return Wait.Until(() => auth.IsDone);
            isPlayerUnregistered = auth.StatusCode == WebApiStatus.PlayerException;
        }
        yield return StartRoutine(CoReloadPlayer());
    }

    /// <summary>
    /// Requests the player's rows until they arrive. Gives up if the player isn't logged in, the game restarts or the service has ended.
    /// </summary>
    public IEnumerator<Wait?> CoReloadPlayer()
    {
        // The loop ends when the player logs out, because the next login requests its own rows.
        var session = WebApiManager.Session;
        while (session.IsAuthorized && session == WebApiManager.Session && !AppClient.IsRestart && !WebApiManager.ServerInfo.ServiceOver)
        {
            var player = WebApiManager.Post(new ApiPlayer());
            yield return Wait.Until(() => player.IsDone);
            if (player.StatusCode == WebApiStatus.OK)
            {
                AppClient.AppSettings.Load(player.Response);
                AppClient.AppOptions.Save();
                isPlayerDataReady = true;
                if (AppClient.ServerPoller.ReqWebApiDate == ServerPoller.ReqWebApiDateState.None)
                    AppClient.ServerPoller.ReqWebApiDate = ServerPoller.ReqWebApiDateState.Start;
                break;
            }
            yield return Wait.Seconds(PlayerRetryPause);
        }
    }

    public void OnLogout()
    {
        isMasterDataReady = isMasterDataLoading = isPlayerDataReady = false;
        IsReadyToSetupMaster = false;
        AppClient.ServerPoller.ResetDateRequests();
    }

    /// <summary>Tells the player that a download of bundles or of their index has failed. The caller tries again when the dialog is closed.</summary>
    public static IEnumerator<Wait?> OnWebRequestError(long responseCode)
    {
        yield return Windows.ShowNotice(responseCode == AssetBundleManager.NoSpaceStatus
            ? AppText.BuiltIn("StorageWarning")
            : AppText.BuiltIn("ConnectionError", responseCode));
    }

    protected override void OnStarted() => AssetBundleManager.Initialize(OnWebRequestError);

    private IEnumerator<Wait?> CoRequestMaster()
    {
        var server = WebApiManager.ServerInfo;
        assetbundleReboot = false;
        while (true)
        {
            var known = server.MasterLastUpdated;
            var master = WebApiManager.Post(new ApiMaster());
            yield return Wait.Until(() => master.IsDone);
            var isGood = master.StatusCode == WebApiStatus.OK && !server.ServiceOver;
            assetbundleReboot |= isGood && server.IsReboot;
            if (isGood && known != ServerInfo.DefaultMasterLastUpdated && known != server.MasterLastUpdated)
            {
                // This reply has only the rows that have changed, so it doesn't tell which were removed. All master data is requested again.
                server.MasterLastUpdated = ServerInfo.DefaultMasterLastUpdated;
                continue;
            }
            if (isGood || server.ServiceOver) yield break;
            yield return Wait.Seconds(MasterRetryPause);
        }
    }

    // The list has each table after those that it needs, so one pass is enough.
    private IEnumerator<Wait?> CoSetupTables(MasterDatabase master, IReadOnlyList<MasterDataSetupInfo> tables, MasterReply? reply)
    {
        Utils.CheckCoroutineReturnTimingSetup();
        foreach (var table in tables)
        {
            if (Utils.CheckCoroutineReturnTiming(0.02f)) yield return null;
            if (reply is not null && table.Setup2?.Invoke(reply) == true) continue;
            if (LoadAsset<TextAsset>(table.AssetName) is { } text) SetupTableOrLog(table.AssetName, () => table.Setup(text.Text));
        }
    }

    private void SetupTableOrLog(string table, Action setup)
    {
        try
        {
            setup();
        }
        catch (Exception broken) when (broken is JsonProblemException or FormatException)
        {
            World.Log($"{table}: {broken.Message}");
        }
    }
}
