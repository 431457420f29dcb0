using Rokkaku.Game.Battle.Board;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>Before a battle: the four who help, and what makes everybody stronger.</summary>
public sealed class BattleIntroPower : EngineBehaviour
{
    public Template? PowerIconTemplate;
    public Node?[] PowerIconRoots = [];

    /// <summary>For everything, pieces, totem and skills.</summary>
    public Label?[] PowerText = [];

    /// <summary>Their paper, which stays away when nothing does.</summary>
    public Node? Sums;

    /// <summary>The states IN, as long as it is to be read, and OUT.</summary>
    public Animator? Anim;

    private CharacterPowerIcon?[] icons = [];

    public bool IsComplete => Anim is null || Anim.NormalizedTime() >= 1;

    public void Show(PuzzleStage stage)
    {
        Node.SetActive(true);
        var plan = stage.StageInfo.Plan;
        for (var i = 0; i < icons.Length; i++) icons[i]?.Setup(plan.Team.ElementAtOrDefault(2 + i), plan);
        Anim?.Play("IN");
        PlaySound(SoundId.SE_0090_SlideUI);
        ulong[] sums = [stage.Score.AllBuffDamage, stage.Score.NormalBuffDamage, stage.Score.TotemBuffDamage, stage.Score.SkillBuffDamage];
        Sums?.SetActive(Array.Exists(sums, static sum => sum > 0));
        StartRoutine(CoCount(sums));
    }

    protected override void Created() =>
        icons = [.. PowerIconRoots.Select(root => InstantiateTemplate(PowerIconTemplate, root)?.Get<CharacterPowerIcon>())];

    private IEnumerator<Wait?> CoCount(ulong[] sums)
    {
        UIDigits[] counts = [.. PowerText.Select(static text => new UIDigits(text, format: "+0"))];
        do
        {
            for (var i = 0; i < counts.Length; i++) counts[i].Update(sums[i]);
            yield return null;
        }
        while (Array.Exists(counts, static count => count.IsCounting));
    }
}
