/*
 * Turns a recipe into a copy with another expression, and leaves the given recipe as it was. `In`
 * handles the empty mood and the blink first, then takes the eyes, mouth, brows and sweat from the
 * `Faces` table.
 */
using Rokkaku.Art.Puppets;
using Rokkaku.Platform.Figures;

namespace Rokkaku.Art.Faces;

/// <summary>Replaces the parts of a face that show a mood.</summary>
public static class Moods
{
    private static readonly OrderedDictionary<string, Mood> Faces = new()
    {
        ["joy"] = new("joy", "laugh", "up"),
        ["proud"] = new("shut", "smile", "proud"),
        ["keen"] = new("keen", "smile", "angry"),
        ["fierce"] = new("fierce", "shout", "angry"),
        ["strain"] = new("strain", "pout", "angry", Sweats: true),
        ["sad"] = new("sad", "pout", "worry"),
        ["dizzy"] = new("dizzy", "oh", "worry"),
        ["startled"] = new("startled", "oh", "worry", Sweats: true),
        ["plead"] = new("plead", "wobble", "worry"),
        ["hurt"] = new("hurt", "wobble", "worry"),
    };

    /// <summary>
    /// In the order of the table. The blink is accepted by `In` but is not listed here.
    /// </summary>
    public static IReadOnlyList<string> Names => Faces.Keys;

    /// <summary>Returns a character's recipe in a mood. An empty mood leaves the usual face.</summary>
    public static Recipe In(this Recipe recipe, string mood)
    {
        if (mood == "") return recipe;
        // A blink only shuts the eyes: `Mood`, mouth, brows and marks stay as they were.
        if (mood == FigureDescription.BlinkMood) return recipe with { Eyes = recipe.Eyes with { Kind = "shut" } };
        // An unknown mood throws KeyNotFoundException.
        var face = Faces[mood];
        // The gap mouth is itself an open grin with teeth, so joy keeps it and the character's gap
        // is not lost to the plain laugh.
        bool showsTheGap = mood == "joy" && recipe.Mouth == "gap";
        return recipe with
        {
            Mood = mood,
            Eyes = recipe.Eyes with { Kind = face.Eyes },
            Mouth = showsTheGap ? recipe.Mouth : face.Mouth,
            Brows = recipe.Brows with { Kind = face.Brows },
            Sweats = face.Sweats,
            Marks = [.. recipe.Marks.Where(mark => mark != FaceMarks.Bubble)],
        };
    }

    private sealed record Mood(string Eyes, string Mouth, string Brows, bool Sweats = false);
}
