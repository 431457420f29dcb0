using Rokkaku.Game.Framework.Audio;

namespace Rokkaku.Content.Check;

/// <summary>Checks that every character has movements and lines.</summary>
internal sealed class TalkRules(TableFiles files) : TableRules(files)
{
    public override void Check()
    {
        var units = Tables.m_unit ?? [];
        ulong[] all = [.. units.Select(unit => unit.UnitId)];
        ExpectIds(nameof(Tables.CharaAnimationData), Tables.CharaAnimationData, row => row.CharaID, "the motions of this unit", all);
        ExpectIds(nameof(Tables.CharacterBattleTalk), Tables.CharacterBattleTalk, row => row.UnitId, "what this unit says in battles", all);
        ulong[] friends = [.. units.Where(unit => unit.HasTotem).Select(unit => unit.UnitId)];
        ExpectIds(nameof(Tables.APRVoiceText), Tables.APRVoiceText, row => row.UnitId, "what this unit says to gifts", friends);
        CheckRooms(nameof(Tables.CharaBondsTalk), Tables.CharaBondsTalk, Tables.CharaTalkPattern, friends, TalkPatternCategory.Welcome);
        CheckRooms(nameof(Tables.PremiumBondsTalk), Tables.PremiumBondsTalk, Tables.PremiumTalkPattern, friends, TalkPatternCategory.Monologue);
        CheckGifts();
        CheckEnemies();
        foreach (var scene in Tables.TheaterParam ?? [])
            Expect(scene.BgmId == 0 || Enum.IsDefined((SoundId)scene.BgmId), scene, nameof(scene.BgmId), "the number of a piece of music");
    }

    /// <summary>Checks the talks in rooms. Each character must have all lines, because any of them may begin a talk or answer.</summary>
    private void CheckRooms(string table, CharacterBondsTalk[]? rows, CharacterTalkPattern[]? patterns, ulong[] friends, params int[] always)
    {
        ExpectIds(table, rows, row => row.UnitId, "what this unit says in rooms", friends);
        var needed = (patterns ?? []).SelectMany(pattern => new[] { pattern.Category1, pattern.Category2, pattern.Category3 })
            .Where(category => category > TalkPatternCategory.Random).Concat(always).ToArray();
        foreach (var row in rows ?? [])
        {
            var missing = needed.Except(row.Talk.Select(line => line.Category)).ToArray();
            Expect(missing.Length == 0, row, nameof(row.Talk), $"a line for each category; missing: {string.Join(", ", missing)}");
        }
    }

    /// <summary>Checks the answers to gifts. An answer is one of the character's lines for rooms, given by its position.</summary>
    private void CheckGifts()
    {
        var lines = (Tables.CharaBondsTalk ?? []).ToLookup(row => row.UnitId, row => row.Talk.Length);
        foreach (var answer in Tables.APRVoiceText ?? [])
        {
            var count = lines[answer.UnitId].FirstOrDefault();
            Expect(answer.TalkId >= 0 && answer.TalkId < count, answer, nameof(answer.TalkId),
                $"the position of one of {count} lines in CharaBondsTalk, counted from 0");
            Expect(answer.VoiceId == 0 || Enum.IsDefined((SoundId)answer.VoiceId), answer, nameof(answer.VoiceId), "the number of a sound");
        }
    }

    /// <summary>Checks that villains have a line for each of their skills. The line at the same position announces the skill.</summary>
    private void CheckEnemies()
    {
        var lines = (Tables.EnemyBattleTalk ?? []).ToLookup(row => row.EnemyId, row => row.Talk.Length);
        foreach (var enemy in Tables.m_enemy ?? [])
        {
            var count = lines[enemy.EnemyId].FirstOrDefault();
            Expect(count >= enemy.SkillData.Length, enemy, nameof(enemy.SkillData), $"as many lines in EnemyBattleTalk as skills, found {count}");
        }
    }
}
