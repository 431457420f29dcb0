using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Growth;

namespace Rokkaku.Game.Gifts;

/// <summary>The rail above a character, with the gifts that they got today, those that the player has chosen, and free or locked hooks.</summary>
public sealed class GiftHookRail : EngineBehaviour
{
    private const float HookSpacing = 118;

    public Template? HookTemplate;

    private readonly List<(Node Node, int Gift)> hooks = [];
    private int givenTodayCount;

    /// <param name="choice">The chosen gifts.</param>
    /// <param name="most">The number of gifts that a character can get in a day. The pass for daily diamonds raises it.</param>
    /// <param name="unpick">Called when the player taps a chosen gift, with its index among the chosen ones.</param>
    public void Show(GiftChoice choice, int most, Action<int> unpick)
    {
        // Without the pass for daily diamonds, players see one hook more than they can use. It is locked.
        var places = Math.Max(most, ResourceManager.GlobalDatabase.GetGlobalSettings().ApproachCount + 1);
        while (hooks.Count < places) AddHook(hooks.Count - (places - 1) / 2f);
        var given = choice.Unit.ApproachCountIds ?? [];
        givenTodayCount = choice.Unit.ApproachCount;
        for (var place = 0; place < places; place++)
        {
            var picked = place - givenTodayCount;
            var gift = picked < 0
                ? ResourceManager.ItemDatabase.GetApproachItem(given.ElementAtOrDefault(place))
                : choice.Picked.ElementAtOrDefault(picked);
            FillHook(place, gift, picked < 0);
            var isLocked = place >= most;
            hooks[place].Node.ShowPart("Lock", isLocked);
            BindButton(hooks[place].Node, () =>
            {
                if (isLocked) Windows.ShowNotice(AppText.Common("ExplorePassportText"));
                else UnpickGift(choice, picked, unpick);
            });
        }
    }

    /// <summary>
    /// Returns the hook of a chosen gift. The first hooks hold the gifts that were given today. Their number is kept from the last call of
    /// <c>Show</c>, since the character's own count includes the chosen gifts as soon as the server has accepted them.
    /// </summary>
    public Node HookOfPickedGift(int picked) => hooks[givenTodayCount + picked].Node;

    /// <summary>Takes the chosen gifts off their hooks.</summary>
    /// <returns>The pictures of the gifts. Each is hidden on the rail as soon as it is enumerated.</returns>
    public IEnumerable<Image> UnhookGiftPictures(int picked) => Enumerable.Range(0, picked).Select(place =>
    {
        HookOfPickedGift(place).ShowPart("Full", false);
        return HookOfPickedGift(place).FindByPath("Full/Icon")!.Get<Image>()!;
    });

    private void UnpickGift(GiftChoice choice, int picked, Action<int> unpick)
    {
        SetCurrentPressSound(Framework.Audio.SoundId.None);
        if (picked >= 0 && picked < choice.Picked.Count) unpick(picked);
    }

    private void AddHook(float place)
    {
        if (InstantiateTemplate(HookTemplate, Node) is not { } hook) return;
        hook.GetOrAddRect().AnchoredPosition = new(place * HookSpacing, 0);
        hooks.Add((hook, 0));
    }

    private void FillHook(int place, ApproachItemInfo? gift, bool isGiven)
    {
        var (hook, before) = hooks[place];
        hook.ShowPart("Full", gift is not null);
        hook.ShowPart("Given", isGiven);
        hook.ShowPart("Lit", gift is not null && !isGiven);
        hook.SetPicture("Full/Icon", gift?.IconName);
        if (gift is not null && gift.Id != before) hook.FindByPath("Full")?.Get<ClipPlayer>()?.Play("GiftRises");
        hooks[place] = (hook, gift?.Id ?? 0);
    }
}
