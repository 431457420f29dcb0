using Rokkaku.Platform.Ui;
using Rokkaku.Platform.Web;

namespace Rokkaku.Content.Samples;

/// <summary>Counts how often it was opened, writes the number into a file, and loads that file like a web page.</summary>
public sealed class SampleNotes : Component
{
    public Label? Told { get; set; }

    protected override void OnStarted() => StartRoutine(Fetch());

    private IEnumerator<Wait?> Fetch()
    {
        var count = World.Preferences.GetInt("sample") + 1;
        World.Preferences.SetInt("sample", count);
        var file = Path.Combine(World.DataFolder, "sample.txt");
        yield return Wait.ForTask(File.WriteAllTextAsync(file, $"{count} かいめ"));
        using var request = new WebRequest(new Uri(file).AbsoluteUri) { Timeout = 60 };
        yield return request.Send();
        Told!.Text = request.Error ?? request.ReplyText;
    }
}
