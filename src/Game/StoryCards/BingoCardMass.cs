/*
 * Draws one square and turns presses and clicks on it into calls to its tray. BingoCardIcon calls
 * Setup once it has created the square, then ShowState for the whole look or ShowGauge for the
 * gauge alone.
 */
using System.Globalization;

namespace Rokkaku.Game.StoryCards;

/// <summary>A square of the bingo card: a raw bun with a gauge, which is baked once its mission is fulfilled.</summary>
public sealed class BingoCardMass : EngineBehaviour
{
    /// <summary>
    /// Set by a press and used up by the click that follows. CancelClick clears it in between, so
    /// that the release no longer chooses the square.
    /// </summary>
    private bool acceptsClick;

    public int SquareIndex { get; private set; }

    public void Setup(BingoCardIcon tray, int square, int number)
    {
        SquareIndex = square;
        Node.SetText("Label", number.ToString(CultureInfo.InvariantCulture));
        var trigger = Node.GetOrAdd<EventTrigger>();
        trigger.Pressed += pointer =>
        {
            acceptsClick = true;
            tray.PassPressToPage(pointer);
        };
        trigger.Clicked += _ =>
        {
            if (acceptsClick) tray.OnClicked(SquareIndex);
            acceptsClick = false;
        };
    }

    public void CancelClick() => acceptsClick = false;

    public void ShowState(bool isBaked, bool isChosen, float rate)
    {
        Node.SetPicture("Paper", isBaked ? "bun_baked" : "bun");
        Node.FindDeep("Label")?.GetInChildren<Label>()?.Colour = isBaked ? new(1, 0.99f, 0.95f) : new(0.36f, 0.23f, 0.18f);
        Node.FindDeep("Label")?.GetInChildren<Label>()?.OutlineWidth = isBaked ? 3.2f : 0;
        // A raw bun has its gauge below the number.
        Node.FindDeep("Label")?.GetOrAddRect().AnchoredPosition = new Vector2(0, isBaked ? 0 : 9);
        Node.ShowPart("Chosen", isChosen);
        Node.ShowPart("Gauge", !isBaked);
        ShowGauge(rate);
    }

    /// <summary>
    /// ShowState hides the gauge of a baked bun before it calls this, so the search has to include
    /// inactive nodes.
    /// </summary>
    public void ShowGauge(float rate) => Node.FindDeep("Gauge")?.GetInChildren<CommonGauge>(includeInactive: true)?.SetGaugeRate(rate);
}
