using Rokkaku.Game.Battle.Skills;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board;

/// <summary>One of the six characters of a battle: leader, partner, then the four who help. Told apart by the object itself.</summary>
public sealed class PuzzleChara
{
    public UnitInfo? Chara;
    public PuzzleSkillBase? Skill;

    /// <summary>The row of the skill's level.</summary>
    public SkillData? SkillData;

    /// <summary>Of the leader's and the partner's skill.</summary>
    public Template? SkillTemplate;
    public List<Template> PassiveSkillTemplate = [];
    public List<PuzzleSkillBase> PassiveSkills = [];

    /// <summary>Pieces popped so far.</summary>
    public int PopCount;
    public EPanelColor ColorType;
    public bool UseSecondaryColor;
    public Sprite? CharaSprite;

    /// <summary>Of pieces that have grown together: two spaces a side, and more.</summary>
    public Sprite? TotemSprite, LargeTotemSprite;

    /// <summary>The piece when its group was found, and in the player's hand.</summary>
    public Sprite? JoySprite, StartledSprite;

    /// <summary>What sweeps across the screen with a skill: the band behind and before, the figure, the totem.</summary>
    public Sprite?[] CutInSprites = [];
}
