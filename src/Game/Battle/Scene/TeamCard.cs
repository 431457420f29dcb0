/*
 * Fills a team member's card once in Setup, then keeps its glow, note and face in step with the
 * battle. LateUpdate polls the skill gauge and the battle's phase, and calls Refresh only when one
 * of them has changed. Until Setup has found a character, stage is null and LateUpdate does
 * nothing.
 */
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Characters;
using Rokkaku.Game.Framework;
using Rokkaku.Game.MasterData;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>The card of the leader or the partner: the face, the totem, and the skill, which glows when it can be used.</summary>
public sealed class TeamCard : EngineBehaviour
{
    public Image? Paper, Light, Portrait, Totem;
    public Label? Name, Note;
    public Node? FullGauge;

    private PuzzleStage? stage;
    private string face = "";
    private int slot;
    private bool isFull;
    private EMoment moment;

    /// <summary>What the player had better do now.</summary>
    private enum EMoment { Match, Grow, Hit }

    public void Setup(PuzzleStage battle, int index)
    {
        if (index >= battle.CharaList.Length || battle.CharaList[index].Chara is not { } unit) return;
        (stage, slot) = (battle, index);
        var colour = Pictures.NameOf(battle.CharaList[index].ColorType);
        var who = ResourceManager.CharacterDatabase.GetUnitName(unit.UnitId);
        face = who + "_portrait";
        Paper.Show("battle_card_" + colour);
        Light.Show($"battle_card_{colour}_lit");
        Totem.Show(ResourceManager.CharacterDatabase.GetTotemIconName(unit.UnitId));
        if (Name is not null) (Name.Text, Name.OutlineColour) = (unit.CharacterName, PanelInk.Of(battle.CharaList[index].ColorType));
        PreparePictures(Node, true);
        // Loads the cheering face ahead, because Refresh switches to it in mid-battle.
        ResourceManager.LoadAsset<Sprite>(face + "_joy")?.Prepare();
        Refresh();
    }

    protected override void LateUpdate()
    {
        if (stage is not { } battle) return;
        // A skill whose count is 0 never counts as full, though an empty gauge would reach it. A
        // banned skill doesn't either.
        var full = battle.Skills.GetPlayerSkill(slot) is { SkillActivateCount: > 0 } skill && battle.Gauges.SkillCount[slot] >= skill.SkillActivateCount && !battle.Gauges.IsSkillBanned(slot);
        // The rush takes precedence if both phases are on.
        var now = battle.Rush.IsRushTime ? EMoment.Hit : battle.Fever.IsFollowUpTime ? EMoment.Grow : EMoment.Match;
        if (full == isFull && now == moment) return;
        (isFull, moment) = (full, now);
        Refresh();
    }

    private void Refresh()
    {
        var cheers = moment != EMoment.Match;
        // The leader also says what to do while the skills rest.
        var glows = moment == EMoment.Hit ? slot == 0 : isFull || (cheers && slot == 0);
        // Slot 1 stays dark in the rush, even with a full gauge.
        Light?.Node.SetActive(glows);
        FullGauge?.SetActive(glows);
        // With a full gauge in follow-up time, the skill's note wins over the advice to grow.
        Note?.Text = moment == EMoment.Hit ? "たたけ たたけ！" : isFull || !cheers ? "スキル つかえる！" : "そだてて いっきに！";
        Portrait.Show(cheers ? face + "_joy" : face);
    }
}
