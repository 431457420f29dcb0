using System.Reflection;

namespace Rokkaku.Platform.Templates;

/// <summary>The components that templates can name by their class names: those of the engine layer and of the given assemblies.</summary>
public sealed class ComponentTypes
{
    private readonly Dictionary<string, Type> types = [];

    public ComponentTypes(params Assembly[] assemblies)
    {
        foreach (var assembly in assemblies.Prepend(typeof(Component).Assembly).Distinct())
            foreach (var type in assembly.GetTypes())
                if (type is { IsAbstract: false, IsGenericTypeDefinition: false } && type.IsSubclassOf(typeof(Component))) types[type.Name] = type;
    }

    public IEnumerable<string> Names => types.Keys;

    public Type? Find(string name) => types.GetValueOrDefault(name);
}
