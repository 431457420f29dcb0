using Rokkaku.Game.Battle.Scene;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board;

/// <summary>Shows the skills' gauges and buttons, and the cut-in when a character or a villain uses a skill.</summary>
public sealed class SkillView : StageComponent
{
    private const float CutInTime = 1.2f;

    public Template? CutInPlayerTemplate, CutInEnemyTemplate, CutInEnemyTextTemplate, StickerBuffTemplate;
    public Node? CutInPlayerRoot, CutInEnemyRoot, StickerBuffRoot;

    /// <summary>The leader's button, then the partner's. The lists below have the same order.</summary>
    public ButtonBase?[] SkillButton = [];
    public CommonGauge?[] SkillGauge = [];
    public SkillGaugeLv?[] SkillLevelList = [];
    public SkillCounter?[] SkillCounterList = [];

    private UICutIn? playerCutin, enemyCutin;
    private CutinText? cutInEnemyText;

    /// <summary>The banner of the special sticker. Null if none can take effect in this battle.</summary>
    public StickerBuff? StickerBuff { get; private set; }

    public bool IsPlayerCutinActive => playerCutin is { IsPlaying: true };

    public bool IsEnemyCutinActive => enemyCutin is { IsPlaying: true };

    public bool IsCutinActive => IsPlayerCutinActive || IsEnemyCutinActive;

    public void CreateCutIns()
    {
        playerCutin = InstantiateInactive<UICutIn>(CutInPlayerTemplate, CutInPlayerRoot);
        enemyCutin = InstantiateInactive<UICutIn>(CutInEnemyTemplate, CutInEnemyRoot);
        cutInEnemyText = InstantiateInactive<CutinText>(CutInEnemyTextTemplate, enemyCutin?.Node.FindByPath("Root/Names"));
        PreloadPictures(enemyCutin?.Node, true);
        foreach (var badge in SkillLevelList) badge?.SetVisible(false);
        foreach (var counter in SkillCounterList) counter?.SetVisible(false);
    }

    public void MakeStickerBanner(StickerInfo sticker)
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
        var user = (skill.VisualUser == 2 ? stage.BossPortrait.Model2 : null) ?? stage.BossPortrait.Model1;
        enemyCutin?.Activate(user, talk, 0, CutInTime, null);
        stage.BossPortrait.Grumble(user);
        cutInEnemyText?.Show(skill.SkillName, 0);
    }

    public void UpdateGauge(int slot, float share, bool isReady)
    {
        SkillGauge.ElementAtOrDefault(slot)?.SetGaugeRate(share);
        SetInteractable(slot, isReady);
    }

    /// <summary>Announces that a skill is ready.</summary>
    public void AnnounceFullGauge(int slot)
    {
        PlaySound(SoundId.SE_0930_SkillOK);
        // Starts to unpack the pictures of the cut-in, as the skill will probably be used soon.
        foreach (var picture in stage.CharaList[slot].CutInSprites) picture?.Preload();
        PreloadPictures(playerCutin?.Node, true);
    }

    /// <param name="isCounted">Whether the enemy's rules allow the skill only a certain number of times.</param>
    public void ShowBan(int slot, bool set, bool isReady, bool isCounted)
    {
        if (isReady) AnnounceFullGauge(slot);
        SetInteractable(slot, isReady);
        SkillCounterList.ElementAtOrDefault(slot)?.SetVisible(isCounted && !set);
    }

    public void ShowUsesLeft(int slot, int left)
    {
        if (SkillCounterList.ElementAtOrDefault(slot) is not { } counter) return;
        counter.SetVisible(true);
        counter.SetCount(left, true);
    }

    /// <summary>Shows on a skill's button the sign of the skill's mini-game. Null hides the sign.</summary>
    public void SetMiniGameSign(int slot, Sprite? sign)
    {
        if (SkillButton.ElementAtOrDefault(slot)?.Node is not { } card) return;
        card.ShowPart("Game", sign is not null);
        card.SetPicture("Game", sign);
    }

    /// <summary>Updates the gauges of running skills. While a skill lets the player keep playing, its gauge shows how much time is left.</summary>
    public void Tick()
    {
        for (var i = 0; i < SkillManager.SlotCount; i++)
            if (stage.Skills.GetPlayerSkill(i) is { IsRunning: true } skill)
                UpdateGauge(i, skill.DisplayTime / (skill.DisplayTimeMax == 0 ? 0.01f : skill.DisplayTimeMax), false);
    }

    private void SetInteractable(int slot, bool set)
    {
        if (SkillButton.ElementAtOrDefault(slot) is { } button) button.Interactable = set;
    }
}
