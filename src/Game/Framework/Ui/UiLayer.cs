namespace Rokkaku.Game.Framework.Ui;

/// <summary>The depth of a canvas. One with a higher value lies in front, unless the offsets of its CanvasResizer change that.</summary>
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
