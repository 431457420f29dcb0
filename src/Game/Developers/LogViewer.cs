/*
 * Listens for failures while enabled, keeps them as text in order of arrival, and lets a button
 * step through them.
 */
using System.Globalization;

namespace Rokkaku.Game.Developers;

/// <summary>Collects the exceptions of the game, and shows one at a time.</summary>
public sealed class LogViewer : EngineBehaviour
{
    public Label? LogText;
    public Button? NextButton;

    private readonly List<string> errorList = [];
    private int index;

    protected override void OnCreated()
    {
        LogText?.Node.SetActive(false);
        NextButton?.Clicked += ShowNextError;
    }

    protected override void OnEnabled() => World.FailureHandler += AddError;

    protected override void OnDisabled() => World.FailureHandler -= AddError;

    private void AddError(Exception failure, string place)
    {
        errorList.Add($"{place}: {failure.Message}\n{failure.StackTrace}");
        // The index stays where it is, so a new failure raises the count but leaves the shown
        // error in place.
        ShowError();
    }

    private void ShowNextError()
    {
        if (!IsActive || errorList.Count == 0) return;
        // Wraps round at the end: with three errors the index goes 0, 1, 2, 0.
        index = (index + 1) % errorList.Count;
        ShowError();
    }

    private void ShowError()
    {
        if (!IsActive || LogText is null) return;
        LogText.Node.SetActive(true);
        LogText.Text = string.Create(CultureInfo.InvariantCulture, $"Error{index + 1} of {errorList.Count}\n{errorList[index]}");
    }
}
