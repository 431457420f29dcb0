using Rokkaku.Platform.Animation;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>Shows how often a skill can still be used in this battle.</summary>
public sealed class SkillCounter : EngineBehaviour
{
    public Label? Number;

    /// <summary>The background that is shown when only one use is left.</summary>
    public Node? LastOne;
    public ClipPlayer? JumpClipPlayer;

    public void SetVisible(bool set) => Node.SetActive(set);

    /// <param name="playLastOne">Whether to play the jump that draws attention to the new number.</param>
    public void SetCount(int count, bool playLastOne)
    {
        Number?.Text = count == 1 ? "あと 1かい！" : $"あと {count}かい";
        LastOne?.SetActive(count == 1);
        if (playLastOne && JumpClipPlayer is { StartClip: { } clip } jump) jump.Play(clip);
    }
}
