using System.Globalization;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Mansion3d;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Home;

/// <summary>The house has a new level. Everybody who lives in it cheers, wherever the player is.</summary>
public sealed class MansionUp : ModalWindow
{
    private PictureTarget? picture;

    public int Level { get; set; }

    protected override void Enter()
    {
        Node.SetText("Level", Level.ToString(CultureInfo.InvariantCulture));
        if (MansionScene.Instance is not { } house) return;
        picture = new PictureTarget(World, (int)World.Screen.Width, (int)World.Screen.Height);
        house.Cheer(picture);
        Node.SetPicture("House", picture.Sprite);
    }

    protected override void Destroyed()
    {
        MansionScene.Instance?.Cheer(null);
        picture?.Dispose();
    }
}
