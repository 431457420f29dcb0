using Rokkaku.Rules.Collection;

namespace Rokkaku.Game.Characters;

/// <summary>Asks by which kinds of skills a list of characters is filtered. Stores the choice if the window closes with the answer 1.</summary>
public sealed class CharacterFilterWindow : ModalWindow
{
    private static readonly SkillFilter[] Kinds = [.. Enum.GetValues<SkillFilter>().Where(static kind => kind != SkillFilter.None)];

    private SkillFilter chosen;

    private enum ButtonId { Reset }

    /// <summary>The filter that is stored on this device.</summary>
    public static SkillFilter StoredFilter
    {
        get => (SkillFilter)World.Current.Preferences.GetInt(nameof(CharacterFilterWindow));
        private set => World.Current.Preferences.SetInt(nameof(CharacterFilterWindow), (int)value);
    }

    protected override void OnOpening()
    {
        chosen = StoredFilter;
        BindButtons<ButtonId>(Node, _ => SetChosenFilter(SkillFilter.None));
        foreach (var kind in Kinds) BindButton(Node.FindDeep(kind.ToString())!, () => Toggle(kind));
        SetChosenFilter(chosen);
    }

    protected override void OnClosing()
    {
        if (Answer == 1) StoredFilter = chosen;
    }

    private void Toggle(SkillFilter kind)
    {
        SetCurrentPressSound(SoundId.SE_0070_Toggle);
        SetChosenFilter(chosen ^ kind);
    }

    private void SetChosenFilter(SkillFilter filter)
    {
        chosen = filter;
        foreach (var kind in Kinds)
        {
            var card = Node.FindDeep(kind.ToString());
            card?.ShowPart("Glow", chosen.HasFlag(kind));
            card?.ShowPart("Chosen", chosen.HasFlag(kind));
        }
    }
}
