namespace Rokkaku.Rules.MasterData.Items;

/// <summary>A decoration for the party on the roof.</summary>
public class PartyDecoItemInfo : M_PartyDecoItem
{
    public PartyDecoItemInfo()
    {
    }

    public PartyDecoItemInfo(int id) => PartyDecoItemId = id;

    public long Id => PartyDecoItemId;
}
