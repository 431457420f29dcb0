/*
 * Checks the table of cues against the sounds that the game names and those that SoundKit can
 * make, and then reads a small made sheet as the game does. The first two tests work on the real
 * sound folder, so they fail when a cue, a SoundId or a sound is added without its counterpart.
 */
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Platform.Audio;
using Rokkaku.Sound;
using Rokkaku.Sound.Cues;

namespace Rokkaku.Tools.Tests.Sound;

public class CueSheetMakerTests
{
    private static readonly string Folder = ContentFolder.PathOf("sound");
    private static readonly CueTable Table = CueTable.Load(Folder);

    [Fact]
    public void EverySoundOfTheGameHasOneCueAndNoCueLacksASound()
    {
        var cues = Table.Sheets.Values.Append(Table.Character).SelectMany(s => s.Keys);
        // Both lists keep repetitions, so a cue that stands in two sheets fails like a missing
        // one.
        Assert.Equal(Enum.GetNames<SoundId>().Where(n => n != nameof(SoundId.None)).Order(), cues.Order());
    }

    [Fact]
    public void CuesPlayOnlyWhatThereIs()
    {
        var known = SoundKit.Load(Folder).Names.ToHashSet();
        // Characters have their own cues, which depend on the character and its totem, so they are
        // gathered for each of them.
        var cast = CharacterData.Characters.SelectMany(c => Table.Of(c.Key, c.Value.Totem).Values);
        var played = Table.Sheets.Values.SelectMany(s => s.Values).Concat(cast).SelectMany(t => CueScore.Parse(t).Parts);
        Assert.Empty(played.Select(p => p.Sound).Where(s => !known.Contains(s)).Distinct());
    }

    [Fact]
    public void ASheetCanBeReadByTheGame()
    {
        // SE_1 and SE_3 have the same score on purpose, and the voice stands between effects to
        // show that the order is kept.
        var cues = new Dictionary<string, string>
        {
            ["SE_1"] = "tick",
            ["SE_2"] = "tick tick@0.1 again@0.2",
            ["V_1"] = "talk_sumi_win",
            ["SE_3"] = "tick",
        };
        var maker = new CueSheetMaker(SoundKit.Load(Folder), new CueTable(new() { ["Few"] = cues }, []));

        // The sheet may still be loading when its first sound is needed.
        var sheet = CueSheet.ReadInBackground("Few", () => maker.Make("Few"));

        Assert.Equal(cues.Keys, sheet.Cues.Select(c => c.Name));
        Assert.Equal([CueCategory.Effect, CueCategory.Effect, CueCategory.Voice, CueCategory.Effect], sheet.Cues.Select(c => c.Category));
        // The loop ends where "again" stands: 0.2 seconds at 48000 samples a second are 9600
        // samples.
        Assert.Equal(9600, sheet.Find("SE_2")!.LoopEnd);
        Assert.Equal([0.31f, 0.4f], [sheet.Find("SE_1")!.Volume, sheet.Find("V_1")!.Volume]);
        // Equal scores share one wave object instead of holding the samples twice.
        Assert.Same(sheet.Find("SE_1")!.Wave, sheet.Find("SE_3")!.Wave);
    }
}
