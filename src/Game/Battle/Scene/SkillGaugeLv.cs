using System.Globalization;
using Rokkaku.Platform.Animation;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>The badge with the level of a skill that grows during the battle.</summary>
public sealed class SkillGaugeLv : EngineBehaviour
{
    public Label? Number;
    public ClipPlayer? JumpClipPlayer;

    private int shownLevel = 1;

    public void SetVisible(bool set) => Node.SetActive(set);

    public void SetLevel(int now) => ShowLevel(now, now.ToString(CultureInfo.InvariantCulture), SoundId.SE_1000_TotemShoot);

    public void SetMaxLevel() => ShowLevel(int.MaxValue, "MAX", SoundId.SE_0990_TotemAppear);

    // Shows a level on the badge. If the level has risen and the badge is visible, also plays the sound and makes the badge jump.
    private void ShowLevel(int now, string text, SoundId sound)
    {
        Number?.Text = text;
        if (now > shownLevel && Node.IsActive)
        {
            PlaySound(sound);
            if (JumpClipPlayer is { StartClip: { } clip } jump) jump.Play(clip);
        }
        shownLevel = now;
    }
}
