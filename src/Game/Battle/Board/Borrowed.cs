namespace Rokkaku.Game.Battle.Board;

/// <summary>A value of the battle that several may change at once. Each keeps its change until it disposes what it was given.</summary>
public sealed class Borrowed<T>
{
    private readonly List<Loan> loans = [];
    private readonly Func<T, T, T> combine;
    private readonly Action<T>? changed;

    /// <param name="changed">Told whenever the value is another one.</param>
    public Borrowed(T own, Func<T, T, T> combine, Action<T>? changed = null)
    {
        (this.combine, this.changed) = (combine, changed);
        Own = Value = own;
    }

    /// <summary>What it is when nobody has borrowed it.</summary>
    public T Own
    {
        get;
        set
        {
            field = value;
            Combine();
        }
    }

    public T Value { get; private set; }

    public IDisposable Borrow(T value)
    {
        var loan = new Loan(this, value);
        loans.Add(loan);
        Combine();
        return loan;
    }

    private void Combine()
    {
        var before = Value;
        Value = Own;
        foreach (var loan in loans) Value = combine(Value, loan.Value);
        if (!EqualityComparer<T>.Default.Equals(before, Value)) changed?.Invoke(Value);
    }

    private sealed class Loan(Borrowed<T> lender, T value) : IDisposable
    {
        public T Value => value;

        public void Dispose()
        {
            if (lender.loans.Remove(this)) lender.Combine();
        }
    }
}
