/*
 * Builds the two inputs of a battle from the player's profile: the playable characters and the
 * stage with its enemy. Make first lets FillUp replace ids that match no unit, then turns each id
 * into a PuzzleChara through MakeChara, and finally loads skills for the front of the line-up.
 * MakeStage works independently of it and reads the current card and the enemy id.
 */
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Skills;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Drawing;
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>Who plays: the six of the player, with their pictures, and the enemy, as the player's profile has them.</summary>
internal static class BattleCast
{
    private static PlayerData Player => ResourceManager.PlayerData;

    private static CharacterDatabase Characters => ResourceManager.CharacterDatabase;

    public static PuzzleChara[] Make()
    {
        FillUp();
        // An id that still has no unit is dropped, so the cast can be shorter than the line-up and
        // later characters move up. ToArray matters: a lazy query would make new characters at
        // each pass and lose the skills set below.
        var cast = Player.UseCharaIDs.Select(Characters.GetUnitData).OfType<UnitInfo>().Select(MakeChara).ToArray();
        foreach (var chara in cast.Take(2))
        {
            chara.SkillTemplate = PuzzleSkillBase.FindTemplate(chara.Chara!.FilePrefix + "_skill");
            chara.CutInSprites = UICutIn.FindPictures(chara.Chara, chara.ColorType);
            AudioManager.Instance.LoadCharaAudio(chara.Chara.UnitId, false);
        }
        // Only the leader, first in the cast, brings a passive skill. The pattern also covers an
        // empty cast.
        if (cast is [{ Chara.PassiveSkillSet: { } passive } leader, ..] && PuzzleSkillBase.FindTemplate(passive.SkillTemplateName) is { } template)
            leader.PassiveSkillTemplate.Add(template);
        return cast;
    }

    public static StageInfo MakeStage()
    {
        var card = ResourceManager.Progress.Cards.GetCurrentCard();
        // Without a current card, the score is 0 and all the flags are false. An unknown enemy id
        // falls back to the first debug enemy, then to a blank one.
        return new StageInfo
        {
            EnemyData = Characters.GetEnemyData(Player.EnemyID) ?? Characters.DebugGetEnemyList().FirstOrDefault() ?? new(),
            StoryCard = card,
            HighScore = card is null ? 0 : AppClient.GetStoryCardScore(card),
            IsScoreAttack = card?.IsScoreAttack ?? false,
            IsFreeBattle = card?.IsFreeBattle ?? false,
            IsChainBattle = card?.IsChainCard ?? false,
            IsBingo = card?.IsBingoCard ?? false,
        };
    }

    // A battle without preparation takes whoever there is, each in a colour of their own.
    private static void FillUp()
    {
        var ids = Player.UseCharaIDs;
        var colours = ids.Select(Characters.GetUnitData).OfType<UnitInfo>().Select(u => u.UnitPanelColorType).ToHashSet();
        // Add returns true only for a colour not yet in the set, so the queue gets the first unit
        // of each missing colour. With red and blue taken, a second green unit is left out too.
        var others = new Queue<UnitInfo>(Characters.GetUnitData().Where(u => colours.Add(u.UnitPanelColorType)));
        // Writes into the profile's own line-up, which Make reads next. When the queue runs out,
        // the remaining ids stay unmatched.
        for (var i = 0; i < ids.Length; i++)
            if (Characters.GetUnitData(ids[i]) is null && others.TryDequeue(out var unit)) ids[i] = unit.UnitId;
    }

    private static PuzzleChara MakeChara(UnitInfo unit)
    {
        var who = Characters.GetUnitName(unit.UnitId);
        var chara = new PuzzleChara
        {
            Chara = unit,
            ColorType = unit.UnitPanelColorType,
            CharaSprite = Load<Sprite>(Characters.GetCharaIconName(unit.FilePrefix)),
            JoySprite = Load<Sprite>(who + "_piece_joy"),
            StartledSprite = Load<Sprite>(who + "_piece_startled"),
            TotemSprite = Load<Sprite>(who + "_piece_grown"),
            LargeTotemSprite = Load<Sprite>(who + "_piece_grown_large"),
        };
        // Seen with the first moves.
        foreach (var face in (Sprite?[])[chara.CharaSprite, chara.JoySprite, chara.StartledSprite]) face?.Prepare();
        return chara;
    }

    private static T? Load<T>(string name) where T : class, IAsset => ResourceManager.LoadAsset<T>(name);
}
