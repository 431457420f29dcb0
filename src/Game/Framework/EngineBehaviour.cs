using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Figures;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Framework;

/// <summary>The base of nearly every component of the game: makes objects from templates, binds buttons, plays sounds.</summary>
public abstract partial class EngineBehaviour : Component
{
    /// <summary>Advances the component by a frame. Not called by the engine, but by the component that uses this one.</summary>
    public virtual void BatchUpdate() { }

    public void PlaySound(SoundId se) => AudioManager.Instance.PlaySound(se, false, 0, 0);

    /// <summary>Plays a sound in a loop. It stops when the returned object is disposed of, or this component is gone or switched off.</summary>
    protected IDisposable PlayLoopingSound(SoundId se) => AudioManager.Instance.PlayLoopingSound(this, se);

    /// <summary>Plays a piece of music, unless it is already playing.</summary>
    /// <param name="startTime">Where to start, in milliseconds.</param>
    public void PlayBgm(SoundId bgm, int startTime = 0)
    {
        var audio = AudioManager.Instance;
        if (audio.LastPlayedBGM == bgm && audio.IsPlayingBGM) return;
        audio.StopBGM();
        audio.PlayBGM(bgm, startTime);
    }

    public static Node? InstantiateTemplate(Template? template, Node? parent = null, bool keepWorldTransform = false) =>
        template?.Instantiate(parent, keepWorldTransform);

    /// <summary>Instantiates a template below the root of the scene.</summary>
    public static Node? InstantiateSceneTemplate(Template? template) => InstantiateTemplate(template, Engine.SceneRoot, true);

    /// <summary>Instantiates a template below the UI of the scene, or below the UI that stays when the scene changes.</summary>
    public static Node? InstantiateUiTemplate(Template? template, bool sceneUI)
    {
        var made = InstantiateTemplate(template, sceneUI ? UIManager.Instance.SceneUI : UIManager.Instance.PersistantUI, true);
        PreloadPictures(made);
        return made;
    }

    /// <summary>Starts to unpack the pictures of a tree in the background. The root itself may still be inactive.</summary>
    /// <param name="made">The root of the tree.</param>
    /// <param name="includeInactive">Whether to include the pictures of inactive objects below the root.</param>
    public static void PreloadPictures(Node? made, bool includeInactive = false)
    {
        foreach (var picture in FindSpritesInTree(made, includeInactive)) picture.Preload();
    }

    /// <summary>Whether the pictures of a preloaded tree are unpacked, so that drawing them doesn't have to wait.</summary>
    protected static bool ArePicturesPreloaded(Node made) => FindSpritesInTree(made, false).TrueForAll(static picture => !picture.IsLoading);

    protected static List<Sprite> FindSpritesInTree(Node? tree, bool includeInactive)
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

    /// <summary>Keeps an object and its descendants when the scene changes. It must be a root: others are ignored.</summary>
    public static void KeepAcrossScenes(Node? node)
    {
        if (node is { IsRoot: true }) node.World.KeepAcrossScenes(node);
    }

    /// <summary>Runs steps that the game can't do without. Whenever they throw, they start again a second later.</summary>
    protected IEnumerator<Wait?> CoRetryUntilSuccess(Func<IEnumerator<Wait?>> steps)
    {
        while (true)
        {
            var run = StartRoutine(CoTry());
            yield return run;
            if (!run.HasFailed) yield break;
            // Waits in real time, because game time stands still while a battle is paused.
            var pauseEnd = World.RealTime + 1;
            yield return Wait.Until(() => World.RealTime >= pauseEnd);
        }

        IEnumerator<Wait?> CoTry()
        {
            for (var all = steps(); all.MoveNext();) yield return all.Current;
        }
    }

    /// <summary>Brings an angle into the range from 0 to 360 degrees. The result is a multiple of a 65536th of a turn.</summary>
    public static float NormalizeUnsignedDegrees(float degrees) => ((int)(degrees / 360 * 65536) & 0xFFFF) / 65536f * 360;

    public static float NormalizeSignedDegrees(float degrees) => NormalizeUnsignedDegrees(degrees) - 180;

    protected bool IsEnableButton() => true;

    /// <summary>Plays a closing animation to its end. Hide the object only afterwards, as routines pause on inactive objects.</summary>
    protected static IEnumerator<Wait?> CoPlayClosing(Animator? way, string state = "OUT")
    {
        way?.Play(state);
        yield return null;
        yield return Wait.Until(() => way is null || way.GetNormalizedTime() >= 1);
    }
}
