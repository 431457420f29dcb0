using Rokkaku.Game.Battle.Skills;
using Rokkaku.Game.Framework;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>Lets an effect play beside its object, which may be gone before the effect is over.</summary>
public sealed class StartsEffect : EngineBehaviour
{
    public Template? Effect;

    private OneShotEffect? made;

    protected override void Created() => made = InstantiateTemplate(Effect, Node.Parent)?.GetOrAdd<OneShotEffect>();

    protected override void Enabled()
    {
        // A little game stands where it would be.
        if (GetInParents<PuzzleSkillBase>() is not { } skill || !GameKinds.Has(skill)) made?.PlayEffect();
    }
}
