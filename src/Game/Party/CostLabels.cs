using System.Globalization;
using Rokkaku.Platform;

namespace Rokkaku.Game.Party;

/// <summary>Shows how much the player has and what something costs, in the parts "Have" and "Cost".</summary>
internal static class CostLabels
{
    private static readonly Colour CostColour = new(0.71f, 0.27f, 0.18f, 1), NoCostColour = new(0.56f, 0.48f, 0.42f, 1);

    public static void ShowHaveAndCost(this Node node, long have, long price)
    {
        node.SetText("Have", have.ToString("N0", CultureInfo.InvariantCulture));
        node.SetText("Cost", (-price).ToString("N0", CultureInfo.InvariantCulture));
        node.FindDeep("Cost")?.GetInChildren<Label>(includeInactive: true)?.Colour = price == 0 ? NoCostColour : CostColour;
    }
}
