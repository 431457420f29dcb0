namespace Rokkaku.Game.Framework;

/// <summary>A service that lives until the program ends. Each world has one instance.</summary>
public abstract class EngineSingleton<T> : EngineBehaviour where T : EngineSingleton<T>, new()
{
    private static T? Stored
    {
        get => World.Current.Service<T>();
        set => World.Current.Services[typeof(T)] = value!;
    }

    public static bool IsInstanced => Stored.Exists();

    /// <summary>The instance. If there is none, it is found in the scene, made from its template, or created on a new object.</summary>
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
