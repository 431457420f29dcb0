using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Cameras;
using Rokkaku.Platform.Storage;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Platform.Objects;

/// <summary>
/// One running game: its tree of nodes, its clock, its random numbers. Each thread has a current world, so tests can run in parallel.
/// </summary>
public sealed partial class World
{
    /// <summary>The number of failed frames in a row that ends the game.</summary>
    private const int MaxConsecutiveFailedFrames = 60;

    private static readonly Lazy<string> tempDataFolder = new(CreateTempDataFolder);

    [ThreadStatic]
    private static World? current;

    private readonly HashSet<(string Template, string Node, string Part)> loggedMissingParts = [];
    private readonly List<Node> roots = [];
    private readonly List<Component> startingComponents = [];
    private readonly FrameStepComponents updatingComponents = new(static c => c.CallUpdate());
    private readonly FrameStepComponents animatingComponents = new(static c => c.CallUpdateAnimation());
    private readonly FrameStepComponents lateUpdatingComponents = new(static c => c.CallLateUpdate());
    private readonly List<IDestroyable> doomed = [];
    private readonly Action[] frameSteps;
    private bool hasGoneComponents;
    private long failedFrame;
    private int consecutiveFailedFrames;
    private Exception? exceptionToThrow;

    private Preferences? preferences;
    private readonly System.Diagnostics.Stopwatch stopwatch = System.Diagnostics.Stopwatch.StartNew();

    public World(int? seed = null)
    {
        Random = seed is { } s ? new Random(s) : new Random();
        IsSeeded = seed is not null;
        frameSteps =
        [
            ReadInput, SendPointers, RunStarts, updatingComponents.Run, Routines.Step, RunStarts, animatingComponents.Run, lateUpdatingComponents.Run,
            Draw, Routines.StepEndOfFrame, EndDoomed, EnterNextScene,
        ];
    }

    public static World Current
    {
        get => current ??= new World();
        set => current = value;
    }

    public RoutineList Routines { get; } = new();

    public IReadOnlyList<Node> Roots => roots;

    /// <summary>The services of this world, one of each type.</summary>
    public Dictionary<Type, object> Services { get; } = [];

    public T? FindService<T>() where T : class => Services.GetValueOrDefault(typeof(T)) as T;

    /// <summary>Returns the service of a type. If there is none yet, creates it first.</summary>
    public T GetOrCreateService<T>(Func<World, T> make) where T : class
    {
        if (FindService<T>() is { } known) return known;
        var made = make(this);
        Services[typeof(T)] = made;
        return made;
    }

    public AssetStore Assets { get; set; } = new();

    public Screen Screen { get; } = new();

    /// <summary>The input of the window. Without a window, the caller of Step can fill it.</summary>
    public Input Input { get; set; } = new();

    public Random Random { get; set; }

    /// <summary>Whether the constructor was given a seed for the random numbers, so that a run can be repeated.</summary>
    public bool IsSeeded { get; }

    /// <summary>The folder in which the game stores its files. By default it is a temporary one, deleted when the process ends normally.</summary>
    public string DataFolder { get => field ??= Path.Combine(tempDataFolder.Value, Guid.NewGuid().ToString("N")); set; }

    public Preferences Preferences => preferences ??= new Preferences(Path.Combine(DataFolder, "preferences.json"), text => Log(text));

    /// <summary>The light that falls on meshes from all sides.</summary>
    public Colour AmbientLight { get; set; } = Colour.White;

    /// <summary>Real seconds since the start, read from the stopwatch now: they also advance within a frame.</summary>
    public float StopwatchSeconds => (float)stopwatch.Elapsed.TotalSeconds;

    public long Frame { get; private set; }

    public float TimeScale { get; set; } = 1;

    /// <summary>Seconds that this frame takes, scaled by <see cref="TimeScale"/>.</summary>
    public float DeltaTime { get; private set; }

    /// <summary>Seconds that this frame takes, unscaled.</summary>
    public float RawDeltaTime { get; private set; }

    /// <summary>Seconds since the start, scaled by <see cref="TimeScale"/>.</summary>
    public double Time { get; private set; }

    public double RealTime { get; private set; }

    /// <summary>
    /// Seconds since the start by the wall clock. Unlike <see cref="RealTime"/> they include time that no frame plays: a part of a very
    /// long frame, or the sleep of the computer.
    /// </summary>
    public double ElapsedWallTime { get; private set; }

    /// <summary>Whether to help developers: mark missing pictures, log more mistakes, and allow the developer tools.</summary>
    public bool IsDeveloperBuild { get; set; }

    public Action<string> Log { get; set; } = Console.Error.WriteLine;

    /// <summary>
    /// Handles exceptions from routines, drawing and components' methods such as Update; the text says where they were thrown. If null, they are
    /// rethrown.
    /// </summary>
    public Action<Exception, string>? FailureHandler { get; set; }

    /// <summary>The number of exceptions reported since the game began to build the current scene.</summary>
    public int SceneFailureCount { get; private set; }

    public event Action? InputReadRequested;

    public event Action? PointerDispatchRequested;

    public event Action? DrawRequested;

    /// <summary>A number that grows when the tree or what is active in it changes, so that lists of what is active can be cached.</summary>
    public int TreeVersion { get; internal set; }

    /// <summary>Runs one frame.</summary>
    public void Step(float seconds)
    {
        Current = this;
        AdvanceClocks(seconds);
        foreach (var part in frameSteps) RunSafely(part);
        if (exceptionToThrow is { } reason) System.Runtime.ExceptionServices.ExceptionDispatchInfo.Throw(reason);
    }

    /// <summary>Throws an exception at the end of this frame. In the program it ends the game with a message.</summary>
    public void ThrowAtFrameEnd(Exception reason) => exceptionToThrow = reason;

    /// <summary>Advances <see cref="ElapsedWallTime"/> by seconds that no frame plays, for example those in which the computer slept.</summary>
    public void AddElapsedWallTime(double seconds) => ElapsedWallTime += seconds;

    public void Step(int frames, float seconds)
    {
        for (var i = 0; i < frames; i++) Step(seconds);
    }

    /// <summary>Whether the game has asked to quit. The program then ends it after this frame.</summary>
    public bool IsQuitRequested { get; private set; }

    public void RequestQuit() => IsQuitRequested = true;

    /// <summary>Called when the player closes the window. Returns true to keep it open, for example to ask the player first.</summary>
    public Func<bool>? WindowCloseHandler { get; set; }

    public void RunQuittingHooks() => ForEachComponent(static component => component.OnQuitting());

    internal void RegisterComponent(Component component)
    {
        startingComponents.Add(component);
        var hooks = OverriddenHooks.Of(component.GetType());
        if (hooks.Updates) updatingComponents.Add(component);
        if (hooks.UpdatesAnimation) animatingComponents.Add(component);
        if (hooks.UpdatesLate) lateUpdatingComponents.Add(component);
    }

    internal void ReportFailure(Exception failure, string where)
    {
        SceneFailureCount++;
        if (FailureHandler is null) System.Runtime.ExceptionServices.ExceptionDispatchInfo.Throw(failure);
        FailureHandler(failure, where);
    }

    /// <summary>Runs a part of the frame, and reports an exception in it.</summary>
    internal void RunSafely(Action part)
    {
        try
        {
            part();
        }
        catch (Exception failure)
        {
            ReportFrameFailure(failure, part.Method.Name);
        }
    }

    /// <summary>
    /// Reports an exception from something that every frame does, such as drawing. If <see cref="MaxConsecutiveFailedFrames"/> frames in a
    /// row fail, rethrows the exception, which ends the game.
    /// </summary>
    internal void ReportFrameFailure(Exception failure, string where)
    {
        if (failedFrame != Frame) consecutiveFailedFrames = failedFrame == Frame - 1 ? consecutiveFailedFrames + 1 : 1;
        failedFrame = Frame;
        if (consecutiveFailedFrames >= MaxConsecutiveFailedFrames) System.Runtime.ExceptionServices.ExceptionDispatchInfo.Throw(failure);
        ReportFailure(failure, where);
    }

    /// <summary>Logs a part that the code looks for but the template lacks. Each one is logged once.</summary>
    internal void ReportMissingPart(Node below, string part)
    {
        var made = below;
        while (made is { TemplateName: "", Parent: { } parent }) made = parent;
        if (loggedMissingParts.Add((made.TemplateName, below.Name, part))) Log($"{made.TemplateName}: no part \"{part}\" below {below}");
    }

    internal void Destroy(Node node)
    {
        if (node.IsDoomed) return;
        node.Doom();
        doomed.Add(node);
    }

    internal void Destroy(Component component)
    {
        if (component.IsDoomed) return;
        component.IsDoomed = true;
        doomed.Add(component);
    }

    // The lists of components to update may be in use right now, so gone components are removed from them at the end of the frame.
    internal void DestroyNow(Node node)
    {
        node.End();
        hasGoneComponents = true;
    }

    private void AdvanceClocks(float seconds)
    {
        Frame++;
        RawDeltaTime = seconds;
        DeltaTime = seconds * TimeScale;
        Time += DeltaTime;
        RealTime += seconds;
        ElapsedWallTime += seconds;
    }

    private void ForEachComponent(Action<Component> tell)
    {
        foreach (var component in FindAll<Component>()) component.RunSafely(() => tell(component));
    }

    private void ReadInput() => InputReadRequested?.Invoke();

    private void Draw() => DrawRequested?.Invoke();

    private void SendPointers()
    {
        try
        {
            PointerDispatchRequested?.Invoke();
        }
        catch (Exception failure)
        {
            ReportFailure(failure, "Pointer events");
        }
    }

    // An OnStarted hook may create further components: the loop starts those, too.
    private void RunStarts()
    {
        for (var i = 0; i < startingComponents.Count; i++)
        {
            var component = startingComponents[i];
            if (component.IsActive && !component.WasStarted) component.RunSafely(component.CallOnStarted);
        }
        startingComponents.RemoveAll(static c => c.WasStarted || c.IsGone);
    }

    private void EndDoomed()
    {
        if (doomed.Count == 0 && !hasGoneComponents) return;
        for (var i = 0; i < doomed.Count; i++)
        {
            if (doomed[i] is Node node) node.End();
            else if (doomed[i] is Component { IsGone: false } component) component.Node.RemoveComponent(component);
        }
        doomed.Clear();
        RemoveGoneComponents();
    }

    private void RemoveGoneComponents()
    {
        hasGoneComponents = false;
        updatingComponents.RemoveGone();
        animatingComponents.RemoveGone();
        lateUpdatingComponents.RemoveGone();
    }

    private static string CreateTempDataFolder()
    {
        var folder = Directory.CreateTempSubdirectory("rokkaku-").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, recursive: true);
        return folder;
    }
}
