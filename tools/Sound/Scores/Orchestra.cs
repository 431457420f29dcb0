namespace Rokkaku.Sound.Scores;

/// <summary>Plays a piece of music as a loop without a seam.</summary>
internal sealed class Orchestra
{
    private const double Lufs = -20;
    private readonly Piece piece;
    private readonly double beat;
    private readonly int length;
    private readonly double[][] ears;
    private readonly double[] echo, line;

    private Orchestra(Piece piece)
    {
        this.piece = piece;
        beat = 60 / piece.Tempo;
        length = (int)Math.Round(piece.Length * beat * Wave.Rate);
        var withRing = length + 3 * Wave.Rate;
        ears = [new double[withRing], new double[withRing]];
        echo = new double[withRing];
        line = new double[withRing];
    }

    /// <summary>Returns the left and the right channel of a piece.</summary>
    public static double[][] Play(Piece piece)
    {
        var orchestra = new Orchestra(piece);
        foreach (var name in piece.Parts.Keys) orchestra.Play(name);
        return orchestra.Finish();
    }

    private void Play(string name)
    {
        var part = piece.Parts[name];
        PlayLine(part, name);
        var angle = (part.Place + 1) * Math.PI / 4;
        Wave.Mix(ears[0], line, Math.Cos(angle));
        Wave.Mix(ears[1], line, Math.Sin(angle));
        Wave.Mix(echo, line, part.Room);
    }

    private void PlayLine(Part part, string name)
    {
        Array.Clear(line);
        var known = new Dictionary<(int, double), double[]>();
        var notes = piece.Read(name);
        for (int i = 0, first = 0; i < notes.Count; i++)
        {
            var note = notes[i];
            if (notes[first].At != note.At) first = i;
            var hand = Noise.At(i * 13 + name.Length * 101); // varies the time and the loudness of each note a little, as people do
            var at = (note.At + Late(note.At)) * beat + part.Strum * (i - first) + 0.004 * (hand + 1);
            var sound = Sound(known, part, note);
            Wave.Mix(line, sound, note.Loud * Accent(note.At) * part.Loud * (1 + 0.08 * hand), Wave.SampleCount(at));
        }
    }

    // Returns the sound of a note from a cache, because pieces repeat many notes.
    private double[] Sound(Dictionary<(int, double), double[]> known, Part part, Note note)
    {
        var key = (note.Pitch + piece.Up + part.Up, Math.Round(note.Beats * beat, 3));
        if (!known.TryGetValue(key, out var sound)) known[key] = sound = Instruments.Play(part.Play, key.Item1, key.Item2, part.Force);
        return sound;
    }

    // Returns by how many beats a note is delayed. Swing delays notes most in the middle of a beat.
    private double Late(double at)
    {
        var half = at % 1;
        return piece.Swing * (half <= 0.5 ? half * 2 : 2 - half * 2);
    }

    private double Accent(double at) => at % piece.Beats == 0 ? 1 : at % 1 == 0 ? 0.92 : 0.84;

    private double[][] Finish()
    {
        var answer = Room.Reverb(echo, piece.Room);
        for (var e = 0; e < ears.Length; e++)
        {
            Wave.Mix(ears[e], answer[e], 1);
            ears[e] = Close(ears[e]);
        }
        var gain = Math.Pow(10, (Lufs - Loudness.Of(ears)) / 20);
        foreach (var ear in ears) Wave.Saturate(Wave.Scale(ear, gain), 1.5);
        return ears;
    }

    // Cuts the loop to its length. What still rings after its end is added to its start.
    private double[] Close(double[] ear)
    {
        for (var i = length; i < ear.Length; i++) ear[i - length] += ear[i];
        return ear[..length];
    }
}
