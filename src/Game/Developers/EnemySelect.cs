/*
 * Stores the chosen villain for the current story card, then goes on to the battle's preparation,
 * even when there is no current card to store it for.
 */
using Rokkaku.Game.Home;

namespace Rokkaku.Game.Developers;

/// <summary>A page for developers, to choose the villain of the current story card in place of a random one.</summary>
public sealed class EnemySelect : PageBase
{
    private const ulong EasiestEnemyId = 30350000;

    private enum ButtonId { EnemyEasy, EnemyNormal, EnemyHard, EnemySpecial }

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id == HomeScene.ButtonId.Character) Selected = PageId.CharacterSelect;
        else base.OnClicked(id);
    }

    protected override void OnCreated() => BindButtons<ButtonId>(Node, Choose);

    private void Choose(ButtonId button)
    {
        var chosen = ResourceManager.CharacterDatabase.Enemies.GetEnemyData(AppClient.AppOptions.EnemyOverrideID)?.EnemyId ?? EasiestEnemyId;
        // The easy button takes the override from the options if that enemy exists, else 30350000.
        // The others add their place in the enum, so EnemyHard gives 30350002; reordering the enum
        // changes the villains.
        var enemy = button == ButtonId.EnemyEasy ? chosen : EasiestEnemyId + (ulong)button;
        if (ResourceManager.StoryCardDatabase.GetCurrentCard() is { } card) AppClient.AppSettings.storycardEnemyTable.SetData(card.Id, enemy);
        Selected = PageId.BattlePrepare;
    }
}
