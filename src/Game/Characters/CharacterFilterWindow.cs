using Rokkaku.Rules.Collection;

namespace Rokkaku.Game.Characters;

/// <summary>Which kinds of skills a list of characters keeps. Closed with 1, the choice counts and is remembered.</summary>
public sealed class CharacterFilterWindow : ModalWindow
{
    private static readonly SkillFilter[] Kinds = [.. Enum.GetValues<SkillFilter>().Where(static kind => kind != SkillFilter.None)];

    private SkillFilter chosen;

    private enum Button { Reset }

    /// <summary>The choice of this installation.</summary>
    public static SkillFilter Stored
    {
        get => (SkillFilter)World.Current.Preferences.GetInt(nameof(CharacterFilterWindow));
        private set => World.Current.Preferences.SetInt(nameof(CharacterFilterWindow), (int)value);
    }

    protected override void Enter()
    {
        chosen = Stored;
        Bind<Button>(Node, _ => Choose(SkillFilter.None));
        foreach (var kind in Kinds) Bind(Node.FindDeep(kind.ToString())!, () => Toggle(kind));
        Choose(chosen);
    }

    protected override void Leave()
    {
        if (Answer == 1) Stored = chosen;
    }

    private void Toggle(SkillFilter kind)
    {
        AnswerWith(SoundId.SE_0070_Toggle);
        Choose(chosen ^ kind);
    }

    private void Choose(SkillFilter filter)
    {
        chosen = filter;
        foreach (var kind in Kinds)
        {
            var card = Node.FindDeep(kind.ToString());
            card?.Show("Glow", chosen.HasFlag(kind));
            card?.Show("Chosen", chosen.HasFlag(kind));
        }
    }
}
