using System.Globalization;
using Rokkaku.Game.Battle.Skills;

namespace Rokkaku.Game.Tests.Battle.Board;

/// <summary>Plays a battle that is written as words, as in "pop:a rest:6 leader". Each word leaves a board without matches.</summary>
internal static class BattleScript
{
    private const string Plain = "abcdef cdefab efabcd abcdef cdefab";

    private static readonly Dictionary<string, Action<BoardWorld, string>> Words = new()
    {
        // Pops a group of at least four pieces of this kind.
        ["pop"] = (board, sign) =>
        {
            BoardCase.Fill(board, Plain + new string(sign[0], 4) + "ef");
            Wait(board, () => board.Stage.Combos.HasLitGroup);
            Wait(board, () => !board.Stage.Combos.IsProcessingAttacks);
        },
        ["leader"] = (board, _) => UseSkill(board, ECharaRank.Main),
        ["sub"] = (board, _) => UseSkill(board, ECharaRank.Sub),
        // Takes this many percent of the villain's life.
        ["hurt"] = (board, part) => board.Stage.BossPortrait.AddDamage(board.Stage.BossPortrait.MaxLife * ulong.Parse(part) / 100, false),
        ["heal"] = (board, part) => board.Stage.Damage.HealBoss(board.Stage.BossPortrait.MaxLife * ulong.Parse(part) / 100),
        ["each"] = (board, damage) => board.Stage.Rules = board.Stage.Rules with { RuleForceDamage = uint.Parse(damage) },
        ["rest"] = (board, seconds) => board.Tick((int)(60 * float.Parse(seconds, CultureInfo.InvariantCulture))),
        ["time"] = (board, seconds) => board.Stage.Clock.SetBattleTime(int.Parse(seconds)),
        ["drain"] = (board, amount) => board.Stage.Gauges.AddSkillGauge(ECharaRank.Main, -int.Parse(amount), false),
        ["ban"] = (board, sign) => board.Stage.Gauges.BanSkill(board.Charas[sign[0] - 'a'], true, false),
        // Puts this many of the enemy's pieces on the board.
        ["jam"] = (board, count) => BoardCase.Fill(board, new string('E', int.Parse(count)).PadRight(3, 'f') + "def" + Plain[7..] + "efabcd"),
        ["bomb"] = (board, _) =>
        {
            BoardCase.Fill(board, "abcdef cdefab efBbcd abcdef cdefab efabcd");
            board.Tap(board.At(2, 2));
            Wait(board, () => !board.Stage.Combos.IsProcessingAttacks);
            Wait(board, () => board.Stage.Combos.HasLitGroup);
            Wait(board, () => !board.Stage.Combos.IsProcessingAttacks);
        },
        // Plays a fever with a square of this side length.
        ["fever"] = (board, side) => PlayFever(board, int.Parse(side), false),
        ["gift"] = (board, _) => PlayFever(board, 0, true),
    };

    public static void Play(BoardWorld board, string words)
    {
        foreach (var word in words.Split(' '))
        {
            var parts = word.Split(':');
            Words[parts[0]](board, parts[^1]);
            // After these two words, the enemy's pieces must stay on the board.
            if (parts[0] is not ("jam" or "rest")) BoardCase.Fill(board, Plain + "efabcd");
            board.Tick(2);
        }
    }

    private static void Wait(BoardWorld board, Func<bool> until) => Assert.True(board.RunUntil(1200, until));

    private static void UseSkill(BoardWorld board, ECharaRank who)
    {
        board.Stage.Gauges.SetSkillGauge(who, 100);
        Assert.True(board.Stage.Skills.ActivateSkill(who));
        Wait(board, () => !board.Stage.Skills.IsAnySkillRunning);
    }

    private static void PlayFever(BoardWorld board, int side, bool isGift)
    {
        var stage = board.Stage;
        stage.Fever.CountFollowUpGauge(100, null, default, 1, false, false);
        stage.Fever.TryStartFollowUp(isGift);
        board.Tick(2);
        for (var i = 0; i < side * side; i++) board.Put(board.At(i % side, i / side), board.Charas[0], null);
        stage.FeverMatcher.RegisterFollowUpPieces(false);
        stage.Fever.SetFollowUpTime(0.1f);
        Wait(board, () => !stage.FeverEnd.IsWaitFollowUpEnd);
    }
}
