using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Growth;
using Rokkaku.Rules.Wire;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Characters.Raising;

/// <summary>
/// Raises the level cap of a character for coins, and celebrates it. For several characters it only asks, and the caller raises the caps.
/// </summary>
public sealed class UnlockWindow : RaiseCharacterWindow
{
    private const float FaceSpacing = 78;

    /// <summary>The characters whose caps are to be raised; empty if there is only <see cref="RaiseCharacterWindow.Unit"/>.</summary>
    public IReadOnlyList<UnitInfo> All { get; set; } = [];

    private int Coins => All.Count > 0 ? LevelCapRaise.CoinsFor(ResourceManager.Progress, All) : Cap.Coins;

    private LevelCapRaise Cap => LevelCapRaise.Of(ResourceManager.Progress, Unit);

    protected override void OnOpening()
    {
        base.OnOpening();
        var isOne = All.Count == 0;
        var who = ResourceManager.CharacterDatabase.GetUnitName((isOne ? Unit : All[0]).UnitId);
        Node.SetPicture("Behind", "peeping_" + who);
        Node.SetPicture("Hands", "hands_" + who);
        Node.Show("Caps", isOne);
        foreach (var (i, one) in All.Index()) AddFace(one, (i - (All.Count - 1) / 2f) * FaceSpacing);
        Node.SetText("Old", isOne ? $"{Cap.Level}" : "");
        Node.SetText("New", isOne ? $"{Cap.NextLevel}" : "");
        Node.SetText("Coins", $"{ResourceManager.PlayerData.Coins:N0}");
        Node.SetText("Price", $"-{Coins:n0}");
    }

    private void AddFace(UnitInfo one, float x)
    {
        if (ResourceManager.LoadAsset<Template>("CapFace")?.Instantiate(Node.FindDeep("Everybody")) is not { } face) return;
        var cap = LevelCapRaise.Of(ResourceManager.Progress, one);
        face.GetOrAddRect().AnchoredPosition = new Vector2(x, 0);
        face.SetPicture("Face", ResourceManager.CharacterDatabase.GetUnitName(one.UnitId) + "_medal");
        face.SetText("Caps", $"{cap.Level}▶{cap.NextLevel}");
    }

    protected override IEnumerator<Wait?> CoSpend()
    {
        if (ResourceManager.PlayerData.Coins < Coins)
        {
            yield return Windows.ShowNotice(AppText.Common(All.Count > 0 ? "UnlockMaxLevelAllLessCoin" : "UnlockMaxLevelLessCoin"));
            Close();
        }
        else if (All.Count > 0) Close(1);
        else yield return StartRoutine(CoUnlock(Cap));
    }

    private IEnumerator<Wait?> CoUnlock(LevelCapRaise cap)
    {
        var sent = WebApiManager.Post(new ApiUnitLevel { unit_id = Unit.UnitId });
        yield return Wait.Until(() => sent.IsDone);
        if (sent.StatusCode == WebApiStatus.OK)
        {
            yield return StartRoutine(UnlockCutScene.CoPlay(this, scene => (scene.Unit, scene.RaisedCap) = (Unit, cap)));
            Close(1);
        }
        else Close();
    }
}
