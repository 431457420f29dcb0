namespace Rokkaku.Platform.Objects;

/// <summary>The components that take part in one step of the frame, in the order in which their OnCreated hooks were called.</summary>
internal sealed class FrameStepComponents(Action<Component> run)
{
    private readonly List<Component> components = [];

    public void Add(Component component) => components.Add(component);

    public void RemoveGone() => components.RemoveAll(static c => c.IsGone);

    public void Run()
    {
        for (int i = 0, count = components.Count; i < count; i++)
        {
            var component = components[i];
            if (!component.IsActive || !component.WasStarted) continue;
            try
            {
                run(component);
            }
            catch (Exception failure)
            {
                component.Fail(failure);
            }
        }
    }
}
