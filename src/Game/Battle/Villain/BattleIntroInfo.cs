using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Characters;
using Rokkaku.Platform.Animation;

namespace Rokkaku.Game.Battle.Villain;

/// <summary>Announces a boss, who appears in a hole torn into the screen. Two villains who appear together have a hole each.</summary>
public sealed class BattleIntroInfo : EngineBehaviour
{
    /// <summary>Shows the announcement with its state IN, and removes it with its state Out.</summary>
    public Animator? WarningAnim;
    public Node? SingleRoot, DoubleRoot;

    /// <summary>The figures: a single boss first, then the two of a pair. Each has a speech balloon at the same index.</summary>
    public CharaController?[] Bosses = [];
    public DialogueBalloon?[] Balloons = [];
    public float Duration = 2.4f;

    private readonly EarlyClickGuard earlyClickGuard = new();
    private float showTime;

    public bool IsDone => showTime <= 0;

    /// <summary>Announces the enemy if it is a boss, except in a practice. Otherwise shows nothing.</summary>
    public void SetStageInfo(StageInfo info)
    {
        var isAnnounced = info.BattlePlan.IsBoss && !info.IsFreeBattle;
        showTime = isAnnounced ? Duration : 0;
        Node.SetActive(isAnnounced);
        if (!isAnnounced) return;
        earlyClickGuard.Restart();
        PlaySound(SoundId.SE_1080_Warning);
        var enemy = info.EnemyData;
        var isPair = enemy.VisualId2 != 0;
        SingleRoot?.SetActive(!isPair);
        DoubleRoot?.SetActive(isPair);
        foreach (var line in Balloons) line?.Node.SetActive(false);
        WarningAnim?.Play("IN");
        IntroduceVillain(isPair ? 1 : 0, enemy.VisualId1);
        if (isPair) IntroduceVillain(2, enemy.VisualId2);
    }

    protected override void Update()
    {
        if (showTime <= 0) return;
        showTime = earlyClickGuard.HasValidPressOutsideButtons ? 0 : showTime - World.DeltaTime;
        if (showTime <= 0) StartRoutine(CoLeave());
    }

    private void IntroduceVillain(int place, ulong villain)
    {
        var boss = Bosses.ElementAtOrDefault(place);
        boss?.Show(villain);
        boss?.Mood = "attack";
        boss?.PlayMotion(ECharaMotion.Skill, 0);
        if (Balloons.ElementAtOrDefault(place) is not { } balloon
            || ResourceManager.CharacterDatabase.Talks.GetCharacterBattleTalk(villain, EBattleTalkType.EnemyStart) is not { } line)
            return;
        balloon.BeginLine(villain, line);
        balloon.ShowAll();
    }

    private IEnumerator<Wait?> CoLeave()
    {
        yield return StartRoutine(CoPlayClosing(WarningAnim, "Out"));
        Node.SetActive(false);
    }
}
