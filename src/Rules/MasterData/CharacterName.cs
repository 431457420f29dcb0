namespace Rokkaku.Rules.MasterData;

public class CharacterName
{
    public ulong CharaId;
    public string Name = "";
    public string RubyName = "";
    public string FullName = "";
    public string Description = "";

    /// <summary>What the names of all pictures and models of the character start with.</summary>
    public string File = "";

    /// <summary>The character has one icon for all its versions.</summary>
    public bool HasIcon;
    public long StartTime;
    public int SameCharaId1;
    public int SameCharaId2;
    public int SameCharaId3;

    public ulong Id => CharaId;

    public string Desc => Description;

    /// <summary>Characters that are the same person; 0 for none.</summary>
    internal ulong[] SameCharaIds => [(ulong)SameCharaId1, (ulong)SameCharaId2, (ulong)SameCharaId3];
}
