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

    /// <summary>Whatever is changed on a screen that is just being saved would be seen and then lost.</summary>
    private bool IsScreenAtWork
    {
        get
        {
            for (var around = Node.Parent; around is not null; around = around.Parent)
                if (around.Components.Any(static part => part is EngineBehaviour { IsAtWork: true })) return true;
            return false;
        }
    }

    /// <summary>
    /// Does this and nothing else: until it is over neither its buttons nor those of its parts hear anything, and nothing further begins. For
    /// whatever asks the server or somebody before it goes on.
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
