using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Growth;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Characters.Raising;

/// <summary>
/// Raises the level cap of a character for coins, and celebrates it. For a list of characters it only asks, and the caller raises the caps.
/// </summary>
public sealed class UnlockWindow : RaiseWindowBase
{
    private const float FaceSpacing = 78;

    /// <summary>The characters whose level caps the caller raises if the player agrees; empty for <see cref="RaiseWindowBase.Unit"/> alone.</summary>
    public IReadOnlyList<UnitInfo> UnitsAtLevelCap { get; set; } = [];

    private int CoinPrice =>
        UnitsAtLevelCap.Count > 0 ? LevelCapRaise.CoinsFor(ResourceManager.UnitAndStoryProgress, UnitsAtLevelCap) : CapRaise.Coins;

    private LevelCapRaise CapRaise => LevelCapRaise.Of(ResourceManager.UnitAndStoryProgress, Unit);

    protected override void OnOpening()
    {
        base.OnOpening();
        var isOne = UnitsAtLevelCap.Count == 0;
        var who = ResourceManager.CharacterDatabase.GetUnitName((isOne ? Unit : UnitsAtLevelCap[0]).UnitId);
        Node.SetPicture("Behind", "peeping_" + who);
        Node.SetPicture("Hands", "hands_" + who);
        Node.ShowPart("Caps", isOne);
        foreach (var (i, one) in UnitsAtLevelCap.Index()) AddFace(one, (i - (UnitsAtLevelCap.Count - 1) / 2f) * FaceSpacing);
        Node.SetText("Old", isOne ? $"{CapRaise.Level}" : "");
        Node.SetText("New", isOne ? $"{CapRaise.NextLevel}" : "");
        Node.SetText("Coins", $"{ResourceManager.PlayerData.Coins:N0}");
        Node.SetText("Price", $"-{CoinPrice:n0}");
    }

    private void AddFace(UnitInfo one, float x)
    {
        if (ResourceManager.LoadAsset<Template>("CapFace")?.Instantiate(Node.FindDeep("Everybody")) is not { } face) return;
        var cap = LevelCapRaise.Of(ResourceManager.UnitAndStoryProgress, one);
        face.GetOrAddRect().AnchoredPosition = new Vector2(x, 0);
        face.SetPicture("Face", ResourceManager.CharacterDatabase.GetUnitName(one.UnitId) + "_medal");
        face.SetText("Caps", $"{cap.Level}▶{cap.NextLevel}");
    }

    protected override IEnumerator<Wait?> CoSpend()
    {
        if (ResourceManager.PlayerData.Coins < CoinPrice)
        {
            yield return Windows.ShowNotice(AppText.Common(UnitsAtLevelCap.Count > 0 ? "UnlockMaxLevelAllLessCoin" : "UnlockMaxLevelLessCoin"));
            Close();
        }
        else if (UnitsAtLevelCap.Count > 0) Close(1);
        else yield return StartRoutine(CoRaiseLevelCap(CapRaise));
    }

    private IEnumerator<Wait?> CoRaiseLevelCap(LevelCapRaise cap)
    {
        var sent = WebApiManager.Post(new ApiUnitLevel { unit_id = Unit.UnitId });
        yield return Wait.Until(() => sent.IsDone);
        if (sent.StatusCode == WebApiStatus.OK)
        {
            yield return StartRoutine(UnlockCutScene.CoPlayOverWindow(this, scene => (scene.Unit, scene.RaisedCap) = (Unit, cap)));
            Close(1);
        }
        else Close();
    }
}
