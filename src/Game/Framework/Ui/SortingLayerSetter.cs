namespace Rokkaku.Game.Framework.Ui;

/// <summary>Moves an object with all its parts to another layer, for cameras that don't show all layers.</summary>
public sealed class SortingLayerSetter : EngineBehaviour
{
    public enum ESortingLayer { Default = 0, UI = 5, UiFx = 8 }

    public static bool IsUILayer(int layer) => layer is (int)ESortingLayer.UI or (int)ESortingLayer.UiFx;

    public void SetSortingLayer(ESortingLayer layer) => Node.SetLayer((int)layer);
}
