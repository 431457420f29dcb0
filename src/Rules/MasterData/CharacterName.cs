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

    internal IEnumerable<ulong> SameCharaIds =>
        new[] { SameCharaId1, SameCharaId2, SameCharaId3 }.Where(id => id > 0).Select(id => (ulong)id);
}
