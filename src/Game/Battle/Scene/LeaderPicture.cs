using Rokkaku.Game.Battle.Board;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>Shows a picture that belongs to the leader, for example the leader's totem.</summary>
public sealed class LeaderPicture : EngineBehaviour
{
    public PuzzleStage? Stage;

    /// <summary>The end of the picture's name, such as "mallet" in "hinoko_mallet".</summary>
    public string NameSuffix = "";

    public void LoadPicture()
    {
        if (Stage is not { CharaList.Length: > 0 } stage || stage.MainCharaInfo.Chara is not { } unit) return;
        var image = Get<Image>();
        image.ShowPictureIfFound($"{ResourceManager.CharacterDatabase.GetUnitName(unit.UnitId)}_{NameSuffix}");
        image?.Sprite?.Preload();
    }
}
