using System.Globalization;
using Rokkaku.Game.Mansion3d;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Home;

/// <summary>Celebrates a new level of the house with a picture of it, in which the characters cheer.</summary>
public sealed class MansionLevelUp : ModalWindow
{
    /// <summary>The share of its volume that the music keeps while the window is open, and the seconds that each fade takes.</summary>
    private const float CheeringMusicVolume = 0.33f, MusicFadeTime = 0.3f;

    private CameraTarget? housePictureTarget;

    public int Level { get; set; }

    protected override void OnOpening()
    {
        AudioManager.Instance.SetBGMVolumeRate(CheeringMusicVolume, MusicFadeTime);
        Node.SetText("Level", Level.ToString(CultureInfo.InvariantCulture));
        if (ResourceManager.MansionDatabase.GetMansionExpDataByLevel(Level) is { RoomNo: > 0 })
            Node.SetText("Words", AppText.Common("MansionUpRoom"));
        MansionScene.Instance?.RenderCheeringHouse(RecreateHousePictureTarget());
    }

    protected override void Update()
    {
        base.Update();
        // When the game's area changes, the picture would be stretched, so it gets a new size.
        if (housePictureTarget is not null && housePictureTarget.Size != Engine.ScreenManager.GameArea.Size)
            MansionScene.Instance?.Camera?.SetOutputPicture(RecreateHousePictureTarget());
    }

    protected override void OnDestroyed()
    {
        if (AudioManager.IsInstanced) AudioManager.Instance.SetBGMVolumeRate(1, MusicFadeTime);
        MansionScene.Instance?.RenderCheeringHouse(null);
        housePictureTarget?.Dispose();
    }

    private CameraTarget RecreateHousePictureTarget()
    {
        var size = Engine.ScreenManager.GameArea.Size;
        housePictureTarget?.Dispose();
        housePictureTarget = new CameraTarget(World, (int)size.X, (int)size.Y);
        Node.SetPicture("House", housePictureTarget.Sprite);
        return housePictureTarget;
    }
}
