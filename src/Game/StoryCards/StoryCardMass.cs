using System.Globalization;

namespace Rokkaku.Game.StoryCards;

/// <summary>The state of a step on the road.</summary>
public enum StoryStepState { Locked, Open, Won, Gold, Current }

/// <summary>A stone on the road, which stands for a step. Stones of locked steps can't be chosen.</summary>
public sealed class StoryCardMass : EngineBehaviour
{
    private static readonly string[] PictureNames = ["stone_shut", "stone_open", "stone_won", "stone_gold", "stone_now"];

    private StoryCardIcon cardIcon = null!;
    private int step;
    private bool began;

    public void Setup(StoryCardIcon owner, int own)
    {
        (cardIcon, step) = (owner, own);
        var trigger = Node.GetOrAdd<EventTrigger>();
        trigger.Pressed += pointer =>
        {
            began = cardIcon.GetStepState(step) != StoryStepState.Locked;
            cardIcon.PassPressToPage(pointer);
        };
        trigger.Clicked += _ => SelectStep();
    }

    /// <summary>Keeps the present press from selecting the step, because the player drags the page.</summary>
    public void CancelClick() => began = false;

    public void ShowState()
    {
        var state = cardIcon.GetStepState(step);
        Node.SetPicture("Stone", PictureNames[(int)state]);
        Node.ShowPart("Light", state == StoryStepState.Current);
        Node.SetText("Number", state is StoryStepState.Open or StoryStepState.Won ? (step + 1).ToString(CultureInfo.InvariantCulture) : "");
    }

    private void SelectStep()
    {
        if (began) cardIcon.OnClicked(step);
        began = false;
    }
}
