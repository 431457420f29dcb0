/*
 * Fills one list with either of two sets of notices: a button passes its Page to ShowPage, which
 * builds the rows anew and scrolls back to the top.
 */
namespace Rokkaku.Game.Home.Menu;

/// <summary>Lists notices about maintenance and about updates.</summary>
public sealed class InfoWindow : ModalWindow
{
    private RowList<(Page Kind, int Id)>? rows;

    private enum Page { Maintenance, Update }

    protected override void OnOpening()
    {
        rows = new(Node.FindDeep("List"), "InfoRow", static (row, info) =>
        {
            row.SetPicture("Icon", info.Kind == Page.Maintenance ? "icon_clock" : "icon_news");
            // The key contains the enum member's name, so renaming a member breaks the lookup:
            // Update with id 4 reads "InfoUpdate4".
            row.SetText("Title", AppText.Common($"Info{info.Kind}{info.Id}"));
        });
        BindButtons<Page>(Node, ShowPage);
        Node.FindDeep(nameof(Page.Maintenance))?.Get<ButtonBase>()?.SetSelected(true, false, false);
        ShowPage(Page.Maintenance);
    }

    private void ShowPage(Page page)
    {
        rows?.Show([.. Enumerable.Range(0, page == Page.Maintenance ? 3 : 5).Select(id => (page, id))]);
        rows?.ScrollToTop();
    }
}
