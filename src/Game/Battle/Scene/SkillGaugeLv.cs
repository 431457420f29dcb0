using Rokkaku.Game.Framework;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>The level badge of a skill.</summary>
public sealed class SkillGaugeLv : EngineBehaviour
{
    public Label? Number;

    public void SetVisible(bool set) => Node.SetActive(set);

    public void SetLevel(int level)
    {
        if (Number is { } label) label.Text = level.ToString();
    }

    public void SetMaxLevel()
    {
        if (Number is { } label) label.Text = "MAX";
    }
}
