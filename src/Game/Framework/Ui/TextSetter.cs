namespace Rokkaku.Game.Framework.Ui;

/// <summary>Marks texts on templates.</summary>
public sealed class TextSetter : EngineBehaviour;
