using Rokkaku.Game.Battle.Board;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>Shows a character who is banned from the draw for new pieces, resting in a hammock above the board.</summary>
public sealed class SpawnBanSign : EngineBehaviour
{
    public PuzzleStage? Stage;
    public Node? HammockNode;
    public Image? CharacterImage;

    private PuzzleChara? shownCharacter;

    protected override void OnCreated() => PreloadPictures(HammockNode, true);

    protected override void LateUpdate()
    {
        var away = Stage is { Clock.IsGameTimeOver: false } stage ? Array.Find(stage.CharaList, stage.SpawnChooser.IsBanned) : null;
        if (away == shownCharacter) return;
        shownCharacter = away;
        HammockNode?.SetActive(away is not null);
        if (away is not null) CharacterImage?.Sprite = away.CharaSprite;
    }
}
