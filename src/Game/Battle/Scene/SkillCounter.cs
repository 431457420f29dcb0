using Rokkaku.Game.Framework;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>How often a skill can still be used.</summary>
public sealed class SkillCounter : EngineBehaviour
{
    public Label? Number;

    public void SetVisible(bool set) => Node.SetActive(set);

    public void SetCount(int count, bool playLastOne) => Number?.Text = count.ToString();
}
