using Rokkaku.Platform.Drawing;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Friends;

/// <summary>Lists the characters with the badges that the player has of them, and lets the player choose the badge that others see.</summary>
public sealed class BadgeListWindow : ModalWindow
{
    private const int MaxBadgesPerUnit = 5;

    private readonly Dictionary<(ulong Unit, int Rank), BadgeInfo> owned = [];
    private RowList<UnitInfo>? rows;
    private ulong chosen;

    private enum ButtonId { Wear, Quit }

    private static ulong Worn => ResourceManager.PlayerData.BadgeId;

    protected override void OnOpening()
    {
        chosen = Worn;
        // Two badges can have the same place in the list, which then shows only the later one. So the badge that the player wears comes last.
        foreach (var badge in AppClient.Player.Badge.GetAll()
            .Select(static row => ResourceManager.ItemDatabase.GetBadge(row.badge_id)).OfType<BadgeInfo>()
            .OrderBy(static badge => badge.BadgeId == Worn))
            owned[(badge.IconId, badge.RankId)] = badge;
        rows = new RowList<UnitInfo>(Node.FindDeep("List"), "BadgeListBanner", FillRow);
        // Stories also give badges of characters that the player doesn't have.
        rows.Show([.. AppClient.Player.Units.GetAll().Union(owned.Keys.Select(static place => place.Unit))
            .Select(ResourceManager.CharacterDatabase.GetUnitData).OfType<UnitInfo>()]);
        BindButtons<ButtonId>(Node, HandleButton);
        StartRoutine(CoScrollToWorn());
    }

    protected override void OnBackKey()
    {
        PlaySound(SoundId.SE_0030_Cancel);
        StartBlockingRoutine(CoConfirmDiscardAndClose());
    }

    private void HandleButton(ButtonId button)
    {
        if (button == ButtonId.Quit) SetCurrentPressSound(SoundId.SE_0030_Cancel);
        StartBlockingRoutine(button == ButtonId.Wear ? CoWear() : CoConfirmDiscardAndClose());
    }

    private IEnumerator<Wait?> CoScrollToWorn()
    {
        if (ResourceManager.ItemDatabase.GetBadge(Worn) is not { } worn) yield break;
        yield return null;
        var place = rows!.Items.ToList().FindIndex(unit => unit.UnitId == worn.IconId);
        if (place > 0) Node.FindDeep("List")?.GetInChildren<ScrollView>()?.NormalizedPosition = new Vector2(0, 1 - place / (rows.Items.Count - 1f));
    }

    private void FillRow(Node row, UnitInfo unit)
    {
        var who = ResourceManager.CharacterDatabase.GetUnitName(unit.UnitId) ?? "";
        row.SetPicture("Person", who + "_medal");
        row.SetText("Name", unit.CharacterName);
        row.SetText("Costume", unit.Name);
        for (var rank = 1; rank <= MaxBadgesPerUnit; rank++)
        {
            if (row.FindDeep($"Place{rank}") is not { } place) continue;
            // A character has a place for each level of affection that they can reach.
            place.SetActive(rank <= unit.MaxApproachLevel);
            FillBadge(place, owned.GetValueOrDefault((unit.UnitId, rank)), who);
            // An empty place shows a picture made for this character and rank if there is one, else the usual picture.
            place.SetPicture("Free",
                ResourceManager.LoadAsset<Sprite>($"badge_place_{who}_{rank}") ?? ResourceManager.LoadAsset<Sprite>("badge_place"));
        }
    }

    private void FillBadge(Node place, BadgeInfo? badge, string who)
    {
        var isChosen = badge is not null && badge.BadgeId == chosen;
        place.ShowPart("Free", badge is null);
        place.ShowPart("Badge", badge is not null);
        if (badge is null) return;
        place.SetPicture("Rosette", $"badge_rosette_{badge.RankId}{(isChosen ? "_lit" : "")}");
        place.SetPicture("Face", who + "_medal");
        place.ShowPart("Check", isChosen);
        BindButton(place.FindByPath("Badge")!, () => ToggleBadge(badge));
    }

    /// <summary>Selects a badge, or none if it is selected already.</summary>
    private void ToggleBadge(BadgeInfo badge)
    {
        chosen = chosen == badge.BadgeId ? 0 : badge.BadgeId;
        rows!.Show(rows.Items);
    }

    private IEnumerator<Wait?> CoWear()
    {
        if (chosen != Worn)
        {
            var set = WebApiManager.Post(new ApiBadgeSet { badge_id = chosen });
            yield return Wait.Until(() => set.IsDone);
        }
        Close(1);
    }

    private IEnumerator<Wait?> CoConfirmDiscardAndClose()
    {
        if (chosen != Worn)
        {
            var sure = Windows.Ask(new DialogInfo(AppText.Common("BadgeEquip")));
            yield return sure;
            if (sure.Answer == 0) yield break;
        }
        Close();
    }
}
