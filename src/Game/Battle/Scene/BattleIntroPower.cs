using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Framework.Ui.PictureDigits;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>Shown before a battle: the four helpers with their power, and the attack power that skills and stickers add.</summary>
public sealed class BattleIntroPower : EngineBehaviour
{
    public Template? PowerIconTemplate;
    public Node?[] PowerIconRoots = [];

    /// <summary>The power added to all groups, to normal ones, to those of a fever, and to those that skills or bombs pop.</summary>
    public Label?[] PowerText = [];

    /// <summary>The paper that shows the added power. Hidden if there is none.</summary>
    public Node? AddedPowerPaper;

    /// <summary>The animator. Its state IN lasts as long as a player needs to read, and OUT hides everything.</summary>
    public Animator? Anim;

    private CharacterPowerIcon?[] icons = [];

    public bool IsComplete => Anim is null || Anim.GetNormalizedTime() >= 1;

    public void Show(PuzzleStage stage)
    {
        Node.SetActive(true);
        var plan = stage.StageInfo.BattlePlan;
        for (var i = 0; i < icons.Length; i++) icons[i]?.Setup(plan.Team.ElementAtOrDefault(2 + i), plan);
        Anim?.Play("IN");
        PlaySound(SoundId.SE_0090_SlideUI);
        ulong[] sums = [stage.Damage.AllBuffDamage, stage.Damage.NormalBuffDamage, stage.Damage.TotemBuffDamage, stage.Damage.SkillBuffDamage];
        AddedPowerPaper?.SetActive(Array.Exists(sums, static sum => sum > 0));
        StartRoutine(CoCount(sums));
    }

    protected override void OnCreated() =>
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
