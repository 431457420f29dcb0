namespace Rokkaku.Game.Framework.Ui;

/// <summary>Lights the text field that is being written in.</summary>
public sealed class FocusLight : EngineBehaviour
{
    public Node? Light;

    protected override void Update() => Light?.SetActive(Get<InputField>() is { IsFocused: true });
}
