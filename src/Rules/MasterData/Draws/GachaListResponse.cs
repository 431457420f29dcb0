using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Rules.MasterData.Draws;

/// <summary>The reply that lists the draws on offer, with the rows that belong to them.</summary>
public class GachaListResponse : NextDrawTokenResponse
{
    public M_Gasha[]? m_gasha;
    public M_GashaBox[]? m_gasha_box;
    public M_GashaCategory[]? m_gasha_category;
    public M_GashaLottery[]? m_gasha_lottery;
    public M_GashaStamp[]? m_gasha_stamp;
    public M_GashaStampFixedCategory[]? m_gasha_stamp_fixed_category;
    public M_GashaStampLottery[]? m_gasha_stamp_lottery;
    public M_GashaStep[]? m_gasha_step;
    public M_GashaStepCategory[]? m_gasha_step_category;
    public M_GashaStepLottery[]? m_gasha_step_lottery;
    public U_Gasha[]? u_gasha;
    public U_GashaBox[]? u_gasha_box;
}
