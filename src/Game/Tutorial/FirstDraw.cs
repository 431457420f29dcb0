/*
 * Runs a tutorial draw that the player can repeat until a character stays. CoDraw posts the draw,
 * shows the cut scene and asks about the unit; answer 1 leaves the loop, and another answer draws
 * again. CoKeep then has the server decide, moves the tutorial on to Battle3, and shows two
 * messages before the battle.
 */
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Game.Shop.Draws;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Wire;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Tutorial;

/// <summary>The draw that every new player has: the parcel may be opened as often as one likes, and somebody stays.</summary>
internal sealed class FirstDraw(EngineBehaviour page)
{
    public IEnumerator<Wait?> CoDraw(GachaInfo info, GachaKindInfo way)
    {
        ulong unit;
        do
        {
            var draw = WebApiManager.Post(new ApiTutorialGashaBoxTicket { gasha_id = info.Id, gasha_ticket_id = way.id });
            yield return Wait.Until(() => draw.IsDone);
            // A failed draw ends the whole routine before CoKeep, so the tutorial step stays as it
            // was.
            if (draw.StatusCode != WebApiStatus.OK) yield break;
            unit = draw.Response.unit_id;
            yield return Windows.Ask<GachaCutScene>(scene => scene.Units = [new() { unit_id = unit, is_first_time = true, after_skill_level = 1 }], "GashaCutScene");
            var sure = Windows.Ask(Ask(unit));
            yield return sure;
            if (sure.Answer == 1) break;
        }
        while (true);
        yield return page.StartRoutine(CoKeep());
    }

    private static DialogInfo Ask(ulong unit)
    {
        var question = new DialogInfo(AppText.Common("GachaConfirmCharacter", ResourceManager.CharacterDatabase.GetCharacterName(unit))) { UnitIconId = unit };
        // Button 0 is the one that draws again, since CoDraw takes only answer 1 as a yes.
        question.SetButtonText(0, AppText.Common("GachaRetryButton"));
        return question;
    }

    private IEnumerator<Wait?> CoKeep()
    {
        var decision = WebApiManager.Post(new ApiTutorialGashaDecide());
        yield return Wait.Until(() => decision.IsDone);
        if (decision.StatusCode != WebApiStatus.OK) yield break;
        // Returns once the server has stored the step or another step has begun. A failed report
        // is repeated after 5 seconds.
        yield return page.StartRoutine(UITutorial.CoSetStep(UITutorial.StepId.Battle3));
        yield return page.StartRoutine(ResourceManager.Instance.CoReadPlayer());
        yield return UITutorial.PopupAndWait(300020);
        yield return UITutorial.PopupAndWait(300030);
        HomeScene.Instance?.GotoTutorialPuzzle();
    }
}
