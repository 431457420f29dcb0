using System.Globalization;
using Rokkaku.Game.Characters;
using Rokkaku.Game.Stickers;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Decks;

/// <summary>The card of a deck with its stickers. In front of them stand the leader, the partner and their totems.</summary>
public sealed class DeckCard : EngineBehaviour
{
    public Image? Paper;
    public StickerBoard? StickerBoard;
    public CharaController? Leader, LeaderTotem, Sub, SubTotem;

    /// <summary>The back of the card, which describes the skills of the pair.</summary>
    public Node? BackSide;

    private const float TurnTime = 0.3f;

    private Sprite? usualPaper;
    private Routine? turnRoutine;

    public Deck? Deck { get; private set; }

    public void Show(Deck deck)
    {
        Deck = deck;
        StickerBoard?.Show(deck.Stickers);
        ShowFigureAndTotem(Leader, LeaderTotem, deck.Leader);
        ShowFigureAndTotem(Sub, SubTotem, deck.Sub);
        Node.ShowPart("Empty", !deck.IsComplete);
        Node.SetText("Empty", AppText.Common("DeckListEmpty"));
        Node.ShowPart("Fought", deck.HasWonInTower);
        RefreshAfterStickerChange();
        FillUnitPanel("Leader", deck.Leader);
        FillUnitPanel("Sub", deck.Sub);
    }

    /// <summary>Updates what depends on the stickers: the card's background, and the warning that they need too much glue.</summary>
    public void RefreshAfterStickerChange()
    {
        Node.ShowPart("GlueShort", Deck is { } deck && deck.Stickers.Cost > deck.MaxStickerCost);
        usualPaper ??= Paper?.Sprite;
        Paper?.Sprite = Deck?.Stickers.BackgroundSticker is { } board ? ResourceManager.LoadAsset<Sprite>(board.BoardName) : usualPaper;
    }

    /// <summary>Turns the card over, to its back or to its front.</summary>
    public void TurnOver(bool toBack)
    {
        StopRoutine(turnRoutine);
        if (Node.IsActive) turnRoutine = StartRoutine(CoTurn(toBack));
        else TurnOverAtOnce(toBack);
    }

    /// <summary>Shows the back or the front at once, without an animation.</summary>
    public void TurnOverAtOnce(bool onBack)
    {
        ShowFrontOrBack(onBack);
        Node.LocalScale = Vector3.One;
    }

    /// <summary>Stops <c>CoTurn</c> when the card is hidden. Its finally block then shows the side to which the card was turning.</summary>
    protected override void OnDisabled() => StopRoutine(turnRoutine);

    private IEnumerator<Wait?> CoTurn(bool toBack)
    {
        try
        {
            for (float time = 0; time < TurnTime; time += World.DeltaTime)
            {
                if (time >= TurnTime / 2) ShowFrontOrBack(toBack);
                Node.LocalScale = new Vector3(MathF.Abs(MathF.Cos(time / TurnTime * MathF.PI)), 1, 1);
                yield return null;
            }
        }
        finally
        {
            TurnOverAtOnce(toBack);
        }
    }

    private void ShowFrontOrBack(bool isBack)
    {
        BackSide?.SetActive(isBack);
        StickerBoard?.Node.SetActive(!isBack);
        foreach (var figure in (CharaController?[])[Leader, LeaderTotem, Sub, SubTotem]) figure?.Node.SetActive(!isBack && figure.UnitId != 0);
    }

    private void FillUnitPanel(string role, UnitInfo? unit)
    {
        if (BackSide?.FindByPath(role) is not { } leaf) return;
        leaf.SetActive(unit is not null);
        if (unit is null) return;
        leaf.SetPicture("Face", ResourceManager.CharacterDatabase.GetUnitName(unit.UnitId) + "_medal");
        leaf.SetText("Name", unit.SkillName);
        leaf.SetText("Words", unit.SkillDesc);
        leaf.SetText("Power", AppText.Common("MirrorWords", unit.variant.Level, unit.AttackPower.ToString("N0", CultureInfo.InvariantCulture)));
        leaf.SetText("Lead", unit.LeaderSkillDesc);
        leaf.GetInChildren<CharacterSkillIcon>(true)?.Show(unit);
    }

    private static void ShowFigureAndTotem(CharaController? figure, CharaController? totem, UnitInfo? unit)
    {
        figure?.Node.SetActive(unit is not null);
        figure?.Show(unit?.UnitId ?? 0);
        totem?.Show(unit is { HasTotem: true } ? unit.UnitId : 0, true);
    }
}
