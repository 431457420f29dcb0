namespace Rokkaku.Game.Framework;

public abstract partial class EngineBehaviour
{
    /// <summary>The first component among the active descendants whose object has this name.</summary>
    public T? FindComponentInChildren<T>(string targetName) where T : Component =>
        Node.GetAllInChildren<T>().Find(c => c.Node.Name == targetName);

    /// <summary>Sorts components into numbered places: "Slot2" goes into place 2 of the base name "Slot".</summary>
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

    /// <summary>For each value of an enumeration the object of the loaded scenes that is named like it.</summary>
    public static Node?[] FindNodesByEnum<E>() where E : struct, Enum => [.. Named<E>().Select(World.Current.Find)];

    public static T?[] FindComponentsByEnum<T, E>() where T : Component where E : struct, Enum => [.. FindNodesByEnum<E>().Select(n => n?.Get<T>())];

    public Node?[] FindNodesInChildrenByEnum<E>() where E : struct, Enum => [.. Named<E>().Select(Node.FindDeep)];

    public T?[] FindComponentsInChildrenByEnum<T, E>() where T : Component where E : struct, Enum =>
        [.. FindNodesInChildrenByEnum<E>().Select(n => n?.Get<T>())];

    // By value, not by position: an enumeration may leave numbers out.
    private static IEnumerable<string> Named<E>() where E : struct, Enum =>
        Enumerable.Range(0, Enum.GetNames<E>().Length).Select(i => ((E)Enum.ToObject(typeof(E), i)).ToString());
}
