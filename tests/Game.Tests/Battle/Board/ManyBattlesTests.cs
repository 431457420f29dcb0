namespace Rokkaku.Game.Tests.Battle.Board;

/// <summary>Plays a few of the thousand battles of `bench -- battles`.</summary>
public class ManyBattlesTests
{
    [Fact]
    public void NoBattleHangsOrFails()
    {
        var battles = new ManyBattles();
        Assert.Empty(Enumerable.Range(0, 8).Select(seed => battles.Play(seed * 37)).OfType<string>());
    }
}
