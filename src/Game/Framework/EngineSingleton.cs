namespace Rokkaku.Game.Framework;

/// <summary>A service of which each world has one instance. It stays when the scene changes.</summary>
public abstract class EngineSingleton<T> : EngineBehaviour where T : EngineSingleton<T>, new()
{
    private static T? StoredInstance
    {
        get => World.Current.FindService<T>();
        set => World.Current.Services[typeof(T)] = value!;
    }

    public static bool IsInstanced => StoredInstance.Exists();

    /// <summary>The instance. If none is known yet, it is found in the world, made from its template, or created on a new object.</summary>
    /// <exception cref="InvalidOperationException">The service has failed while it was created. The next access tries to create it again.</exception>
    public static T Instance
    {
        get
        {
            if (StoredInstance is { IsGone: false } live) return live;
            var made = World.Current.Find<T>(includeInactive: true) ?? MakeInstance();
            StoredInstance = made;
            KeepAcrossScenes(made.Node);
            return made;
        }
    }

    public static T CreateInstance() => Instance;

    public static void DestroyInstance()
    {
        if (StoredInstance.Exists()) StoredInstance!.Node.Destroy();
        World.Current.Services.Remove(typeof(T));
    }

    private static T MakeInstance()
    {
        var made = MakeFromTemplate() ?? new Node(typeof(T).FullName!).Add<T>();
        if (!made.HasThrown) return made;
        made.Node.Destroy();
        World.Current.Services.Remove(typeof(T));
        throw new InvalidOperationException($"{typeof(T).Name} can't be created.");
    }

    private static T? MakeFromTemplate() => InstantiateTemplate(EngineConfig.GetSingletonTemplate(typeof(T)))?.Get<T>();
}
