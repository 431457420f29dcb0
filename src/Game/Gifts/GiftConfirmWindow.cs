/*
 * Builds one cell per picked gift when the window opens; GiftSelect then hands the gifts over only
 * if the answer is 1.
 */
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Growth;

namespace Rokkaku.Game.Gifts;

/// <summary>Asks whether to give the chosen gifts.</summary>
public sealed class GiftConfirmWindow : ModalWindow
{
    /// <summary>
    /// Must be set before OnOpening runs, which reads both the picked gifts and their recipient
    /// from it.
    /// </summary>
    public GiftChoice ChosenGifts { get; set; } = null!;

    public Node? CellParent;
    public Template? CellTemplate;

    protected override void OnOpening()
    {
        foreach (var gift in ChosenGifts.Picked)
            if (InstantiateTemplate(CellTemplate, CellParent) is { } cell) GiftSelect.FillGiftCell(cell, gift, ChosenGifts.Unit);
    }
}
