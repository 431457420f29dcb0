using System.Globalization;
using Rokkaku.Game.Framework.Ui;

namespace Rokkaku.Game.Party;

/// <summary>The last question before a party.</summary>
public sealed class RooftopStartWindow : ModalWindow
{
    public PartyCost[] Costs { get; set; } = [];

    protected override void Enter()
    {
        foreach (var cost in Costs)
        {
            if (Node.FindDeep(cost.Key) is not { } row) continue;
            row.SetText("Have", cost.Have.ToString("N0", CultureInfo.InvariantCulture));
            row.SetText("Cost", (-cost.Price).ToString("N0", CultureInfo.InvariantCulture));
        }
    }
}
