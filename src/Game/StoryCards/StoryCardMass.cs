using System.Globalization;

namespace Rokkaku.Game.StoryCards;

/// <summary>The state of a step on the road.</summary>
public enum StoneState { Locked, Open, Won, Gold, Current }

/// <summary>A stone on the road, which stands for a step. Stones that are shut can't be chosen.</summary>
public sealed class StoryCardMass : EngineBehaviour
{
    private static readonly string[] Pictures = ["stone_shut", "stone_open", "stone_won", "stone_gold", "stone_now"];

    private StoryCardIcon road = null!;
    private int step;
    private bool began;

    public void Setup(StoryCardIcon owner, int own)
    {
        (road, step) = (owner, own);
        var trigger = Node.GetOrAdd<EventTrigger>();
        trigger.Pressed += pointer =>
        {
            began = road.StateOf(step) != StoneState.Locked;
            road.PassPressToPage(pointer);
        };
        trigger.Clicked += _ => Choose();
    }

    /// <summary>Cancels the press on the stone, because the player drags the page.</summary>
    public void CancelClick() => began = false;

    public void ShowState()
    {
        var state = road.StateOf(step);
        Node.SetPicture("Stone", Pictures[(int)state]);
        Node.Show("Light", state == StoneState.Current);
        Node.SetText("Number", state is StoneState.Open or StoneState.Won ? (step + 1).ToString(CultureInfo.InvariantCulture) : "");
    }

    private void Choose()
    {
        if (began) road.OnClicked(step);
        began = false;
    }
}
