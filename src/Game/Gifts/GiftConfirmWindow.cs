using Rokkaku.Game.Framework.Ui;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.Game.Gifts;

/// <summary>これを あげますか？</summary>
public sealed class GiftConfirmWindow : ModalWindow
{
    public IReadOnlyList<ApproachItemInfo> Gifts { get; set; } = [];

    public Node? Row;
    public Template? Slot;

    protected override void Enter()
    {
        foreach (var gift in Gifts)
            if (InstantiateTemplate(Slot, Row) is { } slot)
            {
                slot.SetPicture("Icon", gift.IconName);
                slot.SetPicture("Paper", $"ui_slot_rank_{gift.Rarity}");
                slot.SetText("Count", "");
            }
    }
}
