using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Figures;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Framework;

/// <summary>The base of nearly every component of the game: makes objects from templates, plays sounds.</summary>
public abstract partial class EngineBehaviour : Component
{
    /// <summary>Called by owners that drive their parts themselves.</summary>
    public virtual void BatchUpdate() { }

    public void PlaySound(SoundId se) => AudioManager.Instance.PlaySound(se, false, 0, 0);

    /// <summary>A sound that goes on until that is disposed of, and no longer than this is on the screen.</summary>
    protected IDisposable PlayLoop(SoundId se) => AudioManager.Instance.PlayLoop(this, se);

    /// <summary>Starts a piece of music, unless it is the one that was started last.</summary>
    /// <param name="startTime">In milliseconds.</param>
    public void PlayBgm(SoundId bgm, int startTime = 0)
    {
        var audio = AudioManager.Instance;
        if (audio.LastPlayedBGM == bgm && audio.IsPlayingBGM) return;
        audio.StopBGM();
        audio.PlayBGM(bgm, startTime);
    }

    public static Node? InstantiateTemplate(Template? template, Node? parent = null, bool keepWorldPlace = false) =>
        template?.Instantiate(parent, keepWorldPlace);

    /// <summary>Under the root of the scene.</summary>
    public static Node? InstantiateSceneTemplate(Template? template) => InstantiateTemplate(template, Engine.SceneRoot, true);

    /// <summary>Under the UI of the scene, or under the one that stays.</summary>
    public static Node? InstantiateUiTemplate(Template? template, bool sceneUI)
    {
        var made = InstantiateTemplate(template, sceneUI ? UIManager.Instance.SceneUI : UIManager.Instance.PersistantUI, true);
        PreparePictures(made);
        return made;
    }

    /// <summary>Lets all cores unpack what a tree is about to show. It may still be off itself.</summary>
    /// <param name="made">The tree.</param>
    /// <param name="includeInactive">Also what is off in it.</param>
    public static void PreparePictures(Node? made, bool includeInactive = false)
    {
        foreach (var picture in PicturesOf(made, includeInactive)) picture.Prepare();
    }

    /// <summary>Nobody would have to wait for its pictures.</summary>
    protected static bool IsPrepared(Node made) => PicturesOf(made, false).TrueForAll(static picture => !picture.IsAwaited);

    protected static List<Sprite> PicturesOf(Node? tree, bool includeInactive)
    {
        var found = new List<Sprite>();
        if (tree is not null) Collect(tree);
        return found;

        void Collect(Node node)
        {
            foreach (var picture in (ReadOnlySpan<Sprite?>)
            [
                node.Get<Image>()?.OverrideSprite, node.Get<SpriteView>()?.Sprite, node.Get<MeshView>()?.Sprite,
                node.Get<ParticleEmitter>()?.Sprite, node.Get<FigureView>()?.Figure?.Picture,
            ])
                if (picture is not null) found.Add(picture);
            foreach (var child in node.Children)
                if (includeInactive || child.IsActiveSelf) Collect(child);
        }
    }

    public static Node? InstantiateSystemUiTemplate(Template? template) => InstantiateTemplate(template, UIManager.Instance.SystemUIRoot, true);

    /// <summary>Only roots can stay; what lies below one stays with it.</summary>
    public static void KeepAcrossScenes(Node? node)
    {
        if (node is { IsRoot: true }) node.World.Keep(node);
    }

    /// <summary>The angle within one turn, in steps of a 65536th of it.</summary>
    public static float NormalizeUnsignedDegrees(float degrees) => ((int)(degrees / 360 * 65536) & 0xFFFF) / 65536f * 360;

    public static float NormalizeSignedDegrees(float degrees) => NormalizeUnsignedDegrees(degrees) - 180;

    protected bool IsEnableButton() => true;

    /// <summary>The way out, to its end. Whoever waited for it hides the object: nothing goes on on one that is off.</summary>
    protected static IEnumerator<Wait?> CoPlayOut(Animator? way, string state = "OUT")
    {
        way?.Play(state);
        yield return null;
        yield return Wait.Until(() => way is null || way.NormalizedTime() >= 1);
    }
}
