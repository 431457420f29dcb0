using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Audio;

namespace Rokkaku.Game.Framework.Audio;

public sealed partial class AudioManager
{
    /// <summary>The start of the message that is logged for a missing sound.</summary>
    public const string MissingSoundLogPrefix = "No sound ";

    private readonly List<CueSheet> loadingSheets = [];
    private readonly HashSet<(string, SoundId)> loggedMissingSounds = [];

    /// <summary>Holds the loaded cue sheets. No sound can be played until this is set.</summary>
    public LoadedCueSheets? LoadedSheets { get; set; }

    public bool IsReady => LoadedSheets.Exists();

    public bool IsLoadingCueSheets => loadingSheets.Count > 0;

    public IReadOnlyList<CueSheet> GetLoadedCueSheets() => LoadedSheets?.Sheets ?? [];

    /// <summary>Whether a loaded cue sheet has the sound.</summary>
    public bool HasSound(SoundId sound) => FindCueOrNull(sound) is not null;

    /// <summary>Loads a cue sheet in the background. Skips a missing one, even if <paramref name="throwError"/> is set.</summary>
    public void AddCueSheet(string name, bool throwError)
    {
        if (LoadedSheets is null || LoadedSheets.Find(name) is not null || ResourceManager.LoadAsset<BytesAsset>(name) is not { } file) return;
        var sheet = CueSheet.ReadInBackground(name, file.Read);
        // Without a sound device, as in tests, the game waits for the sheet, so that loading takes the same number of frames each time.
        if (!World.GetMixer().HasDevice) sheet.Wait();
        LoadedSheets.Add(sheet);
        loadingSheets.Add(sheet);
    }

    public void RemoveCueSheet(string name) => LoadedSheets?.Remove(name);

    public void LoadCharaAudio(ulong charaId, bool throwError)
    {
        if (charaId != 0) AddCueSheet(CharaSheetName(charaId), throwError);
    }

    public void UnloadCharaAudio(ulong charaId)
    {
        if (charaId != 0) RemoveCueSheet(CharaSheetName(charaId));
    }

    /// <summary>Loads these cue sheets and removes all others.</summary>
    public void MatchCueSheets(List<string> cueSheets)
    {
        foreach (var sheet in GetLoadedCueSheets().Reverse().Where(s => !cueSheets.Contains(s.Name)).ToArray()) RemoveCueSheet(sheet.Name);
        foreach (var name in cueSheets) AddCueSheet(name, true);
    }

    private static string CharaSheetName(ulong unitId) => $"Chara{unitId}";

    private void UpdateLoadingSheets()
    {
        for (var i = loadingSheets.Count - 1; i >= 0; i--)
        {
            if (loadingSheets[i].IsLoading) continue;
            if (loadingSheets[i].Failure is { } failure) World.Log(failure.Message);
            loadingSheets.RemoveAt(i);
        }
    }

    private Cue? FindCue(string cueSheet, SoundId sound) => LoadedSheets?.Find(cueSheet)?.Find(NameOf(sound)) ?? LogMissing(cueSheet, sound);

    private Cue? FindCue(SoundId sound) =>
        FindCueOrNull(sound) ?? LogMissing(string.Join(", ", GetLoadedCueSheets().Select(static sheet => sheet.Name)), sound);

    private Cue? FindCueOrNull(SoundId sound)
    {
        var name = NameOf(sound);
        foreach (var sheet in GetLoadedCueSheets())
            if (sheet.Find(name) is { } cue) return cue;
        return null;
    }

    /// <summary>Logs that a sound wasn't found in these cue sheets, but only the first time. While no sheet is loaded, logs nothing.</summary>
    private Cue? LogMissing(string sheets, SoundId sound)
    {
        if (sound != SoundId.None && GetLoadedCueSheets().Count > 0 && loggedMissingSounds.Add((sheets, sound)))
            World.Log($"{MissingSoundLogPrefix}{sound} ({(int)sound}) in {sheets}");
        return null;
    }

    private static string NameOf(SoundId sound) => Enum.GetName(sound) ?? "";
}
