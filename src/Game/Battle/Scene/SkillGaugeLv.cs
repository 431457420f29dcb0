using Rokkaku.Game.Framework;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>The level badge of a skill.</summary>
public sealed class SkillGaugeLv : EngineBehaviour
{
    public Label? Number;

    public void SetVisible(bool set) => Node.SetActive(set);

    public void SetLevel(int level) => Number?.Text = level.ToString();

    public void SetMaxLevel() => Number?.Text = "MAX";
}
