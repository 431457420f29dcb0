namespace Rokkaku.Platform.Audio;

/// <summary>
/// An ordered list of cues. Its format, with little-endian numbers:
/// <code>
/// "CUES", int where the list of cues starts; then all sounds, packed as <see cref="PackedWave"/> tells; then the list:
/// int count, and for each cue
///     string name       as BinaryWriter writes it: its length, then UTF-8
///     byte   category   0 effect, 1 voice, 2 music
///     float  volume
///     int    loop start, loop end, in frames
///     int    where its sound starts, int its length, in bytes
/// </code>
/// Places count from the start of the sheet. Cues may share a sound.
/// </summary>
public sealed class CueSheet : Assets.IAsset
{
    public const int HeaderSize = 8;

    private readonly Task<Cue[]> cues;

    public CueSheet(string name, params Cue[] cues) : this(name, Task.FromResult(cues)) { }

    private CueSheet(string name, Task<Cue[]> cues)
    {
        Name = name;
        this.cues = cues;
    }

    public static ReadOnlySpan<byte> Signature => "CUES"u8;

    public string Name { get; }

    public bool IsLoading => !cues.IsCompleted;

    /// <summary>Why the sheet couldn't be read; null if it could, or is still loading.</summary>
    public Exception? Failure => cues.Exception?.InnerException;

    /// <summary>
    /// The cues; none if the sheet couldn't be read. If the sheet is still loading, waits for it: otherwise the sound to be played would be missing.
    /// </summary>
    public IReadOnlyList<Cue> Cues
    {
        get
        {
            Wait();
            return cues.IsCompletedSuccessfully ? cues.Result : [];
        }
    }

    /// <summary>Reads a cue sheet. The bytes must not change later, as the sounds are unpacked from them when they are needed.</summary>
    /// <exception cref="InvalidDataException">The bytes aren't a valid cue sheet.</exception>
    public static CueSheet Read(string name, byte[] bytes) => new(name, ReadCues(name, bytes));

    /// <summary>Returns at once, and reads the sheet on a thread of its own, because the thread pool may be busy unpacking pictures.</summary>
    public static CueSheet ReadInBackground(string name, Func<byte[]> bytes) =>
        new(name, Task.Factory.StartNew(
            () => ReadCues(name, bytes()), CancellationToken.None, TaskCreationOptions.LongRunning, TaskScheduler.Default));

    /// <summary>Waits until the sheet has been read or has failed.</summary>
    public void Wait() => Task.WaitAny(cues);

    public Cue? Find(string cue)
    {
        foreach (var one in Cues)
            if (one.Name == cue) return one;
        return null;
    }

    private static Cue[] ReadCues(string name, byte[] bytes)
    {
        try
        {
            using var reader = new BinaryReader(new MemoryStream(bytes));
            if (!reader.ReadBytes(Signature.Length).AsSpan().SequenceEqual(Signature)) throw new InvalidDataException("it has another mark");
            reader.BaseStream.Position = reader.ReadInt32();
            var cues = new Cue[reader.ReadInt32()];
            var waves = new Dictionary<(int, int), Waveform>();
            for (var i = 0; i < cues.Length; i++) cues[i] = ReadCue(reader, bytes, waves);
            return cues;
        }
        catch (Exception failure) when (failure is IOException or ArgumentException or OverflowException)
        {
            throw new InvalidDataException($"\"{name}\" holds no cue sheet: {failure.Message}", failure);
        }
    }

    private static Cue ReadCue(BinaryReader reader, byte[] bytes, Dictionary<(int, int), Waveform> waves)
    {
        var name = reader.ReadString();
        var category = (CueCategory)reader.ReadByte();
        var volume = reader.ReadSingle();
        var (loopStart, loopEnd) = (reader.ReadInt32(), reader.ReadInt32());
        var place = (Start: reader.ReadInt32(), Length: reader.ReadInt32());
        if (!waves.TryGetValue(place, out var wave)) waves[place] = wave = new(new PackedWave(bytes.AsMemory(place.Start, place.Length)));
        if (loopStart < 0 || loopStart >= loopEnd || loopEnd > wave.FrameCount) throw new InvalidDataException($"the cue {name} can't be played");
        return new(name, category, volume, loopStart, loopEnd, wave);
    }
}
