/*
 * Swaps the sprite of this node's image for one looked up by the leader's unit name.
 */
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Framework;
using Rokkaku.Game.MasterData;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>The leader's totem, grown too large for the theatre.</summary>
public sealed class GrownTotem : EngineBehaviour
{
    public PuzzleStage? Stage;

    protected override void Enabled()
    {
        // The pattern rules out an empty CharaList before MainCharaInfo is read.
        if (Stage is not { CharaList.Length: > 0 } stage || stage.MainCharaInfo.Chara is not { } unit || Get<Image>() is not { } image) return;
        var name = ResourceManager.CharacterDatabase.GetUnitName(unit.UnitId) + "_totem_grown";
        // If no sprite has this name, the image keeps its present one.
        if (ResourceManager.LoadAsset<Sprite>(name) is { } totem) image.Sprite = totem;
    }
}
