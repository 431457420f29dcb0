/*
 * Shows what raising a level cap costs, either for one unit or for a list, and acts once the
 * player agrees to pay. OnOpening fills in the faces, caps and price, and CoSpend compares the
 * player's coins with that price. For a single unit, CoRaiseLevelCap then posts the request and
 * plays the cut scene before closing. For a list, the window sends nothing and closes with 1,
 * which tells the caller to go on.
 */
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Growth;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Characters.Raising;

/// <summary>
/// Raises the level cap of a unit for coins, and celebrates it. For a list of units it only asks, and the caller raises the caps.
/// </summary>
public sealed class UnlockWindow : RaiseWindowBase
{
    private const float FaceSpacing = 78;

    /// <summary>
    /// The units whose level caps the caller raises if the player agrees. Empty if the window itself raises the cap of its one
    /// <see cref="RaiseWindowBase.Unit"/>.
    /// </summary>
    public IReadOnlyList<UnitInfo> UnitsToUnlock { get; set; } = [];

    private int CoinPrice =>
        UnitsToUnlock.Count > 0 ? LevelCapRaise.GetTotalPriceOfNextCaps(ResourceManager.UnitAndStoryProgress, UnitsToUnlock) : NextCapRaise.Coins;

    /// <summary>
    /// Computed anew on each read, so its value can change once the unit or the progress does.
    /// </summary>
    private LevelCapRaise NextCapRaise => LevelCapRaise.Of(ResourceManager.UnitAndStoryProgress, Unit);

    protected override void OnOpening()
    {
        base.OnOpening();
        var isOne = UnitsToUnlock.Count == 0;
        var who = ResourceManager.CharacterDatabase.GetUnitName((isOne ? Unit : UnitsToUnlock[0]).UnitId);
        Node.SetPicture("Behind", "peeping_" + who);
        Node.SetPicture("Hands", "hands_" + who);
        Node.ShowPart("Caps", isOne);
        // Centres the row on x = 0: three faces stand at -78, 0 and 78, two at -39 and 39.
        // Dividing by 2f keeps the half step for even counts.
        foreach (var (i, one) in UnitsToUnlock.Index()) AddFace(one, (i - (UnitsToUnlock.Count - 1) / 2f) * FaceSpacing);
        Node.SetText("Old", isOne ? $"{NextCapRaise.CurrentCap}" : "");
        Node.SetText("New", isOne ? $"{NextCapRaise.NextCap}" : "");
        Node.SetText("Coins", $"{ResourceManager.PlayerData.Coins:N0}");
        Node.SetText("Price", $"-{CoinPrice:n0}");
    }

    private void AddFace(UnitInfo one, float x)
    {
        if (ResourceManager.LoadAsset<Template>("CapFace")?.Instantiate(Node.FindDeep("Everybody")) is not { } face) return;
        var cap = LevelCapRaise.Of(ResourceManager.UnitAndStoryProgress, one);
        face.GetOrAddRect().AnchoredPosition = new Vector2(x, 0);
        face.SetPicture("Face", ResourceManager.CharacterDatabase.GetUnitName(one.UnitId) + "_medal");
        face.SetText("Caps", $"{cap.CurrentCap}▶{cap.NextCap}");
    }

    protected override IEnumerator<Wait?> CoSpend()
    {
        if (ResourceManager.PlayerData.Coins < CoinPrice)
        {
            yield return Windows.ShowNotice(AppText.Common(UnitsToUnlock.Count > 0 ? "UnlockMaxLevelAllLessCoin" : "UnlockMaxLevelLessCoin"));
            Close();
        }
        else if (UnitsToUnlock.Count > 0) Close(1);
        else yield return StartRoutine(CoRaiseLevelCap(NextCapRaise));
    }

    /// <summary>
    /// Takes the raise as an argument, read before the request is sent, so that the scene shows the
    /// caps the player agreed to even if the reply changes the unit.
    /// </summary>
    private IEnumerator<Wait?> CoRaiseLevelCap(LevelCapRaise cap)
    {
        var sent = WebApiManager.Post(new ApiUnitLevel { unit_id = Unit.UnitId });
        yield return Wait.Until(() => sent.IsDone);
        if (sent.StatusCode == WebApiStatus.OK)
        {
            // The scene hides this window's content, so the window closes only after the scene has
            // ended.
            yield return StartRoutine(UnlockCutScene.CoPlayOverWindow(this, scene => (scene.Unit, scene.ShownCapRaise) = (Unit, cap)));
            Close(1);
        }
        else Close();
    }
}
