/*
 * Plain data of a spoken line; CharacterBondsTalk.PickLine chooses by Category, and
 * GetCharacterWinTalkList skips an empty Text.
 */
namespace Rokkaku.Rules.MasterData.Talks;

/// <summary>One spoken line.</summary>
public class CharacterTalk
{
    public ECharaMotion Anim;
    public string Window = "";
    public int Category;
    public string Text = "";
    public bool TurnLook;
    public bool ContinueTalk;
    public bool MonologueTalk;
}
