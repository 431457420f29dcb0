/*
 * Runs the tutorial draw in a loop until the player keeps a character. CoDrawUntilKept posts a
 * draw, shows the cut scene and lets CoAskToKeep put its questions, whose result comes back in
 * isKept. After a yes, CoKeepAndContinue has the server decide, moves the step to Battle3 and
 * leads on to the battle.
 */
using Rokkaku.Game.Home;
using Rokkaku.Game.Shop.Draws;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Tutorial;

/// <summary>The parcel draw that every new player makes. It can be repeated as often as the player likes, until a character is kept.</summary>
internal sealed class TutorialGacha(EngineBehaviour page)
{
    /// <summary>
    /// Carries the answer from CoAskToKeep to the loop, because an iterator can't return a value to
    /// its caller.
    /// </summary>
    private bool isKept;

    public IEnumerator<Wait?> CoDrawUntilKept(GachaInfo info, GachaKindInfo way)
    {
        ulong unit;
        do
        {
            var draw = WebApiManager.Post(new ApiTutorialGashaBoxTicket { gasha_id = info.Id, gasha_ticket_id = way.id });
            yield return Wait.Until(() => draw.IsDone);
            if (draw.StatusCode != WebApiStatus.OK) yield break;
            unit = draw.Response.unit_id;
            yield return Windows.Open<GachaCutScene>(
                scene => scene.Units = [new() { unit_id = unit, is_first_time = true, after_skill_level = 1 }], "GashaCutScenePremium");
            yield return page.StartRoutine(CoAskToKeep(unit));
        }
        while (!isKept);
        yield return page.StartRoutine(CoKeepAndContinue(unit));
    }

    /// <summary>Asks whether the character stays. If the player says no, a second question confirms that.</summary>
    private IEnumerator<Wait?> CoAskToKeep(ulong unit)
    {
        // Answer 1 to the first question keeps the unit. Answers 0 and then 1 leave with isKept
        // false, so a new draw follows; 0 and then 0 ask the first question again about the same
        // unit.
        while (true)
        {
            var question = MakeQuestion("GachaConfirmCharacter", unit);
            question.IgnoresEarlyClicks = true;
            question.SetButtonText(0, AppText.Common("GachaRetryButton"));
            var keeps = Windows.Ask(question);
            yield return keeps;
            isKept = keeps.Answer == 1;
            if (isKept) yield break;
            var leaves = Windows.Ask(MakeQuestion("GachaRetryCharacter", unit));
            yield return leaves;
            if (leaves.Answer == 1) yield break;
        }
    }

    private static DialogInfo MakeQuestion(string text, ulong unit) =>
        new(AppText.Common(text, ResourceManager.CharacterDatabase.GetCharacterName(unit))) { UnitIconId = unit };

    private IEnumerator<Wait?> CoKeepAndContinue(ulong unit)
    {
        var decision = WebApiManager.Post(new ApiTutorialGashaDecide());
        yield return Wait.Until(() => decision.IsDone);
        // Without an OK the step stays at its old value, and no battle begins.
        if (decision.StatusCode != WebApiStatus.OK) yield break;
        yield return page.StartRoutine(UITutorial.CoSetStep(UITutorial.StepId.Battle3));
        yield return page.StartRoutine(ResourceManager.Instance.CoReloadPlayer());
        // Neither message has an entry in MessagePictures, so PopupAndWait uses this icon of the
        // kept unit.
        var icon = ResourceManager.CharacterDatabase.GetUnitData(unit)?.IconName;
        yield return UITutorial.PopupAndWait(300020, icon);
        yield return UITutorial.PopupAndWait(300030, icon);
        HomeScene.Instance?.Tutorial.GotoTutorialPuzzle();
    }
}
