namespace Rokkaku.Game.Framework.Ui;

/// <summary>
/// The place of a canvas in the drawing order. Of canvases with a camera, the one with the highest value lies in front.
/// <see cref="CanvasResizer"/> can add an offset to the value.
/// </summary>
public enum UiLayer
{
    Base = 100,
    SelectionWindow = 200,
    DetailWindow = 300,
    TopWindow = 400,
    BuildingModel = 1000,
    OverModel = 1500,
    PopUp = 1900,
}
