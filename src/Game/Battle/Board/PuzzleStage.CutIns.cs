/*
 * Shows a skill's user sweeping across the screen, once for the player's side and once for the
 * enemy's. SetupSkillDisplays creates the hidden displays. Until it has run, the cut-in fields are
 * null and the Show methods skip them. The IsActive properties read the displays' own playing
 * state, so nothing has to be reset when a sweep ends.
 */
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.MasterData;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.Game.Battle.Board;

/// <summary>Who uses a skill sweeps across the screen with a line.</summary>
public sealed partial class PuzzleStage
{
    private const float CutInTime = 1.2f, NameTime = 1.1f;

    private UICutIn? playerCutin, enemyCutin;
    private CutinText? cutInEnemyText;

    public bool IsPlayerCutinActive => playerCutin is { IsPlaying: true };

    public bool IsEnemyCutinActive => enemyCutin is { IsPlaying: true };

    public bool IsCutinActive => IsPlayerCutinActive || IsEnemyCutinActive;

    public void ShowPlayerCutin(PuzzleChara chara)
    {
        var talk = chara.Chara is { } unit ? ResourceManager.CharacterDatabase.GetCharacterBattleTalk(unit.UnitId, EBattleTalkType.Skill) : null;
        // The main character uses model 0 and others use model 1; a missing model gives null
        // instead of an exception.
        playerCutin?.Activate(Models.ElementAtOrDefault(IsMainChara(chara) ? 0 : 1), talk, 0, CutInTime, null);
    }

    public void ShowEnemyCutin(EnemyData enemy, EnemySkillData skill)
    {
        // The skill's place in SkillData doubles as its talk type, so that order must match
        // EEnemyBattleTalkType. A skill not in the list gives -1, raised to 0, and so speaks the
        // first line.
        var index = Math.Max(Array.IndexOf(enemy.SkillData, skill), 0);
        var talk = ResourceManager.CharacterDatabase.GetEnemyBattleTalk(enemy.EnemyId, (EEnemyBattleTalkType)index);
        // VisualUser 2 picks the second boss model, but falls back to the first when there is
        // none.
        enemyCutin?.Activate((skill.VisualUser == 2 ? BossPortrait.Model2 : null) ?? BossPortrait.Model1, talk, 0, CutInTime, null);
        BossPortrait.Grumble();
        if (skill.SkillName.Length > 0) cutInEnemyText?.Show(skill.SkillName, NameTime);
    }

    /// <summary>Makes what the skills show: cut-ins, the effects of full gauges. Hides badges and counters.</summary>
    private void SetupSkillDisplays()
    {
        playerCutin = MakeHidden<UICutIn>(CutInPlayerTemplate, CutInPlayerRoot);
        enemyCutin = MakeHidden<UICutIn>(CutInEnemyTemplate, CutInEnemyRoot);
        cutInEnemyText = MakeHidden<CutinText>(CutInEnemyTextTemplate, CutInEnemyTextRoot);
        skillMaxEffect = [.. SkillGaugeRoot.Select(root => MakeSleeping(SkillMaxEffectTemplate, root))];
        skillLoopEffect = [.. SkillGaugeRoot.Select(root => MakeSleeping(SkillMaxLoopTemplate, root))];
        foreach (var badge in SkillLevelList) badge?.SetVisible(false);
        foreach (var counter in SkillCounterList) counter?.SetVisible(false);
    }

    /// <summary>
    /// The instance is made once and left inactive, ready to be switched on. Without a root nothing
    /// is made.
    /// </summary>
    private static Node? MakeSleeping(Platform.Templates.Template? template, Node? root)
    {
        var made = root is null ? null : InstantiateTemplate(template, root);
        made?.SetActive(false);
        return made;
    }
}
