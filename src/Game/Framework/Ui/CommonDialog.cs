namespace Rokkaku.Game.Framework.Ui;

/// <summary>The dialog for simple questions and notices. Its answer is the index of the pressed button, from the left.</summary>
public sealed class CommonDialog : ModalWindow
{
    /// <summary>The picture that darkens the game behind the dialog.</summary>
    public Node? Dimmed;

    public DialogInfo Info { get; set; } = new("");

    private bool HasTwoButtons => Info.ButtonCount == 2;

    protected override void OnOpening()
    {
        Node.SetText("Ribbon", Info.GetTitleText());
        // Without a title there is no ribbon either.
        Node.ShowPart("Ribbon", Info.GetTitleText() != "");
        if (Info.Mood != "") Node.SetPicture("Behind/Face", "ui_peeping_hinoko_" + Info.Mood);
        Node.SetText("Text", Info.GetDescText());
        Node.ShowPart("Two", HasTwoButtons);
        Node.ShowPart("One", !HasTwoButtons);
        SetButton(HasTwoButtons ? "Two/Left" : "One", 0);
        if (HasTwoButtons) SetButton("Two/Right", 1);
        if (ResourceManager.CharacterDatabase.GetUnitData(Info.UnitIconId) is not { } unit) return;
        Node.ShowPart("Icon");
        Node.SetPicture("Icon/Place", unit.IconName);
    }

    protected override void Update()
    {
        base.Update();
        // The dialog's canvas also covers the curtains around the game, but only the game is darkened.
        if (Dimmed?.GetOrAddRect() is { } dimmed)
            (dimmed.AnchorMin, dimmed.AnchorMax) = (Engine.ScreenManager.ViewportRect.Min, Engine.ScreenManager.ViewportRect.Max);
        if (Info.GetChangingText is not null) Node.SetText("Text", Info.GetDescText());
    }

    protected override void OnBackKey()
    {
        // A single button means Ok, so the back key then sounds like Ok, too.
        PlaySound(HasTwoButtons ? SoundId.SE_0030_Cancel : SoundId.SE_0010_OK);
        Close(Info.BackAnswer);
    }

    protected override void OnStarted()
    {
        // A canvas without a camera lies above all that cameras draw.
        if (Get<Canvas>() is { } canvas) canvas.Camera = null;
    }

    private void SetButton(string place, int n)
    {
        if (Node.FindDeep(place) is not { } button) return;
        button.ShowPart("Main", Info.IsButtonHilight(n));
        button.ShowPart("Calm", !Info.IsButtonHilight(n));
        var shown = button.FindByPath(Info.IsButtonHilight(n) ? "Main" : "Calm")!;
        shown.SetText("Label", Info.GetButtonText(n));
        BindButton(shown, () =>
        {
            if (HasTwoButtons && n == 0) SetCurrentPressSound(SoundId.SE_0030_Cancel);
            Close(n);
        });
    }
}
