using Rokkaku.Rules.Growth;

namespace Rokkaku.Game.Characters.Raising;

/// <summary>Lets the player choose how many of something to spend, with buttons that count faster the longer they are held.</summary>
public sealed class CountPicker : EngineBehaviour
{
    private CountChoice choice = null!;

    /// <param name="count">The number that is being chosen.</param>
    /// <param name="more">Raises the number. Gets the seconds for which the held button has been repeating.</param>
    /// <param name="changed">Called after a button was used; it has to call ShowCount to update the number.</param>
    public void Setup(CountChoice count, Action<float> more, Action changed)
    {
        choice = count;
        Node.SetText("Owned", $"もっている {count.Owned:N0}");
        BindArrow("Less", count.Decrease, changed);
        BindArrow("More", more, changed);
        BindArrow("All", _ => count.Set(count.Owned), changed);
    }

    public void ShowCount(bool canMore)
    {
        Node.SetText("Count", $"{choice.Count}");
        Node.ShowPart("Less", choice.CanDecrease);
        Node.ShowPart("More", canMore);
    }

    private void BindArrow(string part, Action<float> change, Action changed)
    {
        if (Node.FindDeepIfPresent(part)?.Get<ButtonEx>() is not { } button) return;
        button.onLongPress = () =>
        {
            if (!AcceptsButtons) return;
            change(button.PressedSec);
            PlaySound(SoundId.SE_0010_OK);
            changed();
        };
    }
}
