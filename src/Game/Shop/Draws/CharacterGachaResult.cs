using Rokkaku.Game.Characters;
using Rokkaku.Game.Home;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Shop.Draws;

/// <summary>The characters from all ten parcels: the best one at the top, the others on the shelves in the order in which they came.</summary>
public sealed class CharacterGachaResult : EngineBehaviour
{
    private const int ColumnCount = 3;
    private const float AppearInterval = 0.08f, OrbInterval = 0.12f, FaceLine = 188;

    public Node? Shelves, BestCharacterNode;

    private readonly List<(Node Node, UnitGetInfo Got)> shownCharacterNodes = [];
    private bool isReady, hasPressedNext;

    /// <summary>Called with the character whom the player wants to see in full.</summary>
    public Action<UnitInfo>? CharacterDetailsRequested { get; set; }

    public void OnClicked(HomeScene.ButtonId id)
    {
        hasPressedNext |= isReady && id is HomeScene.ButtonId.BattleOk or HomeScene.ButtonId.Back;
    }

    /// <summary>
    /// Shows the characters until the player goes back to the parcels. If a character has brought orbs, the player must press a button twice: the
    /// first press only shows the orbs.
    /// </summary>
    public IEnumerator<Wait?> CoShow(UnitGetInfo[] units)
    {
        var best = units.MaxBy(static got => (RarityOf(got), got.is_first_time))!;
        ShowBestCharacter(best, units);
        HomeScene.Instance?.HeaderFooter?.Show(
            HeaderFooterContent.CreateWithBackButton(AppText.Common("GachaOnceMore")) with { Parts = ["PageHeader", "PageFooter", "OpenedHint"] });
        foreach (var got in units.Where(got => got != best))
        {
            AddCharacter(got, units);
            PlaySound(SoundId.SE_0080_Swap);
            yield return Wait.Seconds(AppearInterval);
        }
        isReady = true;
        yield return Wait.PatientlyUntil(() => hasPressedNext);
        var doubles = shownCharacterNodes.FindAll(static window => window.Got.orb_count > 0);
        foreach (var (node, got) in doubles) yield return StartRoutine(CoShowOrbs(node, got));
        if (doubles.Count > 0)
        {
            // The second press of a double click must not close the page before the player has seen the orbs.
            InputManager.RestartEarlyClickGuard();
            hasPressedNext = false;
            yield return Wait.PatientlyUntil(() => hasPressedNext);
        }
        HomeScene.Instance?.HeaderFooter?.Show(PageSetup.Of(PageId.CharacterGacha).HeaderFooter ?? HeaderFooterContent.CreateWithBackButton());
        Node.Destroy();
    }

    /// <summary>Shows the levels of the characters on the shelves. Call it again when the player may have raised one.</summary>
    public void ShowLevels()
    {
        foreach (var (window, got) in shownCharacterNodes)
        {
            var level = ResourceManager.CharacterDatabase.GetUnitData(got.unit_id)?.variant?.Level ?? 1;
            window.SetTextIfPresent("Level", AppText.Common("StoryCardLevel", level));
        }
    }

    private static UnitRarityId RarityOf(UnitGetInfo got) => ResourceManager.CharacterDatabase.GetUnitData(got.unit_id)?.Rarity ?? 0;

    private void ShowBestCharacter(UnitGetInfo got, UnitGetInfo[] units)
    {
        if (BestCharacterNode is null || ResourceManager.CharacterDatabase.GetUnitData(got.unit_id) is not { } unit) return;
        ParcelPaper.SetSidePictures(BestCharacterNode, unit);
        BestCharacterNode.SetPicture("Rank", $"ui_rank_{(int)unit.Rarity}");
        BestCharacterNode.SetText("Title", unit.Name);
        BestCharacterNode.SetText("Name", unit.CharacterName);
        ShowGain(BestCharacterNode, unit, got, units);
        if (BestCharacterNode.GetInChildren<CharaController>(includeInactive: true) is { } person) ShowWithAlignedFace(person, unit);
        if (BestCharacterNode.FindByPath("Look") is { } look) BindButton(look, () => HandleCharacterPress(unit));
        shownCharacterNodes.Add((BestCharacterNode, got));
    }

    /// <summary>Shows a figure so that its face looks out just above the front of the unfolded parcel, however tall the figure is.</summary>
    private static void ShowWithAlignedFace(CharaController person, UnitInfo unit)
    {
        person.Show(unit.UnitId);
        if (person.Figure is { FaceNode: { } face, Node: var node })
            node.LocalPosition = node.LocalPosition with { Y = FaceLine - (face.LocalPosition.Y * node.LocalScale.Y) };
    }

    private void AddCharacter(UnitGetInfo got, UnitGetInfo[] units)
    {
        if (ResourceManager.CharacterDatabase.GetUnitData(got.unit_id) is not { } unit
            || ResourceManager.LoadAsset<Template>("OpenedWindow")?.Instantiate(Shelves) is not { } window)
            return;
        // The list's first entry is the best character, who doesn't stand on the shelves.
        var place = shownCharacterNodes.Count - 1;
        window.GetOrAddRect().AnchoredPosition = new Vector2((place % ColumnCount - 1) * 206, -place / ColumnCount * 168);
        var face = window.FindDeep("CharacterTile")!;
        face.Get<CharacterTile>()!.Show(unit, unit.CharacterName, isGlad: true);
        BindButton(face, () => HandleCharacterPress(unit));
        window.ShowPart("Totem", got.is_first_time && unit.HasTotem);
        if (got.is_first_time && unit.HasTotem) window.SetPicture("Totem", unit.TotemIconName);
        ShowGain(window, unit, got, units);
        shownCharacterNodes.Add((window, got));
        ShowLevels();
    }

    /// <summary>Marks a new unit, or shows what another copy of a known unit has brought.</summary>
    private static void ShowGain(Node window, UnitInfo unit, UnitGetInfo got, UnitGetInfo[] units)
    {
        window.ShowPart("New", got.is_first_time);
        window.ShowPart("Slip", !got.is_first_time);
        window.SetText("Slip/Words", AppText.Common("GachaSkill"));
        // Several parcels with the same unit are counted together.
        var (before, after) = (
            units.First(other => other.unit_id == got.unit_id).before_skill_level,
            units.Last(other => other.unit_id == got.unit_id));
        window.SetText("Slip/Number", after.after_skill_level > before ? $"{before}›{after.after_skill_level}" : $"{after.after_skill_level}");
        window.FindDeep("Slip")?.GetInChildren<CommonGauge>(includeInactive: true)
            ?.SetGaugeRate(ResourceManager.CharacterDatabase.Skills.GetSkillExpBarRate(unit.SkillLevelId, after.after_skill_exp));
        if (got.is_level_max) ShowDuplicateGift(window, unit);
    }

    private static void ShowDuplicateGift(Node window, UnitInfo unit)
    {
        if (GachaGet.GetDuplicateGift(unit) is not { } gift) return;
        window.ShowPart("Slip/Words", false);
        window.ShowPart("Slip/Gauge", false);
        window.ShowPart("Slip/Gift");
        window.SetRewardIcon("Slip/Gift", gift);
        window.SetText("Slip/Number", $"×{gift.Num:N0}");
        window.FindDeep("Slip/Number")!.GetOrAddRect().AnchoredPosition = new Vector2(2, -16);
    }

    private void HandleCharacterPress(UnitInfo unit)
    {
        if (isReady) CharacterDetailsRequested?.Invoke(unit);
        else SetCurrentPressSound(SoundId.None);
    }

    private IEnumerator<Wait?> CoShowOrbs(Node window, UnitGetInfo got)
    {
        window.ShowPart("Slip/Words");
        window.ShowPart("Slip/Gift", false);
        window.SetPicture("Marble", ResourceManager.CharacterDatabase.GetUnitName(got.unit_id) + "_marble");
        window.ShowPart("Marble");
        window.ShowPart("Slip/Gauge", false);
        window.SetText("Slip/Words", AppText.Common("GachaOrb"));
        window.SetText("Slip/Number", $"×{got.orb_count}");
        PlaySound(SoundId.SE_1270_Favorite);
        yield return Wait.Seconds(OrbInterval);
    }
}
