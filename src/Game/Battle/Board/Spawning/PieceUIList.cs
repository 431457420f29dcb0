using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Battle.Board.Spawning;

/// <summary>Shows the first few pieces that skills have added to the draw for new pieces.</summary>
public sealed class PieceUIList : EngineBehaviour
{
    private const string PlainPieceTemplateName = "Piece_Base_UI";

    /// <summary>The nodes that hold the pieces, from top to bottom.</summary>
    public Node[] PieceList = [];

    private readonly Dictionary<int, Template?> templateList = [];
    private readonly List<SpawnChara> shown = [];
    private PieceUIVisualData?[] visualList = [];
    private SpawnChara?[] memList = [];

    /// <summary>Updates the display. Pieces that are still in the list move up, and only new ones are created.</summary>
    public void UpdateSpawnList(IReadOnlyList<SpawnChara> list)
    {
        shown.Clear();
        foreach (var entry in list)
            if (FindTemplate(entry) is not null) shown.Add(entry);
        for (var i = 0; i < Math.Min(shown.Count, PieceList.Length); i++) PlacePiece(i, shown[i]);
        for (var i = shown.Count; i < PieceList.Length; i++) ClearSlot(i);
    }

    protected override void OnCreated()
    {
        visualList = new PieceUIVisualData?[PieceList.Length];
        memList = new SpawnChara?[PieceList.Length];
    }

    private void PlacePiece(int slot, SpawnChara entry)
    {
        if (memList[slot] == entry) return;
        var from = Array.IndexOf(memList, entry, slot + 1);
        // A piece that isn't shown yet needs a free slot: this one or a later one.
        if (from < 0 && (slot = Array.IndexOf(memList, null, slot)) < 0) return;
        ClearSlot(slot);
        memList[slot] = entry;
        if (from >= 0) (visualList[slot], visualList[from], memList[from]) = (visualList[from], null, null);
        visualList[slot] ??= MakePiece(slot, entry);
        if (visualList[slot]?.Node is not { } preview) return;
        preview.SetParent(PieceList[slot]);
        preview.LocalPosition = Vector3.Zero;
    }

    private PieceUIVisualData? MakePiece(int slot, SpawnChara entry)
    {
        var visual = InstantiateTemplate(FindTemplate(entry), PieceList[slot])?.GetInChildren<PieceUIVisualData>(true);
        visual?.SetPieceInfo(entry.chara, entry.type);
        return visual;
    }

    private void ClearSlot(int slot)
    {
        visualList[slot]?.Node.Destroy();
        (visualList[slot], memList[slot]) = (null, null);
    }

    // Caches the templates, and also which of them couldn't be loaded.
    private Template? FindTemplate(SpawnChara entry)
    {
        var special = entry.type is { IsNormalPiece: false } type ? type : null;
        var key = special?.PieceTypeId ?? 0;
        if (!templateList.TryGetValue(key, out var template))
            templateList[key] = template =
                ResourceManager.LoadAsset<Template>(special is null ? PlainPieceTemplateName : special.VisualTemplate + "_UI");
        return template;
    }
}
