using Rokkaku.Game.Characters;
using Rokkaku.Platform.Figures;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>Shows the whole cast of the battle in one picture: the team, happy or sad about the result, and the villains.</summary>
public sealed class CurtainCall : EngineBehaviour
{
    private const float WinningVillainsScale = 1.08f;

    private static readonly Vector3 WinningVillainsPosition = new(0, -39, -220);

    /// <summary>The figures of the team: the leader, the partner, and the four helpers.</summary>
    public FigureView?[] Team = [];
    public FigureView? Villain;
    public Node? VillainsRoot;

    /// <summary>The figures of two villains who fought together. They are shown in place of <c>Villain</c>.</summary>
    public FigureView?[] VillainPair = [];

    /// <summary>The King as a smooth sheet of paper, which he becomes when he is beaten. All other villains keep their shape.</summary>
    public Node? KingAsPaper;

    /// <summary>Only visible after a victory.</summary>
    public Node? Confetti;

    public void Show(BattlePlan plan, bool isVictory)
    {
        Confetti?.SetActive(isVictory);
        foreach (var (place, unit) in plan.UnitIds.Where(unit => unit != 0).Index())
        {
            if (Team.ElementAtOrDefault(place) is not { } figure) continue;
            figure.Figure = CharaController.LoadFigureAsset(unit);
            figure.Play(isVictory ? place % 2 == 0 ? "win" : "happy" : "lose");
        }
        ShowVillain(plan, isVictory);
        // Villains who have won stand in front of the team.
        VillainsRoot?.LocalPosition = isVictory ? Vector3.Zero : WinningVillainsPosition;
        VillainsRoot?.LocalScale = new Vector3(isVictory ? 1 : WinningVillainsScale);
    }

    private void ShowVillain(BattlePlan plan, bool isVictory)
    {
        var villain = plan.Enemy.VisualId1;
        // The King becomes a sheet of paper when he is beaten. But some battles count as won although the villain can't be beaten.
        var isPaper = isVictory && !new StageInfo(plan).IsEnemyUnbeatable && ResourceManager.CharacterDatabase.GetUnitName(villain) == "crumple";
        KingAsPaper?.SetActive(isPaper);
        var isPair = plan.Enemy.VisualId2 != 0;
        ShowVillainFigure(Villain, isPaper || isPair ? 0 : villain);
        ShowVillainFigure(VillainPair.ElementAtOrDefault(0), isPair ? villain : 0);
        ShowVillainFigure(VillainPair.ElementAtOrDefault(1), plan.Enemy.VisualId2);
    }

    private static void ShowVillainFigure(FigureView? figure, ulong villain)
    {
        figure?.Node.SetActive(villain != 0);
        if (figure is null || villain == 0) return;
        figure.Figure = CharaController.LoadFigureAsset(villain);
        figure.Mood = "vain";
        figure.Play("happy");
    }
}
