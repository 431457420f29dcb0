namespace Rokkaku.Game.Framework.Ui;

/// <summary>Shows a light while its text field has the focus.</summary>
public sealed class FocusLight : EngineBehaviour
{
    public Node? Light;

    protected override void Update() => Light?.SetActive(Get<InputField>() is { IsFocused: true });
}
