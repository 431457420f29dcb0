using Rokkaku.Game.Battle.Scene;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board;

/// <summary>The gauges and buttons of the skills with their badges, and who sweeps across the screen with a line when one is used.</summary>
public sealed class SkillView : StagePart
{
    private const float CutInTime = 1.2f;

    public Template? CutInPlayerTemplate, CutInEnemyTemplate, CutInEnemyTextTemplate, StickerBuffTemplate;
    public Node? CutInPlayerRoot, CutInEnemyRoot, StickerBuffRoot;

    /// <summary>Of the leader and the partner, in this order.</summary>
    public ButtonBase?[] SkillButton = [];
    public CommonGauge?[] SkillGauge = [];
    public SkillGaugeLv?[] SkillLevelList = [];
    public SkillCounter?[] SkillCounterList = [];

    private UICutIn? playerCutin, enemyCutin;
    private CutinText? cutInEnemyText;

    /// <summary>The banner of the special sticker.</summary>
    public StickerBuff? StickerBuff { get; private set; }

    public bool IsPlayerCutinActive => playerCutin is { IsPlaying: true };

    public bool IsEnemyCutinActive => enemyCutin is { IsPlaying: true };

    public bool IsCutinActive => IsPlayerCutinActive || IsEnemyCutinActive;

    public void MakeDisplays()
    {
        playerCutin = MakeHidden<UICutIn>(CutInPlayerTemplate, CutInPlayerRoot);
        enemyCutin = MakeHidden<UICutIn>(CutInEnemyTemplate, CutInEnemyRoot);
        cutInEnemyText = MakeHidden<CutinText>(CutInEnemyTextTemplate, enemyCutin?.Node.Find("Root/Names"));
        PreparePictures(enemyCutin?.Node, true);
        foreach (var badge in SkillLevelList) badge?.SetVisible(false);
        foreach (var counter in SkillCounterList) counter?.SetVisible(false);
    }

    public void MakeBanner(StickerInfo sticker)
    {
        if (StickerBuff is not null) return;
        StickerBuff = InstantiateTemplate(StickerBuffTemplate, StickerBuffRoot)?.GetInChildren<StickerBuff>(true);
        StickerBuff?.Setup(sticker);
        StickerBuff?.HideAfterLoad();
    }

    public void ShowPlayerCutin(PuzzleChara chara)
    {
        var talk = chara.Chara is { } unit
            ? ResourceManager.CharacterDatabase.Talks.GetCharacterBattleTalk(unit.UnitId, EBattleTalkType.Skill)
            : null;
        playerCutin?.Activate(stage.View.Models.ElementAtOrDefault(stage.IsMainChara(chara) ? 0 : 1), talk, 0, CutInTime, null);
    }

    public void ShowEnemyCutin(EnemyData enemy, EnemySkillData skill)
    {
        var index = Math.Max(Array.IndexOf(enemy.SkillData, skill), 0);
        var talk = ResourceManager.CharacterDatabase.Talks.GetEnemyBattleTalk(enemy.EnemyId, (EEnemyBattleTalkType)index);
        enemyCutin?.Activate((skill.VisualUser == 2 ? stage.BossPortrait.Model2 : null) ?? stage.BossPortrait.Model1, talk, 0, CutInTime, null);
        stage.BossPortrait.Grumble();
        cutInEnemyText?.Show(skill.SkillName, 0);
    }

    public void ShowGauge(int slot, float share, bool isReady)
    {
        SkillGauge.ElementAtOrDefault(slot)?.SetGaugeRate(share);
        SetInteractable(slot, isReady);
    }

    /// <summary>The gauge has just filled.</summary>
    public void ShowFull(int slot)
    {
        PlaySound(SoundId.SE_0930_SkillOK);
        // It will be used soon.
        foreach (var picture in stage.CharaList[slot].CutInSprites) picture?.Prepare();
        PreparePictures(playerCutin?.Node, true);
    }

    /// <param name="isCounted">It may be used so many times only.</param>
    public void ShowBan(int slot, bool set, bool isReady, bool isCounted)
    {
        if (isReady) ShowFull(slot);
        SetInteractable(slot, isReady);
        SkillCounterList.ElementAtOrDefault(slot)?.SetVisible(isCounted && !set);
    }

    public void ShowUses(int slot, int left)
    {
        if (SkillCounterList.ElementAtOrDefault(slot) is not { } counter) return;
        counter.SetVisible(true);
        counter.SetCount(left, true);
    }

    /// <summary>The gauge fills for a little game.</summary>
    public void ShowGame(int slot, Sprite? sign)
    {
        if (SkillButton.ElementAtOrDefault(slot)?.Node is not { } card) return;
        card.Show("Game", sign is not null);
        card.SetPicture("Game", sign);
    }

    /// <summary>While a skill works its gauge shows how long yet.</summary>
    public void Tick()
    {
        for (var i = 0; i < SkillSlots.Slots; i++)
            if (stage.Skills.GetPlayerSkill(i) is { IsRunning: true } skill)
                ShowGauge(i, skill.DisplayTime / (skill.DisplayTimeMax == 0 ? 0.01f : skill.DisplayTimeMax), false);
    }

    private void SetInteractable(int slot, bool set)
    {
        if (SkillButton.ElementAtOrDefault(slot) is { } button) button.Interactable = set;
    }
}
