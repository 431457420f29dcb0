using Rokkaku.Game.Battle.Skills;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board;

/// <summary>A member of the player's team in a battle: the leader, the partner, or one of the helpers.</summary>
public sealed class PuzzleChara
{
    public UnitInfo? Chara;
    public PuzzleSkillBase? Skill;

    /// <summary>The master data of the skill, at the level that it had when the battle was planned.</summary>
    public SkillData? SkillData;

    /// <summary>The template of the skill. Only the leader and the partner have one.</summary>
    public Template? SkillTemplate;
    public List<Template> PassiveSkillTemplate = [];
    public List<PuzzleSkillBase> PassiveSkills = [];

    /// <summary>How many pieces of this character have popped in this battle.</summary>
    public int PopCount;
    public EPanelColor ColorType;
    public bool UseSecondaryColor;
    public Sprite? CharaSprite;

    /// <summary>The picture of pieces that have grown into a square two spaces wide, and the one for larger squares.</summary>
    public Sprite? TotemSprite, LargeGrownPieceSprite;

    /// <summary>The pictures of a piece that laughs, for example while its group is lit up, and of one that the player holds.</summary>
    public Sprite? JoySprite, StartledSprite;

    /// <summary>The pictures of the skill's cut-in: the band behind the figure, the band in front of it, the figure and the totem.</summary>
    public Sprite?[] CutInSprites = [];
}
