using Rokkaku.Game.Framework;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>The rounds of a practice battle.</summary>
public sealed class FreeBattleUI : EngineBehaviour
{
    public int RecordLimit = 3;
    public List<Record> Records = [];

    public int RecordCount => Records.Count;

    public bool IsFreeBattleOver => RecordCount >= RecordLimit;

    public void AddRecord(ulong score, int feverCount, int maxCombo) => Records.Add(new Record(score, feverCount, maxCombo));

    public readonly record struct Record(ulong Score, int FeverCount, int MaxCombo);
}
