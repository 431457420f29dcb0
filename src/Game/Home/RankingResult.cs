namespace Rokkaku.Game.Home;

/// <summary>Tells the player which place they have reached in a contest that is over.</summary>
public sealed class RankingResult : ModalWindow
{
    public ScoreAttackRankingInfo Result { get; set; } = new();

    protected override void OnOpening()
    {
        Node.SetText("Rank", AppText.Common("ranking_rank", Result.ranking));
        Node.SetText("Words", AppText.Common("ranking_info", Result.story_card_info?.Text ?? "", Result.ranking));
        PlaySound(SoundId.SE_0170_VeryHappy);
        Result.ranking = 0;
    }
}
