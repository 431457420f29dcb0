using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Emit;

namespace Rokkaku.Platform.Templates;

/// <summary>
/// A public field or property that templates and clips can set, and that clones copy. It can be read and written, and is no delegate or indexer.
/// </summary>
public sealed class SettableMember
{
    private static readonly ConcurrentDictionary<Type, Dictionary<string, SettableMember>> MemberCache = [];
    private readonly FieldInfo? field;
    private readonly PropertyInfo? property;

    private SettableMember(FieldInfo field)
    {
        this.field = field;
        Name = field.Name;
        Type = field.FieldType;
    }

    private SettableMember(PropertyInfo property)
    {
        this.property = property;
        Name = property.Name;
        Type = property.PropertyType;
    }

    public string Name { get; }

    public Type Type { get; }

    /// <summary>Returns all settable members of a type by name, those of its base classes first.</summary>
    public static IReadOnlyDictionary<string, SettableMember> GetAll(Type type) => MemberCache.GetOrAdd(type, static t => FindMembers(t));

    public object? GetValue(object owner) => field is not null ? field.GetValue(owner) : property!.GetValue(owner);

    public void SetValue(object owner, object? value)
    {
        if (field is not null) field.SetValue(owner, value);
        else property!.SetValue(owner, value);
    }

    /// <summary>Returns a setter that is bound to one object. It doesn't box the value, as clips set values often.</summary>
    public Action<T> CreateSetter<T>(object owner)
    {
        if (property is not null) return property.SetMethod!.CreateDelegate<Action<T>>(owner);
        return FieldSetter<T>().CreateDelegate<Action<T>>(owner);
    }

    private DynamicMethod FieldSetter<T>()
    {
        var method = new DynamicMethod("Set" + Name, null, [typeof(object), typeof(T)], field!.Module, true);
        var code = method.GetILGenerator();
        code.Emit(OpCodes.Ldarg_0);
        code.Emit(OpCodes.Castclass, field.DeclaringType!);
        code.Emit(OpCodes.Ldarg_1);
        code.Emit(OpCodes.Stfld, field);
        code.Emit(OpCodes.Ret);
        return method;
    }

    private static Dictionary<string, SettableMember> FindMembers(Type type)
    {
        var members = new Dictionary<string, SettableMember>();
        var line = new List<Type>();
        for (var t = type; t is not null && t != typeof(object); t = t.BaseType) line.Insert(0, t);
        const BindingFlags declaredMemberFlags = BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly;
        foreach (var t in line)
        {
            foreach (var f in t.GetFields(declaredMemberFlags)) if (!f.IsInitOnly && !typeof(Delegate).IsAssignableFrom(f.FieldType))
                members[f.Name] = new SettableMember(f);
            foreach (var p in t.GetProperties(declaredMemberFlags)) if (IsSettable(p)) members[p.Name] = new SettableMember(p);
        }
        return members;
    }

    private static bool IsSettable(PropertyInfo property) =>
        property.SetMethod is { IsPublic: true } && property.GetMethod is { IsPublic: true }
        && property.GetIndexParameters().Length == 0 && !typeof(Delegate).IsAssignableFrom(property.PropertyType);
}
