/*
 * Lists the frames in FrameIds, marks the chosen one and reports a tap through FramePicked before
 * closing; the opener sets these properties beforehand.
 */
namespace Rokkaku.Game.Photo;

/// <summary>Lets the player choose the frame around the photograph.</summary>
public sealed class PhotoFrameWindow : ModalWindow
{
    public int[] FrameIds { get; set; } = [];

    public int ChosenFrameId { get; set; }

    public Action<int> FramePicked { get; set; } = static _ => { };

    protected override void OnOpening() => new RowList<int>(Node.FindDeep("List"), "PhotoFrameIcon", FillRow).Show(FrameIds);

    private void FillRow(Node row, int frame)
    {
        // The number is padded to three digits: frame 7 uses ui_camera_frame_icon007.
        row.SetPicture("Picture", $"ui_camera_frame_icon{frame:000}");
        foreach (var mark in (string[])["Glow", "Chosen"]) row.ShowPart(mark, frame == ChosenFrameId);
        BindButton(row, () =>
        {
            FramePicked(frame);
            Close(1);
        });
    }
}
