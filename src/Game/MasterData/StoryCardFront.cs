/*
 * Lets story cards and their database be asked about the player's progress as if they held it
 * themselves. The extension members keep no state: they forward to the Cards and Records of
 * ResourceManager.Progress, adding the current time or the last battle's result where the call
 * needs it. The picture loaders are coroutines that share CoLoad, which tries asset names in order
 * of preference and reports through a callback.
 */
using Rokkaku.Platform.Drawing;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.MasterData;

/// <summary>Story cards as far as the player of this run has come with them.</summary>
public static class StoryCardFront
{
    /// <summary>
    /// Looked up anew at each access, so the members follow ResourceManager.Progress if it is
    /// replaced; a cached copy could go on showing old progress.
    /// </summary>
    private static PlayerCards Cards => ResourceManager.Progress.Cards;

    private static IPlayerRecords Records => ResourceManager.Progress.Records;

    extension(StoryCardInfo card)
    {
        public StoryCardInfo.Progress progress => Cards.Of(card);

        // Asks with the clock's time at each read, so the answer can change while the card stays
        // the same.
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

        /// <summary>How many battles of a chain are won.</summary>
        public string ChainText =>
            AppText.Common("ChainBattleNow", card.ChainBattleClearCount) + " " + AppText.Common("ChainBattleMax", card.BattleCount);

        public void UpdateBingoProgress() => Cards.UpdateBingoProgress(card);

        /// <summary>Hands over the banner; events without one of their own have the plain one.</summary>
        public IEnumerator<Wait?> LoadBannerSprite(Action<Sprite?> cb) => CoLoad(cb, card.BannerName, card.PlainBannerName);

        /// <summary>The same for the small sign over the house.</summary>
        public IEnumerator<Wait?> LoadSignSprite(Action<Sprite?> cb) => CoLoad(cb, card.BannerName + "_sign", card.BannerName, card.PlainBannerName);

        // Has no fallback name, so the callback gets null if the background can't be loaded.
        public IEnumerator<Wait?> LoadBackgroundSprite(Action<Sprite?> cb) => CoLoad(cb, card.BackgroundName);
    }

    extension(StoryCardDatabase database)
    {
        public StoryCardInfo? GetCurrentCard() => Cards.GetCurrentCard();

        public MissionInfo? GetCurrentMission() => Cards.GetCurrentMission();

        public MissionInfo? GetCurrentMission(StoryCardInfo card) => Cards.GetCurrentMission(card);

        public bool IsCurrentEnemyBoss() => Cards.IsCurrentEnemyBoss();

        /// <param name="forGroupSelect">One card of each group, with recommendations.</param>
        public List<StoryCardInfo> GetCardForSelect(bool forGroupSelect) =>
            Cards.GetCardForSelect(
                forGroupSelect, AppClient.Now,
                isLose: ResourceManager.PlayerData.LastBattleResult is { IsVictory: false, IsRetire: false });

        public int CheckMission(MissionInfo mission, bool set) => Cards.CheckMission(mission, set);

        public int CheckCurrentMission(StoryCardInfo card, bool set) => Cards.CheckCurrentMission(card, set);

        public void UpdateMission(StoryCardInfo card, bool isVictory) => Cards.UpdateMission(card, isVictory);

        // Passes on the last battle's result from PlayerData, so that must be up to date before
        // the call; UpdateMissionWithResult takes the result from its caller instead.
        public void UpdateCurrentMission(StoryCardInfo card) =>
            Cards.UpdateCurrentMission(card, ResourceManager.PlayerData.LastBattleResult);

        public void UpdateMissionWithResult(MissionInfo mission, BattleResultData? battleResult, bool ingame) =>
            Cards.UpdateMissionWithResult(mission, battleResult, ingame);
    }

    /// <summary>Hands over the first of the pictures that is there, or none.</summary>
    private static IEnumerator<Wait?> CoLoad(Action<Sprite?> cb, params string[] names)
    {
        Sprite? picture = null;
        for (var i = 0; i < names.Length && picture is null; i++)
        {
            var load = ResourceManager.LoadAssetAsync<Sprite>(names[i])!;
            yield return Wait.Until(() => load.IsDone);
            // A null here sends the loop on to the next name: for a sign, first the name with
            // "_sign", then the banner, then the plain banner.
            picture = load.GetAsset<Sprite>();
        }

        // Reached once per completed run, after the last wait, and also when nothing was found, so
        // callbacks must accept null.
        cb(picture);
    }
}
