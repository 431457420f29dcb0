using Rokkaku.Game.Framework;
using Rokkaku.Game.MasterData;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>Somebody sweeps across the screen on a band and says a line.</summary>
public sealed class UICutIn : EngineBehaviour
{
    public Animator? Anim;
    public Image? Figure, Back, Front;
    public Label? Text;

    /// <summary>A tap ends it.</summary>
    public bool allowSkip;

    public bool IsPlaying { get; private set; }

    /// <param name="ready">Holds it back until this is so.</param>
    public void Activate(ModelControl? model, CharacterTalk? talk, float showDelay, float hideDelay, Func<bool>? ready)
    {
        Node.SetActive(true);
        StopAllRoutines();
        IsPlaying = true;
        if (Text is not null) Text.Text = talk?.Text ?? "";
        if (model?.Chara is { Chara: { } unit } chara)
        {
            var colour = chara.ColorType.ToString().ToLowerInvariant();
            Show(Figure, $"{unit.FilePrefix}_cutin");
            Show(Back, $"battle_cutin_back_{colour}");
            Show(Front, $"battle_cutin_front_{colour}");
        }
        StartRoutine(CoPlay(showDelay, hideDelay, ready));
    }

    private IEnumerator<Wait?> CoPlay(float showDelay, float hideDelay, Func<bool>? ready)
    {
        if (showDelay > 0) yield return Wait.Seconds(showDelay);
        if (ready is not null) yield return Wait.Until(ready);
        Anim?.Play("IN");
        yield return Wait.Seconds(hideDelay);
        Anim?.Play("OUT");
        yield return null;
        yield return Wait.Until(() => Anim is null || Anim.NormalizedTime() >= 1);
        IsPlaying = false;
        Node.SetActive(false);
    }

    private static void Show(Image? image, string picture)
    {
        if (image is not null && ResourceManager.LoadAsset<Sprite>(picture) is { } found) image.Sprite = found;
    }
}
