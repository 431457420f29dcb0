using Rokkaku.Platform.Audio;

namespace Rokkaku.Game.Framework.Audio;

/// <summary>
/// Plays music on one audio source, and sounds and voices on several. Except for music, a SoundId is started only once a frame, however many
/// callers ask for it, and even if they name different cue sheets.
/// </summary>
public sealed partial class AudioManager : EngineSingleton<AudioManager>
{
    private const int MusicPriority = 50;
    private const float MusicFadeOutSeconds = 0.3f;

    /// <summary>The parents of the audio sources for sound effects, looped effects, voices and looped voices.</summary>
    public Node? SERoot, SELoopRoot, VoiceRoot, VoiceLoopRoot;

    public SoundSource? BGMSource;

    private readonly HashSet<SoundId> playedList = [];
    private readonly List<LoopingSound> loops = [];
    private long lastSoundFrame;
    private SourcePool effects = new([]), effectLoops = new([]), voices = new([]), voiceLoops = new([]);
    private int lastVoiceSourceIndex = -1;
    private Routine? musicFadeRoutine;

    /// <summary>The music that was started last.</summary>
    public SoundId LastPlayedBGM { get; private set; }

    public bool IsPlayingBGM => BGMSource?.AudioSource.IsPlaying ?? false;

    /// <summary>The position in the music, in milliseconds.</summary>
    public int BGMPositionMilliseconds => BGMSource?.AudioSource.PositionMilliseconds ?? 0;

    /// <summary>Plays a sound from the first cue sheet that has it. Returns the number of the audio source, or -1 if nothing was played.</summary>
    /// <param name="pitch">How much higher or lower it sounds, in cents.</param>
    /// <param name="startTime">Where to start, in milliseconds.</param>
    public int PlaySound(SoundId se, bool loop, float pitch, int startTime) => PlayEffect(FindCue(se), se, loop, pitch, startTime);

    public int PlaySound(string cueSheet, SoundId se, bool loop, float pitch, int startTime) =>
        PlayEffect(FindCue(cueSheet, se), se, loop, pitch, startTime);

    public int PlayVoice(SoundId se, bool loop) => PlayVoice(FindCue(se), se, loop, false);

    public int PlayVoice(string cueSheet, SoundId se, bool loop, bool killLastVoice) =>
        PlayVoice(FindCue(cueSheet, se), se, loop, killLastVoice);

    /// <summary>Plays a sound in a loop. It stops when the returned object is disposed of, or the owner is gone or switched off.</summary>
    public IDisposable PlayLoopingSound(Component owner, SoundId se) => AddLoop(new LoopingSound(owner, effectLoops, PlaySound(se, true, 0, 0), se));

    public IDisposable PlayVoiceLoop(Component owner, string cueSheet, SoundId se) =>
        AddLoop(new LoopingSound(owner, voiceLoops, PlayVoice(cueSheet, se, true, false), se));

    /// <param name="startTime">Where to start, in milliseconds.</param>
    public void PlayBGM(SoundId bgm, int startTime = 0)
    {
        if (FindCue(bgm) is { } cue) PlayBGM(cue, bgm, startTime);
    }

    public void PlayBGM(string cueSheet, SoundId bgm) => PlayBGM(FindCue(cueSheet, bgm), bgm, 0);

    public bool IsPlayingSound(SoundId se) => effects.IsPlaying(se) || effectLoops.IsPlaying(se);

    public bool IsPlayingSound(int soundIndex, SoundId se) => effects.IsPlaying(soundIndex, se);

    public bool IsPlayingLoopSound(int soundIndex, SoundId se) => effectLoops.IsPlaying(soundIndex, se);

    public bool IsPlayingVoice(SoundId se) => voices.IsPlaying(se) || voiceLoops.IsPlaying(se);

    public bool IsPlayingVoice(int soundIndex, SoundId se) => voices.IsPlaying(soundIndex, se);

    public bool IsPlayingLoopVoice(int soundIndex, SoundId se) => voiceLoops.IsPlaying(soundIndex, se);

    /// <summary>Stops an audio source if it still plays this sound. By now it may play another one.</summary>
    public void StopSound(int soundIndex, SoundId se) => effects.StopSource(soundIndex, se);

    public void StopLoopSound(int index) => effectLoops.StopSource(index);

    public void StopAllLoops() => effectLoops.StopAll();

    public void StopVoice(int soundIndex, SoundId se) => voices.StopSource(soundIndex, se);

    public void StopLoopVoice(int index) => voiceLoops.StopSource(index);

    public void StopAllVoiceLoops() => voiceLoops.StopAll();

    public void StopBGM() => BGMSource?.AudioSource.Stop(MusicFadeOutSeconds);

    protected override void OnCreated()
    {
        effects = CreateSourcePool(SERoot);
        effectLoops = CreateSourcePool(SELoopRoot);
        voices = CreateSourcePool(VoiceRoot);
        voiceLoops = CreateSourcePool(VoiceLoopRoot);
        UpdateVolumes();
    }

    protected override void Update()
    {
        UpdateLoadingSheets();
        loops.RemoveAll(static loop => loop.UpdateAndCheckEnd());
        World.GetMixer().AdvanceWithoutDevice(World.RawDeltaTime);
    }

    private LoopingSound AddLoop(LoopingSound loop)
    {
        loops.Add(loop);
        return loop;
    }

    private static SourcePool CreateSourcePool(Node? root) => new(root?.GetAllInChildren<SoundSource>(includeInactive: true) ?? []);

    private int PlayEffect(Cue? cue, SoundId se, bool loop, float pitch, int startTime)
    {
        if (cue is null || !TryMarkPlayed(se) || (loop ? effectLoops : effects).TakeNext(out var index) is not { } source) return -1;
        (source.PitchCents, source.StartMilliseconds) = (pitch, startTime);
        Play(source, cue, loop);
        return index;
    }

    private int PlayVoice(Cue? cue, SoundId se, bool loop, bool killLastVoice)
    {
        if (cue is null || !TryMarkPlayed(se)) return -1;
        if (killLastVoice) voices.StopSource(lastVoiceSourceIndex);
        if ((loop ? voiceLoops : voices).TakeNext(out var index) is not { } source) return -1;
        if (!loop) lastVoiceSourceIndex = index;
        Play(source, cue, loop);
        return index;
    }

    private void PlayBGM(Cue? cue, SoundId bgm, int startTime)
    {
        LastPlayedBGM = bgm;
        if (BGMSource?.AudioSource is not { } source) return;
        (source.Priority, source.StartMilliseconds) = (MusicPriority, startTime);
        Play(source, cue, loop: true);
    }

    private static void Play(AudioSource source, Cue? cue, bool loop)
    {
        (source.Cue, source.Loop) = (cue, loop);
        source.Play();
    }

    /// <summary>Notes that a sound is played in this frame. Returns false if it was noted already.</summary>
    private bool TryMarkPlayed(SoundId se)
    {
        if (lastSoundFrame != World.Frame) playedList.Clear();
        lastSoundFrame = World.Frame;
        return playedList.Add(se);
    }
}
