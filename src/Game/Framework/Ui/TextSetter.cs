namespace Rokkaku.Game.Framework.Ui;

/// <summary>An empty component, with which templates can mark an object as a text.</summary>
public sealed class TextSetter : EngineBehaviour;
