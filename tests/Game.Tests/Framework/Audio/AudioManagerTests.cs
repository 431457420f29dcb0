/*
 * Checks AudioManager by the return values of its play methods, its queries and the volume of its
 * music source. The constructor builds a World with the templates of the manager and its sheet
 * list, then adds two silent sheets made by Sheet, so no sound files are needed. PlaySound and
 * PlayVoice return the index of the source they use, or -1 when nothing is played. Tests let time
 * pass with world.Step, which also separates one frame's sounds from the next. World.Current and
 * AppClient.AppOptions are static and outlive a test.
 */
using Rokkaku.Game.Client;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Audio;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Tests.Framework.Audio;

public class AudioManagerTests
{
    /// <summary>
    /// Makes BindButton and SetCurrentPressSound callable from a test, so that one instance can
    /// bind a button while another chooses its sound.
    /// </summary>
    private sealed class Answering : EngineBehaviour
    {
        public void BindPress(Node button, Action pressed) => BindButton(button, pressed);

        public void Refuse() => SetCurrentPressSound(SoundId.SE_0040_Buzzer);
    }

    private const string Chara = "Chara10010000";
    private readonly List<string> log = [];
    private readonly World world;
    private readonly AudioManager audio;

    public AudioManagerTests()
    {
        world = World.Current = new World(1) { Log = log.Add };
        // Nothing keeps the reader here: constructing it on world.Assets is what lets the
        // templates below be loaded.
        _ = new XmlAssetReader(world.Assets, new ComponentTypes(typeof(AudioManager).Assembly));
        world.Assets.Log = _ => { };
        world.Assets.RegisterReader(".cues", file => new BytesAsset(file.AssetName, file.Read));
        var files = AssetSource.FromFolder(FindContent("builtin/framework")).Files.Where(f => f.AssetName is "AudioManager" or "CommonCueSheet");
        world.Assets.AddSource(new AssetSource("audio", files));
        audio = world.Assets.Load<Template>("AudioManager")!.Instantiate().Get<AudioManager>()!;
        audio.LoadedSheets = world.Assets.Load<Template>("CommonCueSheet")!.Instantiate().Get<LoadedCueSheets>();
        // Common has a cue for each SoundId, so while it is loaded a -1 from PlaySound comes from
        // a rule of the manager and not from a missing cue.
        audio.LoadedSheets!.Add(Sheet("Common", Enum.GetValues<SoundId>()));
        audio.LoadedSheets.Add(Sheet(Chara, SoundId.V_Skill, SoundId.V_TalkSkill));
        world.Step(0.02f);
    }

    [Fact]
    public void ASoundIsPlayedOnceAFrameEvenAsAVoice()
    {
        Assert.Equal(0, audio.PlaySound(SoundId.SE_0010_OK, false, 0, 0));
        Assert.Equal(-1, audio.PlaySound(SoundId.SE_0010_OK, false, 0, 0));
        Assert.Equal(-1, audio.PlayVoice(SoundId.SE_0010_OK, false));
        world.Step(0.02f);
        // The first sound lasts one second and still runs on source 0, so this one goes to source
        // 1.
        Assert.Equal(1, audio.PlaySound(SoundId.SE_0010_OK, false, 0, 0));
    }

    [Fact]
    public void APageAnswersForTheButtonsOfTheFooter()
    {
        var (footer, page, button) = (new Node("Footer").Add(new Answering()), new Node("Page").Add(new Answering()), new Node("BattleOk"));
        footer.BindPress(button, page.Refuse);
        // Runs the handler directly. The page's component chooses the buzzer although the footer's
        // component bound the button, and it must replace the usual OK sound.
        button.Get<ButtonBase>()!.onReleased!();
        Assert.Equal((true, false), (audio.IsPlayingSound(SoundId.SE_0040_Buzzer), audio.IsPlayingSound(SoundId.SE_0010_OK)));
    }

    [Fact]
    public void MusicThatWasStoppedComesBack()
    {
        audio.PlayBGM(SoundId.BGM_01_Title);
        audio.StopBGM();
        // The same track is asked for again, so a manager that skips the track it is already
        // playing has to forget it in StopBGM.
        audio.PlayBgm(SoundId.BGM_01_Title);
        Assert.True(audio.IsPlayingBGM);
    }

    [Fact]
    public void OnlyWhatIsOneTooManyIsCutOffAndSourcesKnowWhatTheyPlay()
    {
        var first = SoundId.SE_2101_BattleCommon_0001;
        for (var i = 0; i < Mixer.EffectLimit; i++) Assert.Equal(i, audio.PlaySound(first + i, false, 0, 0));
        audio.StopSound(5, first + 5);
        // Source 5 is free again, but the index after the last one used comes first. With this
        // sound exactly EffectLimit are playing, so nothing is cut off.
        Assert.Equal(Mixer.EffectLimit, audio.PlaySound(SoundId.SE_0020_OK2, false, 0, 0));
        Assert.True(audio.IsPlayingSound(0, first));
        // The oldest sound stops, but the new one uses a source that was free.
        Assert.Equal(5, audio.PlaySound(SoundId.SE_0010_OK, false, 0, 0));
        Assert.Equal((false, true), (audio.IsPlayingSound(first), audio.IsPlayingSound(first + 1)));

        // Index and sound must both match. Source 5 now plays SE_0010_OK, so a caller that still
        // holds the index for another sound can't stop it.
        audio.StopSound(5, first);
        Assert.True(audio.IsPlayingSound(SoundId.SE_0010_OK));
        audio.StopSound(5, SoundId.SE_0010_OK);
        Assert.False(audio.IsPlayingSound(SoundId.SE_0010_OK));
        Assert.False(audio.IsPlayingSound(99, first));
    }

    [Fact]
    public void AVoiceCanCutOffTheLastOneButNoLoop()
    {
        var loop = audio.PlayVoice(Chara, SoundId.V_TalkSkill, true, false);
        // V_TalkSkill is played again below, and in the same frame it would be refused with -1.
        world.Step(0.02f);
        var first = audio.PlayVoice(Chara, SoundId.V_TalkSkill, false, true);
        var second = audio.PlayVoice(Chara, SoundId.V_Skill, false, true);
        Assert.False(audio.IsPlayingVoice(first, SoundId.V_TalkSkill));
        Assert.True(audio.IsPlayingVoice(second, SoundId.V_Skill));
        Assert.True(audio.IsPlayingLoopVoice(loop, SoundId.V_TalkSkill));
        // Chara1 is only the beginning of a loaded sheet's name. Common does have V_Gift_1, but
        // the voice must not be taken from there instead.
        Assert.Equal(-1, audio.PlayVoice("Chara1", SoundId.V_Gift_1, false, false));
    }

    [Theory]
    [InlineData("ended"), InlineData("switched off"), InlineData("destroyed")]
    public void ALoopEndsWithWhoeverBeganIt(string way)
    {
        var page = new Node("Page").Add(new SoundSource());
        var loop = audio.PlayLoopingSound(page, SoundId.SE_0130_GainExp);
        world.Step(0.02f);
        Assert.True(audio.IsPlayingSound(SoundId.SE_0130_GainExp));
        // Only the first way disposes the loop. In the others the SoundSource on the page has to
        // end it when its node is destroyed or switched off.
        if (way == "ended") loop.Dispose();
        else if (way == "destroyed") page.Node.Destroy();
        else page.Node.SetActive(false);
        world.Step(2, 0.02f);
        Assert.False(audio.IsPlayingSound(SoundId.SE_0130_GainExp));
    }

    [Fact]
    public void SheetsFollowTheScenes()
    {
        var folder = Directory.CreateTempSubdirectory();
        foreach (var name in (string[])["Home", "Battle", "Broken"])
            File.WriteAllBytes(Path.Combine(folder.FullName, name + ".cues"), name == "Broken"
                ? [1, 2] : [.. CueSheet.Signature, 8, 0, 0, 0, 0, 0, 0, 0]);
        world.Assets.AddSource(AssetSource.FromFolder(folder.FullName));

        audio.MatchCueSheets(["Home", "Common", "Broken", "Missing"]);
        // Common was loaded already and stays in front, the character's sheet goes because it
        // isn't asked for, and Missing has no file. Broken is listed even though its two bytes are
        // no valid sheet.
        Assert.Equal(["Common", "Home", "Broken"], audio.GetLoadedCueSheets().Select(s => s.Name));
        Assert.True(audio.IsLoadingCueSheets);
        world.Step(0.02f);
        Assert.False(audio.IsLoadingCueSheets);

        audio.UnloadCharaAudio(0);
        audio.MatchCueSheets(["Battle"]);
        Assert.Equal(["Battle"], audio.GetLoadedCueSheets().Select(s => s.Name));
        Assert.Equal(-1, audio.PlaySound(SoundId.SE_0010_OK, false, 0, 0));
        // Common went with the last match, so the sound has no cue left, and the message names the
        // sheet that remains.
        Assert.Equal("No sound SE_0010_OK (10) in Battle", log[^1]);
        folder.Delete(recursive: true);
    }

    [Fact]
    public void MusicFadesToTheShareThatWasAskedForLast()
    {
        audio.PlayBGM(SoundId.BGM_01_Title);
        Assert.Equal((true, SoundId.BGM_01_Title), (audio.IsPlayingBGM, audio.LastPlayedBGM));
        AppClient.AppOptions.Volume = [0.8f, 1, 1];
        audio.UpdateVolumes();

        // Starts a fade to silence over 2 s. The steps cover 10 × 0.05 = 0.5 s of it, so the
        // volume must lie between 0 and 0.8.
        audio.SetBGMVolumeRate(0, 2);
        world.Step(10, 0.05f);
        Assert.InRange(Music, 0.01f, 0.79f);
        // A duration of 0 applies the share at once: 0.8 × 0.5 = 0.4. The 2.5 s that follow are
        // longer than the first fade, so it would show if that went on.
        audio.SetBGMVolumeRate(0.5f, 0);
        Assert.Equal(0.4f, Music);
        world.Step(50, 0.05f);
        Assert.Equal(0.4f, Music);
        // The player changes the volume of the effects during a pause.
        AppClient.AppOptions.Volume = [0.8f, 0.5f, 1];
        audio.UpdateVolumes();
        Assert.Equal(0.4f, Music);
        // The options are static, so full volume is restored for other tests.
        AppClient.AppOptions.Volume = [1, 1, 1];
    }

    [Fact]
    public void MusicIsSilentWhileAJingleSounds()
    {
        audio.PlayBGM(SoundId.BGM_01_Title);
        audio.PlayJingle(SoundId.SE_0010_OK);
        world.Step(10, 0.05f);
        // A second jingle replaces the first.
        audio.PlayJingle(SoundId.SE_0010_OK);
        world.Step(14, 0.05f);
        // This is 1.2 s after the first jingle began, which lasts 1 s, but only 0.7 s into the
        // second. The next steps reach 1.5 s, when the music is back.
        Assert.Equal(0, Music);
        world.Step(16, 0.05f);
        Assert.Equal(1, Music);
        // The jingle is muted, so the music doesn't fade.
        AppClient.AppOptions.Volume = [1, 0, 1];
        audio.PlayJingle(SoundId.SE_0010_OK);
        world.Step(10, 0.05f);
        Assert.Equal(1, Music);
        AppClient.AppOptions.Volume = [1, 1, 1];
    }

    private float Music => audio.BGMSource!.AudioSource.Volume;

    /// <summary>
    /// Gives each sound a cue of one second. The cues share one waveform of zeros, since only
    /// timing and bookkeeping are tested.
    /// </summary>
    private static CueSheet Sheet(string name, params SoundId[] sounds)
    {
        var second = new Waveform(1, new short[Mixer.Rate]);
        return new(name, [.. sounds.Select(s => new Cue($"{s}", CueCategory.Effect, 1, 0, Mixer.Rate, second))]);
    }

    /// <summary>
    /// Climbs from the folder of the test binaries to the nearest one that contains "content", so
    /// the working directory doesn't matter. Such a folder must exist.
    /// </summary>
    private static string FindContent(string folder)
    {
        var at = new DirectoryInfo(AppContext.BaseDirectory);
        while (!Directory.Exists(Path.Combine(at.FullName, "content"))) at = at.Parent!;
        return Path.Combine(at.FullName, "content", folder);
    }
}
