namespace Rokkaku.Game.Framework.Ui;

/// <summary>Shows a light while its text field has the focus.</summary>
public sealed class InputFocusLight : EngineBehaviour
{
    public Node? LightNode;

    protected override void Update() => LightNode?.SetActive(Get<InputField>() is { IsFocused: true });
}
