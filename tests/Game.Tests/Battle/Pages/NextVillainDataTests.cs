/*
 * Checks that a card's random villain stays the same until ForgetRandomEnemies is called, and that
 * a new one can be drawn after that.
 */
using Rokkaku.Game.Battle.Pages;
using Rokkaku.Game.Client;

namespace Rokkaku.Game.Tests.Battle.Pages;

public class NextVillainDataTests
{
    [Fact]
    public void TheNextVillainStaysUntilABattleBegins()
    {
        Screens.Open();
        GameFiles.Teach(AppClient.AppSettings);
        ResourceManager.SetPlayerState(AppClient.AppSettings);
        var card = new StoryCardInfo { StoryCardId = 7 };
        var drawn = new HashSet<ulong>();
        for (var battle = 0; battle < 10; battle++)
        {
            // Ten calls must agree on one villain, or Assert.Single fails. The set gathers the
            // villains of all ten rounds.
            drawn.Add(Assert.Single(Enumerable.Range(0, 10).Select(_ => NextVillainData.ForCard(card, null).Enemy.EnemyId).Distinct()));
            NextVillainData.ForgetRandomEnemies();
        }
        Assert.True(drawn.Count > 1);
    }
}
