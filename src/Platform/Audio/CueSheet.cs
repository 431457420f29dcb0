namespace Rokkaku.Platform.Audio;

/// <summary>
/// An ordered list of cues. As bytes, numbers little-endian:
/// <code>
/// "CUES", int where the list of cues starts; then all samples: 16 bit, 44100 frames a second; then the list:
/// int count, and for each cue
///     string name       its length as one byte, then UTF-8
///     byte   category   0 effect, 1 voice, 2 music
///     byte   channels   1 or 2
///     float  volume
///     int    loop start, loop end, in frames
///     int    where its samples start, int their length, in bytes
/// </code>
/// Places count from the start of the sheet. Cues may share their samples.
/// </summary>
public sealed class CueSheet
{
    public const int HeadSize = 8;

    private CueSheet(string name, Cue[] cues)
    {
        Name = name;
        Cues = cues;
    }

    public static ReadOnlySpan<byte> Mark => "CUES"u8;

    public string Name { get; }

    public IReadOnlyList<Cue> Cues { get; }

    /// <summary>The bytes must stay as they are, for they are played from.</summary>
    /// <exception cref="InvalidDataException">They hold no cue sheet.</exception>
    public static CueSheet Read(string name, byte[] bytes)
    {
        try
        {
            using var reader = new BinaryReader(new MemoryStream(bytes));
            if (!reader.ReadBytes(Mark.Length).AsSpan().SequenceEqual(Mark)) throw new InvalidDataException("it has another mark");
            reader.BaseStream.Position = reader.ReadInt32();
            var cues = new Cue[reader.ReadInt32()];
            for (var i = 0; i < cues.Length; i++) cues[i] = ReadCue(reader, bytes);
            return new CueSheet(name, cues);
        }
        catch (Exception failure) when (failure is IOException or ArgumentException or OverflowException)
        {
            throw new InvalidDataException($"\"{name}\" holds no cue sheet: {failure.Message}", failure);
        }
    }

    public Cue? Find(string cue)
    {
        foreach (var one in Cues)
            if (one.Name == cue) return one;
        return null;
    }

    private static Cue ReadCue(BinaryReader reader, byte[] bytes)
    {
        var name = reader.ReadString();
        var category = (CueCategory)reader.ReadByte();
        var channels = reader.ReadByte();
        var volume = reader.ReadSingle();
        var (loopStart, loopEnd) = (reader.ReadInt32(), reader.ReadInt32());
        var cue = new Cue(name, category, channels, volume, loopStart, loopEnd, bytes.AsMemory(reader.ReadInt32(), reader.ReadInt32()));
        if (channels is not (1 or 2) || loopStart < 0 || loopStart >= loopEnd || loopEnd > cue.Frames)
            throw new InvalidDataException($"the cue {name} can't be played");
        return cue;
    }
}
