/*
 * Keeps the presents last loaded and their number, 0 for a null list.
 */
namespace Rokkaku.Rules.State;

public class PresentBox : appSettingBase
{
    public U_Box[]? u_box;

    public int Count { get; set; }

    public void Load(U_Box[]? box_list)
    {
        u_box = box_list;
        Count = box_list?.Length ?? 0;
    }
}
