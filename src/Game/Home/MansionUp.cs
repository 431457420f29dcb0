/*
 * Announces a new level of the house over a live picture of its residents cheering. Enter lowers
 * the music, fills in the texts from Level, which must be set by then, and gives the house a
 * target to draw into. Destroyed brings the music back to full rate and calls Cheer with null
 * before it disposes of the target.
 */
using System.Globalization;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Mansion3d;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Home;

/// <summary>The house has a new level. Everybody who lives in it cheers, wherever the player is.</summary>
public sealed class MansionUp : ModalWindow
{
    /// <summary>The music steps back behind the cheers.</summary>
    private const float MusicRate = 0.33f, MusicFade = 0.3f;

    private PictureTarget? picture;

    public int Level { get; set; }

    protected override void Enter()
    {
        AudioManager.Instance.SetBGMVolumeRate(MusicRate, MusicFade);
        Node.SetText("Level", Level.ToString(CultureInfo.InvariantCulture));
        if (ResourceManager.MansionDatabase.GetMansionExpDataByLevel(Level) is { RoomNo: > 0 }) Node.SetText("Words", AppText.Common("MansionUpRoom"));
        // Without a house scene the window shows only its texts; picture stays null, which
        // Destroyed allows for.
        if (MansionScene.Instance is not { } house) return;
        picture = new PictureTarget(World, (int)World.Screen.Width, (int)World.Screen.Height);
        house.Cheer(picture);
        Node.SetPicture("House", picture.Sprite);
    }

    protected override void Destroyed()
    {
        if (AudioManager.IsInstanced) AudioManager.Instance.SetBGMVolumeRate(1, MusicFade);
        MansionScene.Instance?.Cheer(null);
        picture?.Dispose();
    }
}
