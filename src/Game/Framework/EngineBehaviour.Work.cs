using Rokkaku.Platform.Objects;

namespace Rokkaku.Game.Framework;

public abstract partial class EngineBehaviour
{
    private Routine? work;
    private bool begins;

    /// <summary>
    /// It does something that the player must not cross. Over as soon as nobody goes on with that: it has ended or failed, or its object was
    /// switched off.
    /// </summary>
    public bool IsAtWork => begins || work is { IsUnderWay: true };

    /// <summary>
    /// Does this and nothing else: until it is over its buttons hear nothing, and nothing further begins. For whatever asks the server or
    /// somebody before it goes on.
    /// </summary>
    protected internal Routine? Work(IEnumerator<Wait?> steps)
    {
        if (IsAtWork) return null;
        begins = true;
        work = StartRoutine(steps);
        begins = false;
        return work;
    }
}
