using Rokkaku.Game.Battle.Board;
using Rokkaku.Platform;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>Lets a beaten villain, or both of a beaten pair, freeze for a moment, then stagger and lose a treasured thing.</summary>
public sealed class FinalBlowEffect : EngineBehaviour
{
    private const float FreezeTime = 0.1f, FlashTime = 0.3f;

    /// <summary>The things that villains lose. Each child node is named after its villain.</summary>
    public Node? LostThings;

    /// <summary>For a pair of villains: where and how large to show the things that they lose.</summary>
    public Node?[] PairPlaces = [];

    public void Play(PuzzleStage stage, ModelControl[] villains) => StartRoutine(CoPlay(stage, villains));

    private IEnumerator<Wait?> CoPlay(PuzzleStage stage, ModelControl[] villains)
    {
        // Waits a frame, because the hit's own flash starts in this frame and would replace the white flash below. Also waits until the cut-in and
        // the intro of a skill have ended, as these would hide the effect.
        do yield return null;
        while (stage.Skills.IsPlayingSkillIntro);
        foreach (var villain in villains)
        {
            villain.Body?.PlayColorFlash(FlashTime, Colour.White with { A = 0.9f });
            villain.SetCharaAnimSpeed(0);
        }
        yield return Wait.Seconds(FreezeTime);
        foreach (var villain in villains)
        {
            villain.SetCharaAnimSpeed(1);
            villain.Animator?.Play("Stagger");
        }
        stage.View.PlayShakeStrong();
        for (var i = 0; i < villains.Length; i++)
        {
            var thing = LostThings?.FindByPath(ResourceManager.CharacterDatabase.GetUnitName(villains[i].Body?.UnitId ?? 0) ?? "");
            if (villains.Length > 1 && PairPlaces.ElementAtOrDefault(i) is { } place) thing?.SetParent(place);
            thing?.SetActive(true);
        }
    }
}
