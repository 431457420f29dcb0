/*
 * Starts routines and steps them in starting order; StepEndOfFrame also drops those that are over.
 */
namespace Rokkaku.Platform.Objects;

/// <summary>The routines of a world, in the order in which they were started.</summary>
public sealed class RoutineList
{
    private readonly List<Routine> routines = [];

    internal Routine Start(Component owner, IEnumerator<Wait?> steps)
    {
        var routine = new Routine(owner, steps);
        if (!owner.Node.IsActive || owner.IsGone)
        {
            routine.Stop();
            owner.World.Log($"{owner.Node}: no routine starts on an object that is off");
            return routine;
        }
        (owner.Routines ??= []).Add(routine);
        routines.Add(routine);
        // The first steps run within this call. The owner's list must hold the routine before
        // that, as one that ends at once removes itself there.
        routine.Advance();
        return routine;
    }

    internal void Unpause(Routine routine) => routine.Unpause();

    internal void Step()
    {
        // With the count fixed beforehand, routines started during this pass are appended but not
        // stepped in it.
        for (int i = 0, count = routines.Count; i < count; i++) routines[i].Step();
    }

    internal void StepEndOfFrame()
    {
        for (int i = 0, count = routines.Count; i < count; i++) routines[i].StepEndOfFrame();
        routines.RemoveAll(static r => r.IsGone || r.HasFinished);
    }
}
