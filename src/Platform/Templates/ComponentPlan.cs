/*
 * Collects what a template sets on one component, until SetValues writes it to the built one.
 */
namespace Rokkaku.Platform.Templates;

internal sealed class ComponentPlan(Type type)
{
    public Type Type { get; } = type;

    public Dictionary<SettableMember, ValuePlan> Values { get; private init; } = [];

    /// <summary>
    /// The dictionary is new, but the value plans are shared.
    /// </summary>
    public ComponentPlan Clone() => new(Type) { Values = new(Values) };

    public void SetValues(Component component, BuildContext place)
    {
        foreach (var (member, plan) in Values) member.SetValue(component, plan.MakeValue(place));
    }
}
