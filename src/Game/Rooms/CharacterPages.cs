using Rokkaku.Game.Characters;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Rooms;

/// <summary>Lists characters, ten on a page. The player turns the pages with a finger or with the arrows.</summary>
public sealed class CharacterPages : EngineBehaviour
{
    private const int PerRow = 5, PerPage = 10;
    private const float PageWidth = 640;

    private static readonly Vector2 CardSpacing = new(123, 185);

    /// <summary>The parent of the pages, which moves when the player turns them.</summary>
    public Node? PageParent;
    public ButtonEx? PreviousButton, NextButton;
    public PageDots? Dots;

    private readonly Dictionary<int, Node> madePages = [];
    private UnitInfo[] units = [];
    private Action<Node, UnitInfo> fillCard = static (_, _) => { };
    private Action<UnitInfo> onTapped = static _ => { };
    private FlickCtl? flickController;
    private int page;

    /// <summary>All units of the player that the master tables know.</summary>
    public static UnitInfo[] OwnedUnits =>
        [.. AppClient.Player.Units.GetAll().Select(ResourceManager.CharacterDatabase.GetUnitData).OfType<UnitInfo>()];

    private int PageCount => Math.Max(1, (units.Length + PerPage - 1) / PerPage);

    /// <param name="friends">The units to list.</param>
    /// <param name="first">The list opens at the page with this unit, or at the first page if the unit isn't listed.</param>
    /// <param name="write">Completes a card, which shows the character and their level already.</param>
    /// <param name="choose">Called when the player taps a character.</param>
    public void SetCharacters(UnitInfo[] friends, ulong first, Action<Node, UnitInfo> write, Action<UnitInfo> choose)
    {
        (units, fillCard, onTapped) = (friends, write, choose);
        page = Math.Max(0, Array.FindIndex(units, unit => unit.UnitId == first)) / PerPage;
        flickController = new FlickCtl(Engine.UiCamera!, PageCount, PageWidth) { DragArea = PageParent!.Parent };
        flickController.ChangeCurrentPage(page, true);
        PreviousButton?.onLongPress = () => TurnPages(-1);
        NextButton?.onLongPress = () => TurnPages(1);
        // The cards of an earlier call are kept. Fill them again, as fillCard may now show something else.
        Refresh();
        ShowPagesInView();
    }

    /// <summary>Fills all existing cards again.</summary>
    public void Refresh()
    {
        foreach (var (number, sheet) in madePages) FillPage(sheet, number);
    }

    protected override void Update()
    {
        if (flickController is null) return;
        flickController.DisableFlick = Windows.IsOpen<ModalWindow>();
        if (flickController.Update()) ShowPagesInView();
    }

    private void TurnPages(int way)
    {
        if (page + way < 0 || page + way >= PageCount) return;
        flickController!.ChangeCurrentPage(page + way, false);
        ShowPagesInView();
    }

    private void ShowPagesInView()
    {
        if (flickController!.CurrentPage != page) PlaySound(SoundId.SE_0090_SlideUI);
        page = flickController.CurrentPage;
        PageParent!.LocalPosition = flickController.Offset with { Y = PageParent.LocalPosition.Y };
        Dots?.Show(page, PageCount > 1 ? PageCount : 0);
        PreviousButton?.Node.SetActive(page > 0);
        NextButton?.Node.SetActive(page < PageCount - 1);
        // Makes the neighbouring pages in advance, but switches them on only while a part of them is visible.
        for (var number = page - 1; number <= page + 1; number++)
            if (number >= 0 && number < PageCount && !madePages.ContainsKey(number)) madePages[number] = MakePage(number);
        foreach (var (number, sheet) in madePages) sheet.SetActive(number == page || (number - page) * flickController.CurrentXOdd < 0);
    }

    private Node MakePage(int number)
    {
        var sheet = new Node($"{number}", PageParent) { LocalPosition = new Vector3(number * PageWidth, 0, 0) };
        sheet.GetOrAddRect();
        foreach (var (place, unit) in units.Skip(number * PerPage).Take(PerPage).Index())
        {
            if (ResourceManager.LoadAsset<Template>("CharacterListIcon")?.Instantiate(sheet) is not { } card) continue;
            card.Name = $"Friend{unit.UnitId}";
            card.LocalPosition = new Vector3(((place % PerRow) - 2) * CardSpacing.X, (0.5f - (place / PerRow)) * CardSpacing.Y, 0);
            BindButton(card, () => HandleUnitTap(unit));
        }
        FillPage(sheet, number);
        return sheet;
    }

    private void HandleUnitTap(UnitInfo unit)
    {
        if (flickController is { IsMoved: true }) SetCurrentPressSound(SoundId.None);
        else onTapped(unit);
    }

    private void FillPage(Node sheet, int number)
    {
        foreach (var (place, unit) in units.Skip(number * PerPage).Take(PerPage).Index())
        {
            var card = sheet.Children[place];
            card.Get<CharacterTile>()?.Show(unit, $"Lv.{unit.variant.Level}");
            fillCard(card, unit);
        }
    }
}
