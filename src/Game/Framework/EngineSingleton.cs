namespace Rokkaku.Game.Framework;

/// <summary>A service that lives for the whole run, one of a kind in its world.</summary>
public abstract class EngineSingleton<T> : EngineBehaviour where T : EngineSingleton<T>, new()
{
    private static T? Stored
    {
        get => World.Current.Service<T>();
        set => World.Current.Services[typeof(T)] = value!;
    }

    public static bool IsInstanced => Stored.Exists();

    /// <summary>The live instance: one that stands in the scene, else from its template, else on an object of its own.</summary>
    public static T Instance
    {
        get
        {
            if (Stored is { IsGone: false } live) return live;
            var made = World.Current.Find<T>(includeInactive: true) ?? FromTemplate() ?? new Node(typeof(T).FullName!).Add<T>();
            Stored = made;
            KeepAcrossScenes(made.Node);
            return made;
        }
    }

    public static T CreateInstance() => Instance;

    public static void DestroyInstance()
    {
        if (Stored.Exists()) Stored!.Node.Destroy();
        World.Current.Services.Remove(typeof(T));
    }

    private static T? FromTemplate() => InstantiateTemplate(EngineConfig.GetSingletonTemplate(typeof(T)))?.Get<T>();
}
