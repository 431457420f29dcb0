using Rokkaku.Platform.Drawing;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.MasterData;

/// <summary>Extends story cards by the progress that the current player has made, and by methods that load their pictures.</summary>
public static class StoryCardInfoExtensions
{
    private static PlayerStoryProgress AllStoryProgress => ResourceManager.UnitAndStoryProgress.Cards;

    private static IPlayerStateAccess PlayerStateAccess => ResourceManager.UnitAndStoryProgress.StateAccess;

    extension(StoryCardInfo card)
    {
        public StoryCardInfo.Progress progress => AllStoryProgress.GetProgress(card);

        public bool IsActive => card.IsActiveAt(UnixTime.SecondsOf(AppClient.CurrentDateTime));

        public bool IsRecommend => AllStoryProgress.GetProgress(card).IsRecommend;

        public bool IsCleared => AllStoryProgress.IsCleared(card);

        public bool IsClearedAll => AllStoryProgress.IsClearedAll(card);

        public bool IsCompleted => AllStoryProgress.IsCompleted(card);

        /// <summary>The player's best score on the first mission of the card, in its present or last contest.</summary>
        public ulong HighestScore =>
            PlayerStateAccess.GetStoryCardScoreInfo(card.Id, card.MissionIds?.FirstOrDefault()?.MissionId ?? 0)?.highest_score ?? 0;

        public int CurrentMissionId => AllStoryProgress.GetCurrentMissionId(card);

        public bool[] BingoCleared => AllStoryProgress.GetProgress(card).BingoCleared;

        public int BingoProgress => AllStoryProgress.GetProgress(card).BingoProgress;

        public int ChainBattleMaxClearCount => PlayerStateAccess.GetPlayerChainCardMaxClearCount(card.Id);

        public int ChainBattleClearCount => AllStoryProgress.GetChainWinCount(card);

        /// <summary>A text with the player's victories in this chain of battles, and with the number of its battles.</summary>
        public string ChainProgressText =>
            AppText.Common("ChainBattleNow", card.ChainBattleClearCount) + " " + AppText.Common("ChainBattleMax", card.BattleCount);

        public void UpdateBingoProgress() => AllStoryProgress.UpdateBingoProgress(card);

        /// <summary>Loads the card's own banner, or else the default one, and passes it to a callback.</summary>
        public IEnumerator<Wait?> LoadBannerSprite(Action<Sprite?> cb) => CoLoadFirstExisting(cb, card.BannerName, card.DefaultBannerName);

        /// <summary>Loads the small sign for the home page, or else a banner, and passes it to a callback.</summary>
        public IEnumerator<Wait?> LoadSignSprite(Action<Sprite?> cb) =>
            CoLoadFirstExisting(cb, card.BannerName + "_sign", card.BannerName, card.DefaultBannerName);

        public IEnumerator<Wait?> LoadBackgroundSprite(Action<Sprite?> cb) => CoLoadFirstExisting(cb, card.BackgroundName);
    }

    extension(StoryCardDatabase database)
    {
        public StoryCardInfo? GetCurrentCard() => AllStoryProgress.GetCurrentCard();

        public MissionInfo? GetCurrentMission() => AllStoryProgress.GetCurrentMission();

        public MissionInfo? GetCurrentMission(StoryCardInfo card) => AllStoryProgress.GetCurrentMission(card);

        public bool IsCurrentEnemyBoss() => AllStoryProgress.IsCurrentEnemyBoss();

        /// <param name="forGroupSelect">Whether to return only one card of each group. The recommended ones are then marked, and come last.</param>
        public List<StoryCardInfo> GetCardForSelect(bool forGroupSelect) =>
            AllStoryProgress.GetCardForSelect(
                forGroupSelect, AppClient.CurrentDateTime,
                isLose: ResourceManager.PlayerData.LastBattleResult is { IsVictory: false, IsRetire: false });

        public int CheckMission(MissionInfo mission, bool set) => AllStoryProgress.CheckMission(mission, set);

        public int CheckCurrentMission(StoryCardInfo card, bool set) => AllStoryProgress.CheckCurrentMission(card, set);

        public void UpdateMission(StoryCardInfo card, bool isVictory) => AllStoryProgress.UpdateMission(card, isVictory);

        public void UpdateCurrentMission(StoryCardInfo card) =>
            AllStoryProgress.UpdateCurrentMission(card, ResourceManager.PlayerData.LastBattleResult);

        public void UpdateMissionWithResult(MissionInfo mission, BattleResultData? battleResult, bool ingame) =>
            AllStoryProgress.UpdateMissionWithResult(mission, battleResult, ingame);
    }

    /// <summary>Loads the first of these pictures that exists, and passes it to a callback. Passes null if there is none.</summary>
    private static IEnumerator<Wait?> CoLoadFirstExisting(Action<Sprite?> cb, params string[] names)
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
