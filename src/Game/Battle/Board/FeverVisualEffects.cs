using Rokkaku.Game.Battle.Scene;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Battle.Board;

/// <summary>Shows the announcement and the last blow of a fever. Hides the usual scenery until the fever has ended.</summary>
public sealed class FeverVisualEffects : StageComponent
{
    private const float BlowDamagePopupScale = 1.7f, BlowMusicVolume = 0.33f;

    public Template? FeverStartTemplate, FollowUpFinishTemplate;
    public Node? BGFeverTime;

    /// <summary>Where the damage of the blow that ends a fever is shown.</summary>
    public Node? BlowDamagePlace;

    private OneShotEffect? startEffect;
    private Node? finalBlow;
    private IDisposable? blowMusicVolumeModification;

    /// <summary>Whether the announcement is still showing. The fever's time begins after it.</summary>
    public bool IsFeverStartShowing => startEffect is { IsComplete: false };

    /// <summary>Whether the last blow has landed. Always true in the game: the leader's card has no animated figure to wait for.</summary>
    public bool HasBlowLanded => Leader is not { TotemPrioActionDone: false };

    private ModelControl? Leader => stage.View.Models.ElementAtOrDefault(0);

    public void CreateEffects()
    {
        BGFeverTime?.SetActive(false);
        finalBlow = InstantiateTemplate(FollowUpFinishTemplate, stage.Board.SpawnArea ?? Node);
        finalBlow?.SetActive(false);
        startEffect = InstantiateTemplate(FeverStartTemplate, stage.View.BottomAreaRoot ?? Node, true)?.GetInChildren<OneShotEffect>(true);
        startEffect?.SetLockPos(true, new Vector3(0, 0, startEffect.Node.WorldPosition.Z));
        startEffect?.Node.SetActive(false);
        PreloadPictures(startEffect?.Node, true);
    }

    public void Start()
    {
        PlaySound(SoundId.SE_0940_FeverTimeStart);
        PlaySound(SoundId.SE_0990_TotemAppear);
        if (stage.MainCharaInfo.Chara is { HasVoice: true } unit)
            AudioManager.Instance.PlayVoice("Chara" + unit.UnitId, SoundId.V_Fever, false, false);
        startEffect?.PlayEffect();
        ShowFeverScenery(true);
        if (Leader is not { } leader) return;
        leader.SetCurrentAction(ModelControl.EMotion.Charge, ModelControl.EMotion.None, true);
        leader.SetAuraSize(leader.BaseAuraSize);
        leader.SetTotemScale(1);
    }

    /// <summary>
    /// Starts the effect of the last blow, and turns the music down. The damage is dealt later, because the effect needs some time to reach the
    /// villain.
    /// </summary>
    public void StartBlowEffect()
    {
        PlaySound(SoundId.SE_1015_FeverFinishMotion);
        blowMusicVolumeModification ??= stage.Modifiers.MusicVolume.Modify(BlowMusicVolume);
        if (finalBlow is not { } effect || Leader is not { } leader) return;
        effect.SetActive(false);
        effect.WorldPosition = leader.FeverBlowOrigin;
        effect.LocalScale = new Vector3(0.9f * Math.Max(leader.AuraSize - leader.BaseAuraSize, 1));
        effect.SetActive(true);
    }

    public void StartBlowMotion()
    {
        if (Leader is not { } leader) return;
        leader.SetCurrentAction(ModelControl.EMotion.Action, ModelControl.EMotion.None, true);
        leader.MoveTotemUp();
        leader.HideAura(false);
    }

    /// <summary>Turns the music up again, if the last blow has turned it down.</summary>
    public void RestoreMusicVolume()
    {
        blowMusicVolumeModification?.Dispose();
        blowMusicVolumeModification = null;
    }

    public void ShowBlowDamage(ulong damage) =>
        stage.View.ScoreAndLifeDisplay.ShowScorePopup(damage, (BlowDamagePlace ?? stage.BossPortrait.Node).WorldPosition, BlowDamagePopupScale);

    public void End()
    {
        Leader?.SetNextAction(ModelControl.EMotion.Base);
        // A totem that has grown during the fever would hide a part of the gauge that now fills for the next one.
        Leader?.SetTotemScale(1);
        finalBlow?.SetActive(false);
        ShowFeverScenery(false);
    }

    private void ShowFeverScenery(bool isShown)
    {
        BGFeverTime?.SetActive(isShown);
        stage.View.ShowBackground(!isShown);
    }
}
