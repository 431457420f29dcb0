/*
 * Turns the experience from before the battle, plus a share of the gain, into a level and a gauge
 * filling. Setup must come first, as it stores the numbers and picture names that the other
 * methods read. Learn can then be called again and again with a share from 0 to 1, and Rise puts
 * on the festive look.
 */
using System.Globalization;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.MasterData;
using Rokkaku.Platform;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>What one character has learnt in the battle. Who rises a level steps forward, shines and laughs.</summary>
public sealed class ResultRow : EngineBehaviour
{
    private const float OutlineWidth = 2.6f;

    public Image? Paper, Portrait;
    public Label? Name, Level, Gain;
    public CommonGauge? Gauge;
    public Node? Ribbon;
    public ClipPlayer? Jump;

    /// <summary>Of the words on the strong colours of who has risen.</summary>
    public Colour LitColour = Colour.White, LitOutline = Colour.White;

    private string who = "", colour = "";
    private ulong before;
    /// <summary>
    /// The level cap of this character's variant, or int.MaxValue when the variant sets none.
    /// </summary>
    private int highest;

    public ulong Gained { get; private set; }

    /// <summary>
    /// Compares whole levels, so a gain that only fills the gauge doesn't count, nor does one made
    /// at the cap.
    /// </summary>
    public bool Rises => LevelOf(before + Gained).Level > LevelOf(before).Level;

    public void Setup(PuzzleChara chara, ulong before, ulong gained)
    {
        var unit = chara.Chara!;
        (this.before, Gained, highest) = (before, gained, unit.variant.MaxLevel > 0 ? unit.variant.MaxLevel : int.MaxValue);
        (who, colour) = (ResourceManager.CharacterDatabase.GetUnitName(unit.UnitId) ?? "", Pictures.NameOf(chara.ColorType));
        Name?.Text = unit.CharacterName;
        Gain?.Text = "+" + gained.ToString("n0", CultureInfo.InvariantCulture);
        Paper.Show("battle_result_card_" + colour);
        Portrait.Show(who + "_portrait");
        Ribbon?.SetActive(false);
        Learn(0);
    }

    /// <param name="share">How much of the gain is in the gauge already.</param>
    public void Learn(float share)
    {
        // The cast drops fractions: half of a gain of 25 adds 12.
        var (level, part) = LevelOf(before + (ulong)(Gained * share));
        Level?.Text = level.ToString(CultureInfo.InvariantCulture);
        Gauge?.SetGaugeRate(part);
    }

    public void Rise()
    {
        Paper.Show($"battle_result_card_{colour}_lit");
        Portrait.Show(who + "_portrait_joy");
        foreach (var word in Node.GetAllInChildren<Label>()) (word.Colour, word.OutlineColour, word.OutlineWidth) = (LitColour, LitOutline, OutlineWidth);
        Ribbon?.SetActive(true);
        Node.SetAsLastSibling();
        if (Jump is { Clips: [{ } clip, ..] }) Jump.Play(clip);
    }

    /// <summary>
    /// The gauge runs from the Next of the level below, or 0 if there is none, to the level's own
    /// Next. With 100 and 300, an experience of 150 fills (150 - 100) / 200 = 0.25. At the cap, or
    /// without a row, it is full.
    /// </summary>
    private (int Level, float Part) LevelOf(ulong experience)
    {
        var levels = ResourceManager.CharacterDatabase;
        if (levels.GetCharacterExpDataByExp(experience) is not { } row || row.Level >= highest) return (highest, 1);
        var from = levels.GetCharacterExpDataByLevel(row.Level - 1)?.Next ?? 0;
        return (row.Level, row.Next > from ? (experience - from) / (float)(row.Next - from) : 1);
    }
}
