using Rokkaku.Game.Characters;
using Rokkaku.Platform.Figures;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>Everybody who was on the stage takes a bow.</summary>
public sealed class CurtainCall : EngineBehaviour
{
    private const float FrontSize = 1.08f;

    private static readonly Vector3 Front = new(0, -39, -220);

    /// <summary>The six, in the order of the battle.</summary>
    public FigureView?[] Company = [];
    public FigureView? Villain;
    public Node? Villains;

    /// <summary>Stand together in place of the villain, when there are two.</summary>
    public FigureView?[] Pair = [];

    /// <summary>Smoothed out, the King is a sheet of paper; all others only change their mind.</summary>
    public Node? SmoothKing;

    /// <summary>Only for a victory.</summary>
    public Node? Confetti;

    public void Show(BattlePlan plan, bool isVictory)
    {
        Confetti?.SetActive(isVictory);
        foreach (var (place, unit) in plan.UnitIds.Where(unit => unit != 0).Index())
        {
            if (Company.ElementAtOrDefault(place) is not { } figure) continue;
            figure.Figure = CharaController.FigureOf(unit);
            figure.Play(isVictory ? place % 2 == 0 ? "win" : "happy" : "lose");
        }
        ShowVillain(plan, isVictory);
        // Who has won stands before everybody.
        Villains?.LocalPosition = isVictory ? Vector3.Zero : Front;
        Villains?.LocalScale = new Vector3(isVictory ? 1 : FrontSize);
    }

    private void ShowVillain(BattlePlan plan, bool isVictory)
    {
        var villain = plan.Enemy.VisualId1;
        // Whoever fights for the score beats nobody.
        var isSmooth = isVictory && !new StageInfo(plan).IsForScore && ResourceManager.CharacterDatabase.GetUnitName(villain) == "crumple";
        SmoothKing?.SetActive(isSmooth);
        var isPair = plan.Enemy.VisualId2 != 0;
        Enter(Villain, isSmooth || isPair ? 0 : villain);
        Enter(Pair.ElementAtOrDefault(0), isPair ? villain : 0);
        Enter(Pair.ElementAtOrDefault(1), plan.Enemy.VisualId2);
    }

    private static void Enter(FigureView? figure, ulong villain)
    {
        figure?.Node.SetActive(villain != 0);
        if (figure is null || villain == 0) return;
        figure.Figure = CharaController.FigureOf(villain);
        figure.Mood = "vain";
        figure.Play("happy");
    }
}
