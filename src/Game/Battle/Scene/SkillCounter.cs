using Rokkaku.Platform.Animation;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>How often a skill can still be used here.</summary>
public sealed class SkillCounter : EngineBehaviour
{
    public Label? Number;

    /// <summary>The paper of the last time.</summary>
    public Node? LastOne;
    public ClipPlayer? Jump;

    public void SetVisible(bool set) => Node.SetActive(set);

    /// <param name="playLastOne">The last time is pointed out.</param>
    public void SetCount(int count, bool playLastOne)
    {
        Number?.Text = count == 1 ? "あと 1かい！" : $"あと {count}かい";
        LastOne?.SetActive(count == 1);
        if (playLastOne && Jump is { PlayOnStart: { } clip } jump) jump.Play(clip);
    }
}
