using System.Globalization;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>A card that shows the number of the stage, the enemy, and the score to beat.</summary>
public sealed class StageIntro : EngineBehaviour
{
    /// <summary>The animator. Its state IntroIn must lead to IntroLoop, and IntroOut to IntroIdle.</summary>
    public Animator? IntroAnimator;
    public Image? EnemyImage;
    public Label? StageCount, ScoreText;

    public bool IsVisible => Node.IsActiveSelf;

    public bool IsShowComplete => IntroAnimator is null || IntroAnimator.IsInState("IntroLoop");

    public bool IsHideComplete => !IsVisible || IntroAnimator is null || IntroAnimator.IsInState("IntroIdle");

    public void SetupStage(int stageIndex, Sprite? bossImage, ulong targetScore)
    {
        StageCount?.Text = (stageIndex + 1).ToString(CultureInfo.InvariantCulture);
        if (bossImage is not null) EnemyImage?.Sprite = bossImage;
        ScoreText?.Text = $"{targetScore:n0}点稼げ！";
    }

    public void Show()
    {
        Node.SetActive(true);
        IntroAnimator?.Play("IntroIn");
    }

    public void Hide()
    {
        if (IntroAnimator is { Node.IsActive: true }) IntroAnimator.Play("IntroOut");
    }
}
