/*
 * Gives static access to the profile, units, orbs, favorite and decks of the player. The methods
 * store nothing themselves: they go to AppSettings and the player it holds, for which
 * PlayerSettings is the short way. Loaders pass null rows and _add on unchecked. Unit sets and
 * sticker sets exist twice, for usual decks and for towers: readers choose by is_tower or by a
 * card, while loaders and removers have one method for each.
 */
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Progress;
using Rokkaku.Rules.State;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Server;

/// <summary>The player's profile, units and decks.</summary>
public sealed partial class AppClient
{
    public static PlayerState.Player PlayerSettings => AppSettings.player;

    public static bool IsTutorialGashaDecided => PlayerSettings.TutorialGashadecideFlag;

    public static void LoadUserData(PlayerSnapshot response) => AppSettings.Load(response);

    public static void LoadPlayer(U_Player? u_player, bool isUpdateCoin) => PlayerSettings.LoadPlayer(u_player, isUpdateCoin);

    /// <summary>Nothing to do any more: the profile reads the rows. It goes with the last request that calls it.</summary>
    public static void LoadPlayerData(PlayerData data)
    {
    }

    /// <summary>
    /// Assigns the text as given: nothing is checked or posted in this method.
    /// </summary>
    public static void SavePlayerName(string name) => PlayerSettings.Name = name;

    public static void SavePlayerGreetings(string greetings) => PlayerSettings.Greetings = greetings;

    public static void SavePlayerBirthday(string birthday) => PlayerSettings.Birthday = birthday;

    /// <summary>
    /// Goes through AppSettings and not straight to the unit table, unlike the orbs. Calling the
    /// table directly would skip whatever AppSettings does around it.
    /// </summary>
    public static void LoadPlayerUnits(U_Unit[]? u_unit, bool _add) => AppSettings.LoadPlayerUnits(u_unit, _add);

    public static ulong[] GetPlayerUnitAll() => PlayerSettings.Units.GetAll();

    /// <summary>
    /// Calls GetAll just for its length; where the ids are needed too, take the array once and use
    /// its length.
    /// </summary>
    public static int GetPlayerUnitCount() => PlayerSettings.Units.GetAll().Length;

    /// <summary>The id if the player owns the unit, else 0.</summary>
    public static ulong GetPlayerUnit(ulong unit_id) => PlayerSettings.Units.Find(unit_id);

    /// <summary>
    /// Adding and removing both hand over the character database, so what they do can depend on the
    /// master data.
    /// </summary>
    public static void AddPlayerUnit(ulong unit_id) => PlayerSettings.Units.Set(unit_id, AppSettings.Master.CharacterDatabase);

    public static void RemovePlayerUnit(ulong unit_id) => PlayerSettings.Units.Remove(unit_id, AppSettings.Master.CharacterDatabase);

    public static void ResetPlayerUnitToMinimum() => PlayerSettings.Units.ResetToMinimum();

    public static void LoadPlayerUnitOrbs(U_UnitOrb[]? u_unit_orb, bool _add) => PlayerSettings.UnitOrbs.Setup(u_unit_orb, _add);

    public static U_UnitOrb[] GetPlayerUnitOrbAll() => PlayerSettings.UnitOrbs.GetAll();

    public static U_UnitOrb? GetPlayerUnitOrb(ulong unit_id) => PlayerSettings.UnitOrbs.Find(unit_id);

    /// <summary>
    /// A unit without an orb row counts as 0, so a 0 does not tell whether the row exists;
    /// GetPlayerUnitOrb does.
    /// </summary>
    public static int GetPlayerUnitOrbCount(ulong unit_id) => GetPlayerUnitOrb(unit_id)?.orb_count ?? 0;

    public static int GetPlayerUnitTotalOrbCount(ulong unit_id) => GetPlayerUnitOrb(unit_id)?.total_orb_count ?? 0;

    /// <summary>
    /// Sets the id directly, with no check here that the unit is owned. The overload below takes a
    /// server row, which may be null.
    /// </summary>
    public static void LoadPlayerUnitFavorite(ulong unit_id) => PlayerSettings.FavoriteCharaID = unit_id;

    public static void LoadPlayerUnitFavorite(U_UnitFavorite? u_unit_favorite) => PlayerSettings.LoadUnitFavorite(u_unit_favorite);

    public static void LoadPlayerUnitSet(U_UnitSet[]? u_unit_set, bool _add) => PlayerSettings.UnitSet.Setup(u_unit_set, _add);

    public static void LoadPlayerUnitSetTower(U_UnitSet[]? u_unit_set, bool _add) => PlayerSettings.UnitSetTower.Setup(u_unit_set, _add);

    public static U_UnitSet[] GetPlayerUnitSetAll(bool is_tower) => UnitSets(is_tower).GetAll();

    public static U_UnitSet? GetPlayerUnitSet(int deck_id, bool is_tower) => UnitSets(is_tower).Find(deck_id);

    public static void LoadPlayerSelectDeck(U_SelectDeck? u_select_deck) => PlayerSettings.LoadSelectDeck(u_select_deck);

    public static void LoadPlayerSelectDeckTower(U_SelectDeck? u_select_deck_tower) => PlayerSettings.LoadSelectDeckTower(u_select_deck_tower);

    public static void LoadPlayerStickerSet(U_StickerSet[]? u_sticker_set, bool _add) => PlayerSettings.StickerSet.Setup(u_sticker_set, _add);

    public static void LoadPlayerStickerSetTower(U_StickerSet[]? u_sticker_set, bool _add) => PlayerSettings.StickerSetTower.Setup(u_sticker_set, _add);

    /// <summary>
    /// Touches the usual decks only; a tower's sticker sets with the same deck_id stay.
    /// </summary>
    public static void RemovePlayerStickerSet(int deck_id) => PlayerSettings.StickerSet.Remove(deck_id);

    public static void RemovePlayerStickerSetTower(int deck_id) => PlayerSettings.StickerSetTower.Remove(deck_id);

    public static U_StickerSet[] GetPlayerStickerSetAll(bool is_tower) => StickerSets(is_tower).GetAll();

    /// <summary>
    /// Gives an array, since a deck may have several sticker rows, where GetPlayerUnitSet gives one
    /// row or null.
    /// </summary>
    public static U_StickerSet[] GetPlayerStickerSet(int deck_id, bool is_tower) => StickerSets(is_tower).FindAll(deck_id);

    /// <summary>Towers have decks of their own; without a card the usual ones are meant.</summary>
    public static U_StickerSet[] GetPlayerStickerSetAll(StoryCardInfo? card) => GetPlayerStickerSetAll(card?.IsTowerCard == true);

    /// <inheritdoc cref="GetPlayerStickerSetAll(StoryCardInfo)"/>
    public static U_StickerSet[] GetPlayerStickerSet(int deck_id, StoryCardInfo? card) => GetPlayerStickerSet(deck_id, card?.IsTowerCard == true);

    /// <summary>
    /// Both readers of unit sets pick their table here. The two lists are separate, so deck 3 of a
    /// tower and the usual deck 3 are different entries.
    /// </summary>
    private static PlayerState.UnitSetList UnitSets(bool is_tower) => is_tower ? PlayerSettings.UnitSetTower : PlayerSettings.UnitSet;

    private static PlayerState.StickerSetList StickerSets(bool is_tower) => is_tower ? PlayerSettings.StickerSetTower : PlayerSettings.StickerSet;
}
