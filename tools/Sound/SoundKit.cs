using System.Text.Json;
using System.Text.Json.Serialization;
using Rokkaku.Sound.Scores;

namespace Rokkaku.Sound;

/// <summary>Makes all sounds and music of the game from the scores in content/sound.</summary>
public sealed class SoundKit(EffectBook effects, Dictionary<string, Piece> music)
{
    internal static readonly JsonSerializerOptions Json = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        RespectRequiredConstructorParameters = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
    };

    /// <summary>The names of all sounds. Music comes first, because it takes longest to make.</summary>
    public IEnumerable<string> Names => [.. music.Keys, .. effects.Names];

    public static SoundKit Load(string folder) => new(
        Read<EffectBook>(Path.Combine(folder, "effects.json")),
        Read<Dictionary<string, Piece>>(Path.Combine(folder, "music.json")));

    public bool IsMusic(string name) => music.ContainsKey(name);

    /// <summary>Returns the factor by which the game makes a sound louder or quieter.</summary>
    public double Volume(string name) => music.TryGetValue(name, out var piece) ? Math.Pow(10, piece.Lift / 20) : effects.Volume(name);

    /// <exception cref="FormatException">There is no such sound, or its score has a mistake.</exception>
    public Recording Render(string name)
    {
        if (!Names.Contains(name)) throw new FormatException($"nothing sounds by the name \"{name}\"");
        return new(IsMusic(name) ? Orchestra.Play(music[name]) : [effects.Render(name)]);
    }

    internal static T Read<T>(string path)
    {
        using var file = File.OpenRead(path);
        try
        {
            return JsonSerializer.Deserialize<T>(file, Json) ?? throw new JsonException("it is empty");
        }
        catch (JsonException failure)
        {
            throw new FormatException($"{path}: {failure.Message}");
        }
    }
}
