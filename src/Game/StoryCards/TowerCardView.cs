/*
 * Builds one node per mission and keeps the tower's state in currentFloor and towerRound, against
 * which each new snapshot is compared. Setup must run first, since it sets cardPage and fills the
 * floor list; CoShowProgress then animates the difference. Both go through Show, which stores the
 * state, dresses floors and labels, and calls PlaceFloors for the layout. A single OpenFloor node
 * stands in for whichever floor is open, so the climb moves that node instead of opening the
 * floor's own one.
 */
using System.Globalization;
using Rokkaku.Game.Characters;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.StoryCards;

/// <summary>
/// Shows a tower. All its floors are folded flat, except the one where the next battle takes place. Climbed floors are lit, and eyes look out
/// of those above. The player's leader climbs beside it.
/// </summary>
public sealed class TowerCardView : CardStepsView
{
    private const float GroundY = -211, FoldedHeight = 51, OpenHeight = 222, NarrowestScale = 0.78f, WidestScale = 1.1f;
    private const float BlinkEvery = 4, BlinkTime = 0.14f;
    private const float VillainCrumpleTime = 0.5f, FoldTime = 0.25f, SinkTime = 0.4f, UnfoldTime = 0.35f, ViewTime = 1;

    public Node? Floors, OpenFloor, Climber;
    public CharaController? Villain, Leader, LastVillain;

    private readonly List<Node> floors = [];
    private StoryCardCard cardPage = null!;
    /// <summary>
    /// The current floor counts from 0, so it is also the number of floors climbed. When it equals
    /// FloorCount, the whole tower is climbed and no floor is open.
    /// </summary>
    private int currentFloor, towerRound;

    private StoryCardInfo Card => cardPage.Card;

    private int FloorCount => Card.GetMissionCount();

    public override void Setup(StoryCardCard shown, StoryCardSnapshot was)
    {
        cardPage = shown;
        var template = ResourceManager.LoadAsset<Template>("TowerFloor");
        for (var floor = 0; floor < FloorCount; floor++) floors.Add(template!.Instantiate(Floors));
        Leader?.Show(AppClient.Player.DeckFor(Card).leader_unit_id);
        Show(was.Step, was.TowerRound);
        ShowPoints(was);
        StartRoutine(CoBlinkEyes());
    }

    /// <summary>
    /// Updates the event points. After a victory, also crumples the villain, folds the open floor flat, lets the leader climb it, and unfolds the
    /// next floor. After the last floor the leader stays at the top until the page is built again, even if the tower begins anew.
    /// </summary>
    public override IEnumerator<Wait?> CoShowProgress(StoryCardSnapshot now)
    {
        ShowPoints(now);
        // The round is compared too, because a new round can leave the step unchanged, as in a
        // tower with one floor, where it can only be 0.
        if (now.Step == currentFloor && now.TowerRound <= towerRound) yield break;
        PlaySound(SoundId.SE_0570_EnemyBang);
        yield return StartRoutine(CoScaleNode(Villain!.Node, Vector3.One, new Vector3(1, 0, 1), VillainCrumpleTime));
        yield return StartRoutine(CoScaleNode(OpenFloor!, Vector3.One, new Vector3(1, 0, 1), FoldTime));
        PlaySound(SoundId.SE_0090_SlideUI);
        // Both values must be taken before Show overwrites currentFloor, or the climb would have
        // no starting point.
        var (from, isTop) = (currentFloor, now.TowerRound > towerRound);
        // At the top, the step of the new round is ignored and the old round kept, so that neither
        // the leader nor the round label jumps back.
        Show(isTop ? FloorCount : now.Step, towerRound);
        // Show has just given the villain its next look, but it is still crumpled to zero height.
        // Unfolding OpenFloor scales only that node.
        Villain.Node.LocalScale = Vector3.One;
        for (var time = 0f; time < SinkTime; time += World.DeltaTime)
        {
            PlaceFloors(float.Lerp(from, currentFloor, time / SinkTime));
            yield return null;
        }
        // The loop ends before its fraction reaches 1, so this sets the exact final position.
        PlaceFloors(currentFloor);
        if (isTop) yield return Wait.Seconds(ViewTime);
        else yield return StartRoutine(CoScaleNode(OpenFloor!, new Vector3(1, 0, 1), Vector3.One, UnfoldTime));
    }

    private void Show(int step, int round)
    {
        (currentFloor, towerRound) = (step, round);
        foreach (var (floor, node) in floors.Index())
        {
            var isClimbed = floor < currentFloor;
            node.SetPicture("Paper", isClimbed ? "tower_floor_climbed" : "tower_floor");
            node.SetPicture("Plate", isClimbed ? "floor_plate_won" : "floor_plate");
            node.SetText("Number", (floor + 1).ToString(CultureInfo.InvariantCulture));
            node.ShowPart("Star", isClimbed);
            node.ShowPart("Lock", !isClimbed);
            node.ShowPart("Eyes", !isClimbed);
            node.SetPicture("Beaten", isClimbed ? GetEnemyIconName(floor) : null);
        }
        // With all floors climbed there is no enemy here, and the id becomes 0.
        Villain?.Show(GetEnemy(currentFloor)?.VisualId1 ?? 0);
        LastVillain?.Show(GetEnemy(FloorCount - 1)?.VisualId1 ?? 0);
        // On the last floor, Villain already shows this enemy.
        LastVillain?.Node.SetActive(currentFloor < FloorCount - 1);
        cardPage.Node.SetText("Floor/Now", AppText.Common("TowerBattleFloor", Math.Min(currentFloor + 1, FloorCount)));
        cardPage.Node.SetText("Floor/Whole", "/ " + AppText.Common("TowerBattleFloor", FloorCount));
        cardPage.Node.ShowPart("Loop", Card.LoopLimit > 0 && towerRound > 1);
        cardPage.Node.SetText("Loop", AppText.Common("TowerBattleLoopCount", towerRound));
        PlaceFloors(currentFloor);
    }

    private void ShowPoints(StoryCardSnapshot snapshot)
    {
        cardPage.Node.ShowPart("Points", Card.event_point_id > 0);
        cardPage.Node.SetText("Points", AppText.Common("TowerBattlePointNum", snapshot.EventPoints));
        cardPage.Node.SetText("PointUse", Card.UsePointCount > 0 ? AppText.Common("TowerBattlePointUse", Card.UsePointCount) : "");
        cardPage.Node.SetPicture("Points/Icon", ResourceManager.RewardDatabase.GetEventPoint(Card.event_point_id)?.IconName);
    }

    /// <summary>Stacks the floors so that the given one is open. A fraction shows a moment of the climb from one floor to the next.</summary>
    private void PlaceFloors(float open)
    {
        var height = GroundY;
        for (var floor = 0; floor < floors.Count; floor++)
        {
            // The share is 1 for the open floor and 0 from one floor away. Halfway from floor 2 to
            // 3, open is 2.5 and both get 0.5, so each is 136.5 high: together 273, the same as
            // one folded and one open floor.
            var share = Math.Clamp(1 - MathF.Abs(floor - open), 0, 1);
            var own = FoldedHeight + ((OpenHeight - FoldedHeight) * share);
            var node = floors[floor];
            // The last floor is only shown once the leader has reached it. Before that, the roof takes its place.
            var isRoof = floor == floors.Count - 1 && floor > open;
            // OpenFloor takes the place of the current floor's own node.
            node.SetActive(floor != currentFloor && !isRoof);
            // Stops before adding the last floor's height, so the roof sits on the floor below.
            // With five floors and floor 3 open, that is 3 * 51 + 222 = 375 above the ground.
            if (isRoof) break;
            // Floors narrow with the height of their lower edge, measured against the tower with
            // its last floor open.
            var width = float.Lerp(WidestScale, NarrowestScale, (height - GroundY) / ((FoldedHeight * Math.Max(1, FloorCount - 1)) + OpenHeight));
            node.LocalScale = new Vector3(width, 0.92f, 1);
            node.GetOrAddRect().AnchoredPosition = new Vector2(0, height + (own / 2));
            if (floor == currentFloor) OpenFloor!.GetOrAddRect().AnchoredPosition = new Vector2(0, height);
            height += own;
        }
        OpenFloor!.SetActive(currentFloor < FloorCount);
        Node.FindDeep("Roof")?.GetOrAddRect().AnchoredPosition = new Vector2(0, height);
        // The floors below the open one are folded, so the leader stands at its foot: for floor 3,
        // at -211 + 153 = -58.
        Climber?.GetOrAddRect().AnchoredPosition =
            Climber.GetOrAddRect().AnchoredPosition with { Y = GroundY + (FoldedHeight * Math.Min(open, FloorCount)) };
    }

    /// <summary>
    /// An index outside the list, such as FloorCount after the last victory, doesn't throw here.
    /// </summary>
    private EnemyData? GetEnemy(int floor) =>
        Card.MissionIds?.ElementAtOrDefault(floor) is { } step ? ResourceManager.CharacterDatabase.Enemies.GetEnemyData(step.EnemyId) : null;

    private string? GetEnemyIconName(int floor) => ResourceManager.CharacterDatabase.GetUnitData(GetEnemy(floor)?.VisualId1 ?? 0)?.IconName;

    private IEnumerator<Wait?> CoScaleNode(Node node, Vector3 from, Vector3 to, float length)
    {
        for (var time = 0f; time < length; time += World.DeltaTime)
        {
            node.LocalScale = Vector3.Lerp(from, to, time / length);
            yield return null;
        }
        // Sets the end value exactly, so that a folded node has no height left.
        node.LocalScale = to;
    }

    /// <summary>
    /// Runs without end and blinks on climbed floors too, where Show has hidden the eyes.
    /// </summary>
    private IEnumerator<Wait?> CoBlinkEyes()
    {
        while (true)
        {
            yield return Wait.Seconds(BlinkEvery);
            foreach (var node in floors) node.SetPicture("Eyes", "eyes_shut");
            yield return Wait.Seconds(BlinkTime);
            foreach (var node in floors) node.SetPicture("Eyes", "eyes_open");
        }
    }
}
