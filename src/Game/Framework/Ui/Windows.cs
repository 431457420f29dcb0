using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Framework.Ui;

/// <summary>
/// Opens windows, each above those that are open already; only an open <see cref="CommonDialog"/> stays in front of later windows of other
/// classes. Usually, the template has the name of the class:
/// <code>
/// var terms = Windows.Open&lt;TermsOfServiceWindow&gt;();
/// yield return terms;
/// if (terms.Answer == 1) …
/// </code>
/// </summary>
public static class Windows
{
    /// <param name="prepare">Sets the properties of the window before it can be seen.</param>
    /// <param name="template">The name of the template, if it differs from that of the class.</param>
    public static WindowWait<T> Open<T>(Action<T>? prepare = null, string? template = null) where T : ModalWindow =>
        new(OpenTemplate(template ?? typeof(T).Name, true, prepare));

    /// <summary>
    /// Shows a question or notice. `yield return` the result, then read its Answer. A notice, which has one button, stays when the scene
    /// changes.
    /// </summary>
    public static WindowWait<CommonDialog> Ask(DialogInfo question) =>
        new(OpenTemplate<CommonDialog>(
            nameof(CommonDialog), question.ButtonCount > 1,
            dialog => (dialog.Info, dialog.IgnoresEarlyClicks) = (question, question.IgnoresEarlyClicks)));

    public static WindowWait<CommonDialog> ShowNotice(string notice) => Ask(new DialogInfo(notice, 1));

    /// <summary>Returns the open window of this class, the uppermost if there are several.</summary>
    public static T? Find<T>() where T : ModalWindow =>
        World.Current.FindAll<T>().Where(static w => !w.IsClosing)
            .OrderBy(static w => w.Get<CanvasResizer>()?.SortingOrder).LastOrDefault();

    public static bool IsOpen<T>() where T : ModalWindow => Find<T>() is not null;

    private static T? OpenTemplate<T>(string template, bool leavesWithScene, Action<T>? prepare) where T : ModalWindow
    {
        var layer = leavesWithScene ? UIManager.Instance.SceneUI : UIManager.Instance.PersistantUI;
        var window = EngineBehaviour.InstantiateTemplate(ResourceManager.LoadAsset<Template>(template), layer, true)?.Get<T>();
        window?.RunSafely(() =>
        {
            window.PlaceAbove(World.Current.FindAll<ModalWindow>());
            prepare?.Invoke(window);
            window.Open();
        });
        if (window is not { HasThrown: true }) return window;
        // The window has failed while it opened. If it stayed, it could block the game without being seen.
        window.Node.Destroy();
        return null;
    }
}

/// <summary>A wait that is over as soon as its window is closing or gone, or if there is no window.</summary>
public sealed class WindowWait<T>(T? window) : Wait where T : ModalWindow
{
    /// <summary>The window, or null if none was opened. Its properties can still be read after it has closed.</summary>
    public T? Window => window;

    /// <summary>What the window was closed with: usually 1 for yes and 0 for no; -1 if it wasn't closed.</summary>
    public int Answer => window?.Answer ?? -1;

    protected override bool MayTakeLong => true;

    protected override bool IsOver(Routine routine) => window is null || window.IsGone || window.IsClosing;
}
