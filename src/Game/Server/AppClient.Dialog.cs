using System.Numerics;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.MasterData;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Server;

/// <summary>The system's dialog. One is open at a time; the next one waits.</summary>
public sealed partial class AppClient
{
    private const float NoticeDepth = -20;
    private readonly Queue<(DialogInfo Info, float Oz, bool Unscaled)> dialogs = [];
    private CommonDialog? dialog;
    private bool isShowing;
    private long closedFrame = -2;

    public bool IsDialogActive => isShowing;

    /// <summary>Nobody asks anything, and whoever asked last has read the answer: notices wait for this.</summary>
    public bool IsDialogFree => !isShowing && World.Frame > closedFrame + 1;

    public bool IsDialogLoading => isShowing && dialog is null;

    /// <summary>The button that closed the last one; -1 when it vanished.</summary>
    public int DialogResult { get; private set; }

    /// <param name="oz">Moves the dialog in depth; negative is nearer.</param>
    /// <param name="unscaled">It moves while the game's time stands.</param>
    public void OpenDialog(DialogInfo info, float oz, bool unscaled)
    {
        dialogs.Enqueue((info, oz, unscaled));
        if (isShowing) return;
        isShowing = true;
        StartRoutine(CoShowDialogs());
    }

    /// <summary>Ends with the answer in DialogResult.</summary>
    public static IEnumerator<Wait?> CoAsk(DialogInfo question)
    {
        Instance.OpenDialog(question, 0, false);
        yield return Wait.While(() => Instance.IsDialogActive);
    }

    /// <summary>A notice of what went wrong unasked: it waits until nobody else asks, and lies before all else.</summary>
    public static IEnumerator<Wait?> CoTell(string text)
    {
        yield return Wait.Until(() => Instance.IsDialogFree);
        Instance.OpenDialog(new DialogInfo(text, 1), NoticeDepth, false);
        yield return Wait.While(() => Instance.IsDialogActive);
    }

    public void CloseDialog(int id) => dialog.OrNull()?.Close(id);

    private IEnumerator<Wait?> CoShowDialogs()
    {
        while (dialogs.TryDequeue(out var next)) yield return StartRoutine(CoShow(next.Info, next.Oz, next.Unscaled));
        (isShowing, closedFrame) = (false, World.Frame);
    }

    private IEnumerator<Wait?> CoShow(DialogInfo info, float oz, bool unscaled)
    {
        var load = ResourceManager.LoadAssetAsync<Template>("CommonDialog");
        yield return Wait.Until(() => load!.IsDone);
        dialog = load!.GetAsset<Template>()?.Instantiate().Get<CommonDialog>();
        if (dialog is null)
        {
            World.Log($"No dialog to say: {info.GetDescText()}");
            DialogResult = -1;
            yield break;
        }
        KeepAcrossScenes(dialog.Node);
        if (unscaled) dialog.SetAnimationUnscaled();
        dialog.SetActive(true);
        yield return dialog.StartRoutine(dialog.SetInfo(info));
        if (oz != 0 && dialog.Node.Find("Root") is { } root) root.LocalPosition += new Vector3(0, 0, oz);
        yield return Wait.Until(() => dialog is not { IsGone: false, IsActive: true });
        DialogResult = dialog.OrNull()?.result ?? -1;
        dialog.OrNull()?.Node.Destroy();
        dialog = null;
    }
}
