using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Framework;
using Rokkaku.Game.MasterData;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>A picture of the battle's leader or of his totem, found when it is first shown.</summary>
public sealed class LeaderPicture : EngineBehaviour
{
    public PuzzleStage? Stage;

    /// <summary>The end of its name, as "mallet" in "hinoko_mallet".</summary>
    public string Kind = "";

    protected override void Enabled()
    {
        if (Stage is not { CharaList.Length: > 0 } stage || stage.MainCharaInfo.Chara is not { } unit) return;
        Get<Image>().Show($"{ResourceManager.CharacterDatabase.GetUnitName(unit.UnitId)}_{Kind}");
    }
}
