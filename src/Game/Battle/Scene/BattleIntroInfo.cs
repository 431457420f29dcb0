using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Characters;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.MasterData;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;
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
    public CharaController? Boss, SecondBoss;
    public TalkBalloon? Line, SecondLine;

    public IEnumerator<Wait?> CoShow(PuzzleStage stage)
    {
        var plan = stage.StageInfo.Plan;
        Node.SetActive(true);
        for (var i = 0; i < Helpers.Length; i++) Helpers[i]?.Setup(plan.UnitIds.ElementAtOrDefault(2 + i), plan);
        ShowSums(stage);
        Anim?.Play("IN");
        PlaySound(SoundId.SE_0090_SlideUI);
        yield return StartRoutine(CoRest(HelpersTime));
        if (plan.IsBoss && !stage.StageInfo.IsFreeBattle)
        {
            yield return Wait.Seconds(Stillness);
            Anim?.Play("Boss");
            PlaySound(SoundId.SE_1080_Warning);
            Roar(Boss, Line, plan.Enemy.VisualId1);
            Roar(SecondBoss, SecondLine, plan.Enemy.VisualId2);
            yield return StartRoutine(CoRest(BossTime));
        }
        Anim?.Play("OUT");
        yield return null;
        yield return Wait.Until(() => Anim is null || Anim.NormalizedTime() >= 1);
        Node.SetActive(false);
    }

    private void ShowSums(PuzzleStage stage)
    {
        ulong[] sums = [stage.Score.AllBuffDamage, stage.Score.NormalBuffDamage, stage.Score.TotemBuffDamage, stage.Score.SkillBuffDamage];
        Sums?.SetActive(Array.Exists(sums, static sum => sum > 0));
        for (var i = 0; i < PowerText.Length; i++) PowerText[i]?.Text = $"+{sums[i]}";
    }

    private static void Roar(CharaController? boss, TalkBalloon? balloon, ulong villain)
    {
        boss?.Node.SetActive(villain != 0);
        if (villain == 0) return;
        boss?.Show(villain);
        boss?.Mood = "attack";
        boss?.PlayMotion(ECharaMotion.Skill, 0);
        if (ResourceManager.CharacterDatabase.GetCharacterBattleTalk(villain, EBattleTalkType.EnemyStart) is not { } line) return;
        balloon?.Say(villain, line);
        balloon?.ShowAll();
    }

    private static IEnumerator<Wait?> CoRest(float seconds)
    {
        yield return null;
        for (; seconds > 0 && !InputManager.IsInputBegan(0, true); seconds -= World.Current.DeltaTime) yield return null;
    }
}
