/*
 * Builds the stage's objects, binds characters, skills, stickers and enemy rules to it, and leads
 * up to the start of play. Created makes the boss portrait and the spaces that the later steps
 * use. Setup must come before SetBossInfo, which needs the bound skills and the BattleResult that
 * Setup makes. After that IsGameReady reports when loading is over, PlayCharaFlyin and IsFlyinDone
 * cover the entrance, StartFirstSpawn fills the board, and StartGame opens play with a full clock.
 */
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Battle.Skills;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.MasterData;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.Game.Battle.Board;

/// <summary>From the empty stage to the first piece that may be touched.</summary>
public sealed partial class PuzzleStage
{
    /// <summary>
    /// Only the first three characters bring passive skills; those after them still join the spawn
    /// list.
    /// </summary>
    private const int PassiveCharas = 3;

    /// <summary>
    /// Stays empty without a background template, so loops over it need no check.
    /// </summary>
    private Animator[] bgAnimList = [];
    private Node? bgTemplateObj;

    /// <summary>The object that all pieces hang on.</summary>
    private Node HexRootObject { get; set; } = null!;

    /// <summary>Binds the six characters with their skills and starts to queue the first pieces.</summary>
    public void Setup(PuzzleChara[] charaList, bool isTutorial = false)
    {
        // Set first, because the steps below read it. MainCharaInfo and SubCharaInfo index it
        // directly, so at least two characters are needed.
        CharaList = charaList;
        banCharaCounters = new int[charaList.Length];
        for (var i = 0; i < Math.Min((int)ECharaRank.Num, charaList.Length); i++) BindSkill(i, charaList[i]);
        for (var i = 0; i < Math.Min(PassiveCharas, charaList.Length); i++) BindPassives(i, charaList[i]);
        foreach (var chara in charaList) spawnCharaList.Add(new SpawnChara(chara));
        StartResult();
        RushTime?.SetMainChara(MainCharaInfo);
        // Runs as a routine and may outlast this method; IsGameReady waits for spawnListReady.
        StartRoutine(SetupSpawnList());
    }

    /// <summary>Reads who the enemy is and by which rules it is fought.</summary>
    public void SetBossInfo(StageInfo info)
    {
        // Set before the rest, since the tutorial, time limit, stickers and skill rules read it.
        StageInfo = info;
        CopyMission();
        IsSettingUpGame = true;
        RuleSet = ResourceManager.CharacterDatabase.GetEnemyRuleSet(info.EnemyData.RuleSetId);
        // Without a rule set the rule fields keep the values they had, which at first are their
        // defaults.
        if (RuleSet is not null) ReadRules(RuleSet);
        // Follows ReadRules, which fills the overwrites and use limits applied here.
        SetupSkillRules();
        if (info.IsTutorial) SetupTutorial();
        if (info.IsFreeBattle) FreeBattleUI = LoadTemplate("FreeBattleUI")?.Instantiate(FreeBattleRoot).GetInChildren<FreeBattleUI>(true);
        // Must be known before ResetDisplays, which sets the clock to it.
        maxBattleTime = GetTimeLimit();
        BossPortrait.SetVisible(true);
        BossPortrait.SetupBoss(this, info);
        // Outside a score battle both groups of roots are left as they are, not switched the other
        // way.
        foreach (var root in ScoreAttackDisableRoots) if (info.IsForScore) root?.SetActive(false);
        foreach (var root in ScoreAttackEnableRoots) if (info.IsForScore) root?.SetActive(true);
        if (!RuleIgnoreSticker && !info.IsChainBattle) SetupStickers();
        ResetDisplays();
        // EnemyCount is read after SetupBoss has been given the stage info. Each intro root shows
        // for its own count, 1 or 2.
        IntroRoot1?.SetActive(BossPortrait.EnemyCount == 1);
        IntroRoot2?.SetActive(BossPortrait.EnemyCount == 2);
        UpdateMissionText();
        SetupBackground(info.EnemyData);
    }

    /// <summary>
    /// A missing model counts as loaded, so an empty slot doesn't hold up the start. A model that
    /// is there must have finished loading, and so must the sound.
    /// </summary>
    public bool IsGameReady() => spawnListReady
        && Array.TrueForAll(Models, static m => m is null or { IsLoadComplete: true })
        && BossPortrait.Model1 is null or { IsLoadComplete: true }
        && BossPortrait.Model2 is null or { IsLoadComplete: true }
        && !AudioManager.Instance.IsLoadingCueSheets;

    public void ShowModels(bool set)
    {
        foreach (var model in Models) model?.SetVisible(set);
        BossPortrait.SetVisible(set);
    }

    public void PlayCharaFlyin()
    {
        IntroAnim?.Play("Start");
        // Hides the boss as well as the characters, so the caller must show them again with
        // ShowModels(true).
        ShowModels(false);
        foreach (var animator in bgAnimList) animator.Play("IN");
        PlaySound(SoundId.SE_0510_CharaLanding);
    }

    /// <summary>
    /// Without an intro animator the entrance counts as done at once, so waiting for it can't hang.
    /// </summary>
    public bool IsFlyinDone() => IntroAnim is null || IntroAnim.NormalizedTime() >= 1;

    /// <summary>Empties the board and fills it with the queue.</summary>
    public void StartFirstSpawn()
    {
        isFirstSpawn = true;
        // Both counters start from rule values, so SetBossInfo must have run before this. The
        // gauge is drawn once they are set.
        folloUpRotTimer = FollowUpCounterRotRate;
        followUpCounter = FollowUpActiveCount;
        UpdateFollowUpGauge();
        // Pieces are reset and then taken off their spaces, so that the refill finds an empty
        // board.
        foreach (var piece in pieceList) piece.ResetForReuse();
        foreach (var space in HexList) space.SetPiece(null);
        TouchPiece = null;
        // Combos are reset before the list is cleared, as the list is how they are reached here.
        foreach (var combo in comboList) combo.Reset();
        comboList.Clear();
        TouchState = ETouchState.Wait;
        foreach (var piece in pieceList) piece.SetTouchingPiece(false);
        foreach (var model in Models) model?.SetCurrentAction(ModelControl.EMotion.Base, ModelControl.EMotion.None, true);
        BossPortrait.ChangeModelAction(ModelControl.EMotion.Base, ModelControl.EMotion.None, true);
        BossPortrait.ShowBossAura();
        // Comes last, when pieces, spaces, combos and touch state are all back at their start.
        StartSpawnMode();
    }

    public void StartGame()
    {
        // From here on CanUseSkills can pass and SetIdleCharaAction takes effect, as both demand
        // Playing.
        ClearState = EClearState.Playing;
        IsSettingUpGame = false;
        SetBattleTime(maxBattleTime);
    }

    protected override void Created()
    {
        PuzzleScene = Engine.IsInstanced ? Engine.SceneBase as PuzzleScene : null;
        // Without a template the pieces hang on SpawnArea, and without that on the stage's own
        // node. The spaces are then looked up under whichever was chosen.
        HexRootObject = InstantiateTemplate(HexListTemplate, SpawnArea ?? Node) ?? SpawnArea ?? Node;
        HexList = [.. HexRootObject.GetAllInChildren<HexSpace>(true)];
        foreach (var space in HexList) space.Setup(this);
        foreach (var shape in SquareShapeList) shape.LoadShape();
        BombShape.LoadShape();
        BossPortrait = Make<PuzzleBoss>(BossPortraitTemplate, BossPortraitRoot);
        BossPortrait.SetVisible(false);
        MakeTimeDisplays();
        MakeFeverDisplays();
        MakePopups();
        SetupSkillDisplays();
        RegisterButtons(Node);
    }

    private void BindSkill(int index, PuzzleChara chara)
    {
        // A character whose template is missing or holds no skill gets none here, but its model is
        // still set up below.
        if (InstantiateTemplate(chara.SkillTemplate, SkillRoot ?? Node)?.GetInChildren<PuzzleSkillBase>(true) is { } skill)
        {
            chara.Skill = skill;
            // A missing entry in SkillLevelList gives the default level. It is set before
            // SetPuzzleStage, so the skill can already read it there.
            skill.SkillLevel = SkillLevelList.ElementAtOrDefault(index);
            skill.SetPuzzleStage(this, chara);
            skill.CharaRank = index;
            SetSkillGauge((ECharaRank)index, 0);
        }
        if (chara.Chara is { } unit) Models.ElementAtOrDefault(index)?.SetChara(unit.UnitId, chara);
    }

    private void BindPassives(int index, PuzzleChara chara)
    {
        foreach (var template in chara.PassiveSkillTemplate)
        {
            // A template that yields no skill is passed over, and the character's other passives
            // are still bound.
            if (InstantiateTemplate(template, SkillRoot ?? Node)?.GetInChildren<PuzzleSkillBase>(true) is not { } skill) continue;
            skill.SetPuzzleStage(this, chara, chara.Chara?.PassiveSkillSet);
            skill.CharaRank = index;
            // Listed twice: under the character that owns it, and in the stage's list, which is
            // the one ticked, told and cancelled.
            chara.PassiveSkills.Add(skill);
            PassiveSkillList.Add(skill);
        }
    }

    /// <summary>
    /// A character without a unit is recorded as id 0, so the ids keep the order and count of
    /// CharaList.
    /// </summary>
    private void StartResult() =>
        BattleResult = new BattleResultData { CharaIds = [.. CharaList.Select(c => c.Chara?.UnitId ?? 0)] };

    private void SetupSkillRules()
    {
        // The overrides come before the boost, because the boost fills the gauge up to the skill's
        // SkillActivateCount.
        if (SkillOverwriteMain > 0) GetPlayerSkill(0)?.SetOverrideSkill(SkillOverwriteMain);
        if (SkillOverwriteSub > 0) GetPlayerSkill(1)?.SetOverrideSkill(SkillOverwriteSub);
        if (StageInfo.Plan.Boosts[3] > 0 && GetPlayerSkill(0) is { } skill) SetSkillGauge(ECharaRank.Main, skill.SkillActivateCount);
        // The common limit only fills in for a slot without its own. With a common limit of 3,
        // main 0 and sub 1, the main slot gets 3 and the sub slot keeps 1.
        if (RuleSkillUseLimit > 0 && RuleSkillUseLimitMain == 0) RuleSkillUseLimitMain = RuleSkillUseLimit;
        if (RuleSkillUseLimit > 0 && RuleSkillUseLimitSub == 0) RuleSkillUseLimitSub = RuleSkillUseLimit;
        if (RuleSkillUseLimitMain != 0) SetCharactetSkillLimit(0, RuleSkillUseLimitMain);
        if (RuleSkillUseLimitSub != 0) SetCharactetSkillLimit(1, RuleSkillUseLimitSub);
    }

    private void SetupTutorial()
    {
        Tutorial = InstantiateTemplate(LoadTemplate("PuzzleTutorial"), Node, true)?.GetInChildren<PuzzleTutorial>(true);
        Tutorial?.Setup(this, StageInfo);
    }

    private float GetTimeLimit()
    {
        var settings = ResourceManager.GlobalDatabase.GetGlobalSettings();
        // The enemy's limit is in hundredths of a second, so 6000 gives 60 seconds; 0 means the
        // global battle time. A boost adds its extra time to either.
        var limit = StageInfo.EnemyData.TimeLimit != 0 ? StageInfo.EnemyData.TimeLimit / 100f : settings.fBattleTime;
        return StageInfo.Plan.Boosts[2] > 0 ? limit + settings.fBattleBoostTime : limit;
    }

    private void SetupStickers()
    {
        // A sticker counts only with a passive skill set and when the two leading characters allow
        // it.
        foreach (var sticker in StageInfo.Plan.Stickers)
            if (sticker.PassiveSkillSetId != 0 && ResourceManager.ItemDatabase.CanStickerActivate(sticker, MainCharaInfo.Chara, SubCharaInfo.Chara)) BindSticker(sticker);
    }

    private void BindSticker(StickerInfo sticker)
    {
        var template = ResourceManager.CharacterDatabase.GetPassiveSkill(sticker.PassiveSkillSetId)?.SkillTemplateName;
        if (InstantiateTemplate(PuzzleSkillBase.FindTemplate(template), SkillRoot ?? Node)?.GetInChildren<PuzzleSkillBase>(true) is not { } skill) return;
        skill.SetPuzzleStage(this, sticker);
        // Joins the same list as the characters' passives, so its condition is ticked with theirs.
        PassiveSkillList.Add(skill);
        // One buff display serves the stage: the first EX sticker that gets one keeps it. Later EX
        // stickers still have their skill, added above.
        if (!sticker.IsEXStikcer || StickerBuff is not null) return;
        StickerBuff = InstantiateTemplate(StickerBuffTemplate, StickerBuffRoot)?.GetInChildren<StickerBuff>(true);
        StickerBuff?.Setup(sticker);
        StickerBuff?.HideAfterLoad();
    }

    private void ResetDisplays()
    {
        TouchState = ETouchState.Wait;
        SetAllDisabled(false);
        // The shown figures are zeroed with the real ones, so the displays start level with the
        // result.
        BattleResult.Score = showTotalScore = 0;
        UpdateTotalDamage();
        BattleResult.CoinGain = BattleResult.RushCoin = showCoins = 0;
        UpdateCoins();
        UpdateAttackGauge(0, 0);
        SetBattleTime(maxBattleTime);
    }

    private void SetupBackground(EnemyData enemy)
    {
        // Needs both a root and an enemy that uses a template. Otherwise the name is loaded as a
        // picture, and if none is found the image stays as it was.
        if (BGTemplateRoot is not null && enemy.IsBGTemplate)
        {
            bgTemplateObj = InstantiateTemplate(LoadTemplate(enemy.BGTextureName), BGTemplateRoot);
            bgAnimList = [.. bgTemplateObj?.GetAllInChildren<Animator>(true) ?? []];
            BGImage?.Node.SetActive(false);
        }
        else if (BGImage is not null && ResourceManager.LoadAsset<Sprite>(enemy.BGTextureName) is { } picture) BGImage.Sprite = picture;
    }

    private static Template? LoadTemplate(string? name) => ResourceManager.LoadAsset<Template>(name);

    /// <summary>What the board can't do without gets an object of its own when no template shows it.</summary>
    private T Make<T>(Template? template, Node? parent) where T : EngineBehaviour, new() =>
        InstantiateTemplate(template, parent ?? Node)?.GetInChildren<T>(true) ?? new Node(typeof(T).Name, parent ?? Node).Add<T>();

    /// <summary>A display that may be missing, hidden until it is wanted.</summary>
    private T? MakeHidden<T>(Template? template, Node? parent) where T : Component
    {
        // Gives null when the template or the wanted component is missing, so callers must check.
        // Make, in contrast, creates the object.
        var found = InstantiateTemplate(template, parent ?? Node)?.GetInChildren<T>(true);
        found?.Node.SetActive(false);
        return found;
    }

    private static void SetSpeed(Animator? animator, float speed) => animator?.Speed = speed;
}
