using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Game.Battle.Skills;

namespace Rokkaku.Game.Battle.Board;

// TODO the gauges and skill services replace these.
public sealed partial class PuzzleStage
{
    private readonly float[] skillCounter = new float[2];
    private readonly bool[] skillBan = new bool[2];

    public float SkillAddRate { get; private set; } = 1;

    public float StickerBuffMult { get; private set; }

    public bool BlockSkillCharge { get; private set; }

    public PuzzleChara MainCharaInfo => CharaList[0];

    public PuzzleChara SubCharaInfo => CharaList[1];

    public float[] SkillCount => skillCounter;

    public bool IsAnySkillActive => false;

    public bool IsAnySkillRunning => false;

    public bool IsAnySkillWaitingInput => false;

    public bool IsAnySkillAllowingInput => false;

    public bool IsAnySkillDisableTapPiece => false;

    public bool IsPlayingSkillIntro => false;

    public bool IsMainChara(PuzzleChara? chara) => chara is not null && chara == CharaList[0];

    public bool IsSubChara(PuzzleChara? chara) => chara is not null && chara == CharaList[1];

    public bool IsSkillBanned(int index) => skillBan[index];

    public PuzzleSkillBase? GetPlayerSkill(int index) => CharaList.ElementAtOrDefault(index)?.Skill;

    public bool IsSkillActive(int index) => false;

    public bool SkillControlsDisable(int index) => false;

    public void SetSkillGauge(ECharaRank type, float count) { }

    public void AddAllSkillGauge(PuzzleChara? chara, float count) { }

    public void SetCharactetSkillLimit(int charaIndex, int count) { }

    public void SetBlockSkillCharge(bool set) => BlockSkillCharge = set;

    public bool ActivateSkill(ECharaRank type) => false;

    public void CancelAllSkills() { }

    public void CheckNewPiecePoolData(PieceBase piece) { }

    private void TickSkillState() { }

    private void TickPassiveSkills(bool all) { }

    /// <summary>Makes what the skills show: cut-ins, the effects of full gauges. Hides badges and counters.</summary>
    private void SetupSkillDisplays() { }
}
