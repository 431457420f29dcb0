/*
 * Turns the filled places of a plan's team into PuzzleChara objects, in the same order. MakeChara
 * gives each one its data and piece pictures; MakeTeam then compares colours across the finished
 * array and loads what only the leading members need. The class keeps no state between calls.
 */
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Skills;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>Creates the player's team for a battle from the plan, and loads its pictures, sounds and skill templates.</summary>
internal static class BattleTeamFactory
{
    private static CharacterDatabase CharacterDatabase => ResourceManager.CharacterDatabase;

    public static PuzzleChara[] MakeTeam(BattlePlan plan)
    {
        // Empty places are dropped, so an index here can differ from the place in the plan: if the
        // second is empty, the third member gets index 1.
        var cast = plan.Team.OfType<BattleMember>().Select(MakeChara).ToArray();
        // Set when an earlier member has the same colour: of red, blue, red, only the third gets
        // it.
        for (var i = 0; i < cast.Length; i++) cast[i].UseSecondaryColor = cast.Take(i).Any(other => other.ColorType == cast[i].ColorType);
        foreach (var chara in cast.Take(2))
        {
            // Without a skill set, only the name made from the file prefix can match.
            chara.SkillTemplate =
                PuzzleSkillBase.FindFirstExistingTemplate(chara.Chara!.SkillSet?.SkillTemplateName, chara.Chara.FilePrefix + "_skill");
            chara.CutInSprites = UICutIn.LoadCutInSprites(chara.Chara, chara.ColorType);
            AudioManager.Instance.LoadCharaAudio(chara.Chara.UnitId, false);
        }
        // Only the first member's passive skill counts; an empty team fails the pattern.
        if (cast is [{ Chara.PassiveSkillSet: { } passive } leader, ..]
            && PuzzleSkillBase.FindFirstExistingTemplate(passive.SkillTemplateName) is { } template)
            leader.PassiveSkillTemplate.Add(template);
        return cast;
    }

    private static PuzzleChara MakeChara(BattleMember member)
    {
        var unit = member.Unit;
        var who = CharacterDatabase.GetUnitName(unit.UnitId);
        var chara = new PuzzleChara
        {
            Chara = unit,
            SkillData = member.Skill,
            ColorType = unit.UnitPanelColorType,
            CharaSprite = LoadAsset<Sprite>(CharacterDatabase.GetCharaIconName(unit.FilePrefix)),
            JoySprite = LoadAsset<Sprite>(who + "_piece_joy"),
            StartledSprite = LoadAsset<Sprite>(who + "_piece_startled"),
            TotemSprite = LoadAsset<Sprite>(who + "_piece_grown"),
            LargeGrownPieceSprite = LoadAsset<Sprite>(who + "_piece_grown_large"),
        };
        // Starts to unpack the faces, as the pieces soon show them.
        foreach (var face in (Sprite?[])[chara.CharaSprite, chara.JoySprite, chara.StartledSprite]) face?.Preload();
        return chara;
    }

    private static T? LoadAsset<T>(string name) where T : class, IAsset => ResourceManager.LoadAsset<T>(name);
}
