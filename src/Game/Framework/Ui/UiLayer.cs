namespace Rokkaku.Game.Framework.Ui;

/// <summary>The depth of a canvas. Higher ones are nearer to the player.</summary>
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
