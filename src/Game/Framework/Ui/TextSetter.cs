namespace Rokkaku.Game.Framework.Ui;

/// <summary>Marks an object of a template as a text. It does nothing by itself.</summary>
public sealed class TextSetter : EngineBehaviour;
