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
    private readonly Queue<(DialogInfo Info, float Oz)> dialogs = [];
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
    public void OpenDialog(DialogInfo info, float oz = 0)
    {
        dialogs.Enqueue((info, oz));
        if (isShowing) return;
        isShowing = true;
        StartRoutine(CoShowDialogs());
    }

    /// <summary>Ends with the answer in DialogResult.</summary>
    public static IEnumerator<Wait?> CoAsk(DialogInfo question)
    {
        Instance.OpenDialog(question);
        yield return Wait.ForPlayer(() => !Instance.IsDialogActive);
    }

    /// <summary>A notice of what went wrong unasked: it waits until nobody else asks, and lies before all else.</summary>
    public static IEnumerator<Wait?> CoTell(string text)
    {
        yield return Wait.ForPlayer(() => Instance.IsDialogFree);
        Instance.OpenDialog(new DialogInfo(text, 1), NoticeDepth);
        yield return Wait.ForPlayer(() => !Instance.IsDialogActive);
    }

    public void CloseDialog(int id) => dialog.OrNull()?.Close(id);

    private IEnumerator<Wait?> CoShowDialogs()
    {
        while (dialogs.TryDequeue(out var next)) yield return StartRoutine(CoShow(next.Info, next.Oz));
        (isShowing, closedFrame) = (false, World.Frame);
    }

    private IEnumerator<Wait?> CoShow(DialogInfo info, float oz)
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
        dialog.SetActive(true);
        yield return dialog.StartRoutine(dialog.SetInfo(info));
        if (oz != 0 && dialog.Node.Find("Root") is { } root) root.LocalPosition += new Vector3(0, 0, oz);
        yield return Wait.ForPlayer(() => dialog is not { IsGone: false, IsActive: true });
        DialogResult = dialog.OrNull()?.result ?? -1;
        dialog.OrNull()?.Node.Destroy();
        dialog = null;
    }
}
