namespace Rokkaku.Rules.MasterData.Characters;

public class CharacterName
{
    public ulong CharaId;
    public string Name = "";
    public string RubyName = "";
    public string FullName = "";
    public string Description = "";

    /// <summary>The character's name in the names of pictures and figures, such as "hinoko".</summary>
    public string File = "";

    /// <summary>Whether the character has one icon for all its units.</summary>
    public bool HasIcon;
    public long StartTime;
    public int SameCharaId1;
    public int SameCharaId2;
    public int SameCharaId3;

    public ulong Id => CharaId;

    public string Desc => Description;

    /// <summary>The ids of characters that are the same person as this one; unused ones are 0.</summary>
    internal ulong[] SameCharaIds => [(ulong)SameCharaId1, (ulong)SameCharaId2, (ulong)SameCharaId3];
}
