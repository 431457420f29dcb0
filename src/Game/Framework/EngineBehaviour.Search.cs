namespace Rokkaku.Game.Framework;

public abstract partial class EngineBehaviour
{
    /// <summary>Returns the first component of a type on an active object with this name: this component's own object or one below it.</summary>
    public T? FindComponentInChildren<T>(string targetName) where T : Component =>
        Node.GetAllInChildren<T>().Find(c => c.Node.Name == targetName);

    /// <summary>Collects components by the number at the end of their objects' names: if the base name is "Slot", index 2 is for "Slot2".</summary>
    public T?[] CollectComponentsInChildren<T>(string targetBaseName, int num) where T : Component
    {
        var places = new T?[num];
        foreach (var component in Node.GetAllInChildren<T>())
            for (var i = 0; i < num; i++)
                if (places[i] is null && component.Node.Name == targetBaseName + i)
                {
                    places[i] = component;
                    break;
                }
        return places;
    }

    /// <summary>Finds active objects by the names of an enumeration's values.</summary>
    public static Node?[] FindNodesInWorldByEnum<E>() where E : struct, Enum => [.. GetEnumNames<E>().Select(World.Current.Find)];

    public static T?[] FindComponentsByEnum<T, E>() where T : Component where E : struct, Enum =>
        [.. FindNodesInWorldByEnum<E>().Select(n => n?.Get<T>())];

    public Node?[] FindNodesInChildrenByEnum<E>() where E : struct, Enum => [.. GetEnumNames<E>().Select(Node.FindDeep)];

    public T?[] FindComponentsInChildrenByEnum<T, E>() where T : Component where E : struct, Enum =>
        [.. FindNodesInChildrenByEnum<E>().Select(n => n?.Get<T>())];

    // Returns the names of the values 0, 1, 2 …, as many as the enumeration has names. So a value beyond a gap in the numbers may be left out.
    private static IEnumerable<string> GetEnumNames<E>() where E : struct, Enum =>
        Enumerable.Range(0, Enum.GetNames<E>().Length).Select(i => ((E)Enum.ToObject(typeof(E), i)).ToString());
}
