using Rokkaku.Game.Home;
using Rokkaku.Game.Stickers;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Collection;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Party;

/// <summary>The page on which the player plans a party on the roof, and then watches it. It is the only page in landscape.</summary>
public sealed class RooftopHome : PageBase
{
    private const int DefaultDecoItemId = 1;

    public Template? RoofTemplate;
    public RooftopUI? UI;

    /// <summary>The parent of the page's frame, a drape along the top edge. Each decoration has a frame of its own.</summary>
    public Node? FrameRoot;

    /// <summary>The board with the stickers. They stick only to <see cref="StickerArea"/>.</summary>
    public StickerBoard? StickerBoard;
    public Node? StickerArea;
    public Animator? StickerBoardStand;

    private Node? frame;

    public RooftopScene Scene { get; private set; } = null!;

    /// <summary>The decoration on the roof. The player may only be trying it out.</summary>
    public PartyDecoItemInfo ShownDecoItemInfo { get; private set; } = new(DefaultDecoItemId);

    /// <summary>The id of the decoration that the server has saved; 0 if there is none yet.</summary>
    public static int SavedDecoItemId => AppClient.Player.PartyDecoItem?.party_deco_item_id ?? 0;

    /// <summary>The invited units, by their seats; 0 for a free seat.</summary>
    public static ulong[] GuestIdsBySeat => AppClient.Player.PartyInviteUnit?.unit_ids ?? [];

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id == HomeScene.ButtonId.Back && IsReady) UI?.Back();
    }

    /// <summary>Shows a decoration on the roof, with its sky and its frame.</summary>
    public void SetDecoItem(int id)
    {
        ShownDecoItemInfo = ResourceManager.ItemDatabase.GetPartyDecoItem(id) ?? new(DefaultDecoItemId);
        Scene.Load(ShownDecoItemInfo.PartyDecoItemId);
        frame.OrNull()?.Destroy();
        frame = InstantiateTemplate(ResourceManager.LoadAsset<Template>($"PartyFlame_{ShownDecoItemInfo.PartyDecoItemId:00000}"), FrameRoot);
    }

    /// <summary>
    /// Shows the guests. If none are invited, other characters may dance. They stay the same while the player visits other pages.
    /// </summary>
    public void LoadCharacters()
    {
        var guests = GuestIdsBySeat;
        if (!Array.Exists(guests, static unit => unit != 0) && HomeScene.Instance is { } home)
            guests = home.UninvitedDancerIds ??= PartyGuests.PickUninvitedDancers(AppClient.Player.Units.GetAll(), World.Random);
        Scene.LoadCharacters(guests);
    }

    /// <summary>Shows the roof as the server knows it: during a party, or with what is planned for one.</summary>
    public void ShowSavedParty()
    {
        SetDecoItem(SavedDecoItemId);
        StickerBoard?.Show(StickerLayout.OfParty(
            ResourceManager.ItemDatabase, ResourceManager.GlobalDatabase.GetGlobalSettings(), AppClient.Player.PartySticker.FindAll()));
        Scene.ShowGuestLanterns([.. GuestIdsBySeat.Where(static unit => unit != 0)]);
        if (AppClient.AppSettings.CurrentParty.IsOpen) LoadCharacters();
        else
        {
            // Forgets the characters who came uninvited, so that the next party without guests gets a new random choice.
            HomeScene.Instance?.UninvitedDancerIds = null;
            Scene.ReleaseCharacters();
        }
        Scene.Show(AppClient.AppSettings.CurrentParty.IsOpen);
    }

    /// <summary>Moves the board with the stickers to a place, which is a state of its animator. Null hides it.</summary>
    public void MoveStickerBoard(string? place)
    {
        StickerBoardStand?.Node.SetActive(place is not null);
        if (place is not null) StickerBoardStand?.Play(place);
    }

    protected override void OnCreated()
    {
        DiscardCache = true;
        UIManager.Instance.StopAllTapParticles(true);
        Engine.ScreenManager.SetLandscape(true);
        if (GetInChildren<StickerDragger>(true) is { } hand && StickerBoard is not null) hand.Setup(StickerBoard);
        Scene = InstantiateTemplate(RoofTemplate, Engine.SceneRoot)!.Get<RooftopScene>()!;
    }

    protected override void OnStarted() => StartRoutine(CoLoadParty());

    protected override void OnDestroyed()
    {
        Scene.OrNull()?.Node.Destroy();
        if (ScreenManager.IsInstanced) ScreenManager.Instance.SetLandscape(false);
    }

    /// <summary>Loads the party. If that fails, leads the player back to the house.</summary>
    private IEnumerator<Wait?> CoLoadParty()
    {
        var list = WebApiManager.Post(new ApiPartyList());
        yield return Wait.Until(() => list.IsDone);
        if (list.StatusCode != WebApiStatus.OK) Selected = PageId.Mansion;
        else if (SavedDecoItemId == 0)
        {
            var first = WebApiManager.Post(new ApiPartyDecoItem { party_deco_item_id = DefaultDecoItemId });
            yield return Wait.Until(() => first.IsDone);
        }
        ShowSavedParty();
        IsReady = true;
        UI?.Setup(this);
    }
}
