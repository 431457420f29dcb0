using System.Globalization;
using Rokkaku.Game.Framework.Ui;

namespace Rokkaku.Game.Home;

/// <summary>The house has a new level, and everybody who lives in it cheers.</summary>
public sealed class MansionUp : ModalWindow
{
    public int Level { get; set; }

    protected override void Enter() => Node.SetText("Level", Level.ToString(CultureInfo.InvariantCulture));
}
