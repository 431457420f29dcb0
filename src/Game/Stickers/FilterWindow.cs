using Rokkaku.Rules.Collection;

namespace Rokkaku.Game.Stickers;

/// <summary>Asks which stickers the album offers for a deck. The choice is only stored if the player confirms it.</summary>
public sealed class FilterWindow : ModalWindow
{
    private static readonly StickerFilter[] Kinds =
    [
        StickerFilter.Match, StickerFilter.Fever, StickerFilter.EraseSkill, StickerFilter.Power,
        StickerFilter.Other, StickerFilter.ExUnit, StickerFilter.ExAny,
    ];

    private StickerFilter chosen;

    private enum ButtonId { On, Off, Reset }

    /// <summary>The filter that is stored on this device.</summary>
    public static StickerFilter Stored
    {
        get => World.Current.Preferences.Has(nameof(FilterWindow))
            ? (StickerFilter)World.Current.Preferences.GetInt(nameof(FilterWindow))
            : StickerFilter.Default;
        private set => World.Current.Preferences.SetInt(nameof(FilterWindow), (int)value);
    }

    protected override void OnOpening()
    {
        foreach (var kind in Kinds) BindButton(Node.FindDeep(kind.ToString())!, () => Toggle(kind));
        BindButtons<ButtonId>(Node, HandleButton);
        SetFilter(Stored);
    }

    protected override void OnClosing()
    {
        if (Answer == 1) Stored = chosen;
    }

    private void HandleButton(ButtonId button)
    {
        if (button == ButtonId.Reset) SetFilter(StickerFilter.Default);
        // On and Off are the two sides of one switch. A tap on either side flips it.
        else Toggle(StickerFilter.Effective);
    }

    private void Toggle(StickerFilter kind)
    {
        SetCurrentPressSound(SoundId.SE_0070_Toggle);
        SetFilter(chosen ^ kind);
    }

    private void SetFilter(StickerFilter filter)
    {
        chosen = filter;
        foreach (var kind in Kinds) MarkKind(kind.ToString(), chosen.HasFlag(kind));
        MarkKind(nameof(ButtonId.On), chosen.HasFlag(StickerFilter.Effective));
        MarkKind(nameof(ButtonId.Off), !chosen.HasFlag(StickerFilter.Effective));
    }

    private void MarkKind(string card, bool isOn)
    {
        Node.FindDeep(card)?.ShowPart("Glow", isOn);
        Node.FindDeep(card)?.ShowPart("Chosen", isOn);
    }
}
