namespace Rokkaku.Game.Framework.Ui;

/// <summary>The depth of a canvas. <see cref="CanvasResizer"/> adds an offset. With the same camera, the higher sum lies in front.</summary>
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
