/*
 * Plays the card before a battle as a chain of coroutines. CoShow fills in the helpers and their
 * added power, rests, hands over to CoWarn for a boss outside free battles, then plays OUT and
 * hides the node. The waits that a tap can shorten go through CoRest, so a tap ends the current
 * wait, not the whole card.
 */
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Characters;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.MasterData;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>Who helps, and whom one is up against: a boss doesn't enter, it tears the page. A tap goes on.</summary>
public sealed class BattleIntroInfo : EngineBehaviour
{
    private const float HelpersTime = 1.1f, Stillness = 0.2f, BossTime = 2.4f;

    /// <summary>The states IN for the helpers, Boss for the page that tears, and OUT.</summary>
    public Animator? Anim;
    public CharacterPowerIcon?[] Helpers = [];

    /// <summary>For everything, pieces, totem and skills.</summary>
    public Label?[] PowerText = [];
    public Node? Sums;
    public CharaController? Boss;

    /// <summary>Two who come together, in place of one.</summary>
    public CharaController?[] Pair = [];

    /// <summary>One after the other.</summary>
    public TalkBalloon? Line;

    public IEnumerator<Wait?> CoShow(PuzzleStage stage)
    {
        var plan = stage.StageInfo.Plan;
        Node.SetActive(true);
        // The first two units are skipped: helper 0 shows unit 2. If the team is shorter, Setup
        // gets the default id instead of an exception being thrown here.
        for (var i = 0; i < Helpers.Length; i++) Helpers[i]?.Setup(plan.UnitIds.ElementAtOrDefault(2 + i), plan);
        ShowSums(stage);
        Anim?.Play("IN");
        PlaySound(SoundId.SE_0090_SlideUI);
        yield return StartRoutine(CoRest(HelpersTime));
        if (plan.IsBoss && !stage.StageInfo.IsFreeBattle) yield return StartRoutine(CoWarn(plan.Enemy));
        Anim?.Play("OUT");
        // Gives the animator a frame to enter OUT. Otherwise the finished time of the state before
        // could end the next wait at once.
        yield return null;
        yield return Wait.Until(() => Anim is null || Anim.NormalizedTime() >= 1);
        Node.SetActive(false);
    }

    private void ShowSums(PuzzleStage stage)
    {
        ulong[] sums = [stage.Score.AllBuffDamage, stage.Score.NormalBuffDamage, stage.Score.TotemBuffDamage, stage.Score.SkillBuffDamage];
        Sums?.SetActive(Array.Exists(sums, static sum => sum > 0));
        // Labels and sums are paired by index, so PowerText can hold four labels at most, in the
        // order of the sums.
        for (var i = 0; i < PowerText.Length; i++) PowerText[i]?.Text = $"+{sums[i]}";
    }

    private IEnumerator<Wait?> CoWarn(EnemyData enemy)
    {
        yield return Wait.Seconds(Stillness);
        Anim?.Play("Boss");
        PlaySound(SoundId.SE_1080_Warning);
        var isPair = enemy.VisualId2 != 0;
        ulong[] villains = isPair ? [enemy.VisualId1, enemy.VisualId2] : [enemy.VisualId1];
        // Both villains of a pair roar at once. Zip stops at the shorter list, so a missing figure
        // is left out, but its villain still gets a turn below.
        foreach (var (boss, villain) in (isPair ? Pair : [Boss]).Zip(villains)) Roar(boss, villain);
        foreach (var villain in villains)
        {
            if (ResourceManager.CharacterDatabase.GetCharacterBattleTalk(villain, EBattleTalkType.EnemyStart) is { } line)
            {
                Line?.Say(villain, line);
                Line?.ShowAll();
            }
            // Each villain has a rest of its own, even without a line: two take up to 2 × 2.4 =
            // 4.8 seconds.
            yield return StartRoutine(CoRest(BossTime));
        }
    }

    private static void Roar(CharaController? boss, ulong villain)
    {
        boss?.Show(villain);
        boss?.Mood = "attack";
        boss?.PlayMotion(ECharaMotion.Skill, 0);
    }

    private static IEnumerator<Wait?> CoRest(float seconds)
    {
        // Lets the frame of the previous tap pass, so that the same tap doesn't end this rest too.
        yield return null;
        for (; seconds > 0 && !InputManager.IsInputBegan(0, true); seconds -= World.Current.DeltaTime) yield return null;
    }
}
