using Rokkaku.Platform.Drawing;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.MasterData;

/// <summary>Extends story cards by the progress that the current player has made.</summary>
public static class StoryCardExtensions
{
    private static PlayerCardProgress Cards => ResourceManager.Progress.Cards;

    private static IPlayerRecords Records => ResourceManager.Progress.Records;

    extension(StoryCardInfo card)
    {
        public StoryCardInfo.Progress progress => Cards.Of(card);

        public bool IsActive => card.IsActiveAt(UnixTime.SecondsOf(AppClient.Now));

        public bool IsRecommend => Cards.Of(card).IsRecommend;

        public bool IsCleared => Cards.IsCleared(card);

        public bool IsClearedAll => Cards.IsClearedAll(card);

        public bool IsCompleted => Cards.IsCompleted(card);

        /// <summary>The best score on the card's first mission.</summary>
        public ulong HighestScore => Records.GetStoryCardScoreInfo(card.Id, card.MissionIds?.FirstOrDefault()?.MissionId ?? 0)?.highest_score ?? 0;

        public int CurrentMissionId => Cards.GetCurrentMissionId(card);

        public bool[] BingoCleared => Cards.Of(card).BingoCleared;

        public int BingoProgress => Cards.Of(card).BingoProgress;

        public int ChainBattleMaxClearCount => Records.GetPlayerChainCardMaxClearCount(card.Id);

        public int ChainBattleClearCount => Cards.GetChainBattleClearCount(card);

        /// <summary>A text with the number of battles won in this chain, and how many there are.</summary>
        public string ChainText =>
            AppText.Common("ChainBattleNow", card.ChainBattleClearCount) + " " + AppText.Common("ChainBattleMax", card.BattleCount);

        public void UpdateBingoProgress() => Cards.UpdateBingoProgress(card);

        /// <summary>Loads the card's banner and passes it to a callback. Events without a banner of their own have the plain one.</summary>
        public IEnumerator<Wait?> LoadBannerSprite(Action<Sprite?> cb) => CoLoadFirst(cb, card.BannerName, card.PlainBannerName);

        /// <summary>Loads the small sign over the house and passes it to a callback. Cards without a sign have their banner there.</summary>
        public IEnumerator<Wait?> LoadSignSprite(Action<Sprite?> cb) =>
            CoLoadFirst(cb, card.BannerName + "_sign", card.BannerName, card.PlainBannerName);

        public IEnumerator<Wait?> LoadBackgroundSprite(Action<Sprite?> cb) => CoLoadFirst(cb, card.BackgroundName);
    }

    extension(StoryCardDatabase database)
    {
        public StoryCardInfo? GetCurrentCard() => Cards.GetCurrentCard();

        public MissionInfo? GetCurrentMission() => Cards.GetCurrentMission();

        public MissionInfo? GetCurrentMission(StoryCardInfo card) => Cards.GetCurrentMission(card);

        public bool IsCurrentEnemyBoss() => Cards.IsCurrentEnemyBoss();

        /// <param name="forGroupSelect">Whether to return only one card of each group, and to mark recommended ones.</param>
        public List<StoryCardInfo> GetCardForSelect(bool forGroupSelect) =>
            Cards.GetCardForSelect(
                forGroupSelect, AppClient.Now,
                isLose: ResourceManager.PlayerData.LastBattleResult is { IsVictory: false, IsRetire: false });

        public int CheckMission(MissionInfo mission, bool set) => Cards.CheckMission(mission, set);

        public int CheckCurrentMission(StoryCardInfo card, bool set) => Cards.CheckCurrentMission(card, set);

        public void UpdateMission(StoryCardInfo card, bool isVictory) => Cards.UpdateMission(card, isVictory);

        public void UpdateCurrentMission(StoryCardInfo card) =>
            Cards.UpdateCurrentMission(card, ResourceManager.PlayerData.LastBattleResult);

        public void UpdateMissionWithResult(MissionInfo mission, BattleResultData? battleResult, bool ingame) =>
            Cards.UpdateMissionWithResult(mission, battleResult, ingame);
    }

    /// <summary>Loads the first of these pictures that exists, and passes it to a callback. Passes null if there is none.</summary>
    private static IEnumerator<Wait?> CoLoadFirst(Action<Sprite?> cb, params string[] names)
    {
        Sprite? picture = null;
        for (var i = 0; i < names.Length && picture is null; i++)
        {
            var load = ResourceManager.LoadAssetAsync<Sprite>(names[i])!;
            yield return Wait.Until(() => load.IsDone);
            picture = load.GetAsset<Sprite>();
        }

        cb(picture);
    }
}
