using Rokkaku.Game.Battle;
using Rokkaku.Game.Client;
using Rokkaku.Game.Framework;
using Rokkaku.Game.MasterData;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Content;

/// <summary>Registers a new player and opens a scene, without the title.</summary>
internal sealed class QuickPlayer : Component
{
    public string Scene = "";
    public ulong Enemy;

    /// <summary>The id of the battle's story card: 50 for practice, 0 for the player's current card.</summary>
    public int Card;

    /// <summary>Changes the plan of the battle before it begins.</summary>
    public Func<BattlePlan, BattlePlan> Invite = static plan => plan;

    /// <summary>The step of the story card, counted from 1. 0 stands for the card's current step.</summary>
    public int Step;

    protected override void OnStarted() => StartRoutine(CoEnter());

    private IEnumerator<Wait?> CoEnter()
    {
        Engine.Setup();
        yield return Wait.Until(() => Engine.HasSetup && AppClient.IsApiStartDone);
        while (!AppClient.IsDataReady)
        {
            ResourceManager.IsReadyToSetupMaster = true;
            yield return null;
        }
        ResourceManager.PlayerData.Name = "おためし";
        var registration = WebApiManager.Post(new ApiRegist { player_name = ResourceManager.PlayerData.Name ?? "" });
        yield return Wait.Until(() => registration.IsDone);
        ResourceManager.Instance.StartRoutine(ResourceManager.Instance.CoSetupPlayerData());
        yield return Wait.Until(() => ResourceManager.IsPlayerDataReady);
        World.LoadScene(Scene, MakePlan());
    }

    public BattlePlan MakePlan()
    {
        var cards = ResourceManager.StoryCardDatabase;
        var card = cards.GetCardById(Card) ?? cards.GetCurrentCard() ?? Array.Find(cards.GetCardAll(), first => first.IsPermanent)!;
        var enemy = ResourceManager.CharacterDatabase.Enemies.GetEnemyData(Enemy);
        var plan = BattlePlan.ForCard(card, enemy: enemy, step: card.MissionIds?.ElementAtOrDefault(Step - 1));
        return Invite(enemy is null ? plan : plan with { EnemyLevel = enemy.LevelMax });
    }
}
