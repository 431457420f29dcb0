using Rokkaku.Game.Home;
using Rokkaku.Game.Stickers;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Collection;
using Rokkaku.Rules.Wire;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Party;

/// <summary>The party on the roof, the only page that lies on its side: what stands there, who is invited, and who dances.</summary>
public sealed class RooftopHome : PageBase
{
    private const int DefaultDecoItemId = 1;

    public Template? Roof;
    public RooftopUI? UI;

    /// <summary>Each decoration hangs its own frame here.</summary>
    public Node? FrameRoot;

    /// <summary>The board with the stickers, and its paper, where they hold.</summary>
    public StickerBoard? Board;
    public Node? BoardPaper;
    public Animator? BoardStand;

    private Node? frame;

    public RooftopScene Scene { get; private set; } = null!;

    /// <summary>What stands on the roof, perhaps only to be looked at.</summary>
    public PartyDecoItemInfo DecoItem { get; private set; } = new(DefaultDecoItemId);

    /// <summary>What the server knows to stand there.</summary>
    public static int SavedDecoItem => AppClient.Player.PartyDecoItem?.party_deco_item_id ?? 0;

    /// <summary>By their seats; free ones are 0.</summary>
    public static ulong[] Invited => AppClient.Player.PartyInviteUnit?.unit_ids ?? [];

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id == HomeScene.ButtonId.Back && IsReady) UI?.Back();
    }

    /// <summary>Puts another decoration on the roof, and its sky behind it.</summary>
    public void SetDecoItem(int id)
    {
        DecoItem = ResourceManager.ItemDatabase.GetPartyDecoItem(id) ?? new(DefaultDecoItemId);
        Scene.Load(DecoItem.PartyDecoItemId);
        frame.OrNull()?.Destroy();
        frame = InstantiateTemplate(ResourceManager.LoadAsset<Template>($"PartyFlame_{DecoItem.PartyDecoItemId:00000}"), FrameRoot);
    }

    /// <summary>Whoever is invited; without invitations the same passers-by, as long as the player is at home.</summary>
    public void LoadCharacters()
    {
        var guests = Invited;
        if (!Array.Exists(guests, static unit => unit != 0) && HomeScene.Instance is { } home)
            guests = home.PassersBy ??= PartyGuests.FindPassersBy(AppClient.Player.Units.GetAll(), World.Random);
        Scene.LoadCharacters(guests);
    }

    /// <summary>The roof as the server tells it: with a party, or with what is planned for one.</summary>
    public void ShowAll()
    {
        SetDecoItem(SavedDecoItem);
        Board?.Show(StickerLayout.OfParty(
            ResourceManager.ItemDatabase, ResourceManager.GlobalDatabase.GetGlobalSettings(), AppClient.Player.PartySticker.FindAll()));
        Scene.ShowInvited([.. Invited.Where(static unit => unit != 0)]);
        if (AppClient.AppSettings.CurrentParty.IsOpen) LoadCharacters();
        else
        {
            // Others come to the next one.
            HomeScene.Instance?.PassersBy = null;
            Scene.ReleaseCharacters();
        }
        Scene.Show(AppClient.AppSettings.CurrentParty.IsOpen);
    }

    /// <summary>Beside the stage, large while it is decorated, and out of the way while something else is chosen.</summary>
    public void ShowBoard(string? place)
    {
        BoardStand?.Node.SetActive(place is not null);
        if (place is not null) BoardStand?.Play(place);
    }

    protected override void Created()
    {
        DiscardCache = true;
        UIManager.Instance.StopAllTapParticles(true);
        Engine.ScreenManager.Turn(true);
        // Its stickers know from the start whose hand may move them.
        if (GetInChildren<StickerHand>(true) is { } hand && Board is not null) hand.Setup(Board);
        Scene = InstantiateTemplate(Roof, Engine.SceneRoot)!.Get<RooftopScene>()!;
    }

    protected override void Started() => StartRoutine(CoLoad());

    protected override void Destroyed()
    {
        Scene.OrNull()?.Node.Destroy();
        if (ScreenManager.IsInstanced) ScreenManager.Instance.Turn(false);
    }

    /// <summary>Without an answer there is nothing to see here.</summary>
    private IEnumerator<Wait?> CoLoad()
    {
        var list = WebApiManager.Post(new ApiPartyList());
        yield return Wait.Until(() => list.IsDone);
        if (list.StatusCode != WebApiStatus.OK) Selected = PageId.Mansion;
        else if (SavedDecoItem == 0)
        {
            var first = WebApiManager.Post(new ApiPartyDecoItem { party_deco_item_id = DefaultDecoItemId });
            yield return Wait.Until(() => first.IsDone);
        }
        ShowAll();
        IsReady = true;
        UI?.Setup(this);
    }
}
