namespace Rokkaku.Game.Battle.Board;

/// <summary>A value that can have several temporary changes at once. Each lasts until the object that <c>Modify</c> returned is disposed.</summary>
public sealed class ModifiableValue<T>
{
    private readonly List<Modification> modifications = [];
    private readonly Func<T, T, T> combine;
    private readonly Action<T>? onChanged;

    /// <param name="onChanged">Called whenever the value has changed.</param>
    public ModifiableValue(T own, Func<T, T, T> combine, Action<T>? onChanged = null)
    {
        (this.combine, this.onChanged) = (combine, onChanged);
        BaseValue = Value = own;
    }

    /// <summary>The value without any temporary changes.</summary>
    public T BaseValue
    {
        get;
        set
        {
            field = value;
            Combine();
        }
    }

    public T Value { get; private set; }

    public IDisposable Modify(T value)
    {
        var loan = new Modification(this, value);
        modifications.Add(loan);
        Combine();
        return loan;
    }

    private void Combine()
    {
        var before = Value;
        Value = BaseValue;
        foreach (var loan in modifications) Value = combine(Value, loan.Value);
        if (!EqualityComparer<T>.Default.Equals(before, Value)) onChanged?.Invoke(Value);
    }

    private sealed class Modification(ModifiableValue<T> lender, T value) : IDisposable
    {
        public T Value => value;

        public void Dispose()
        {
            if (lender.modifications.Remove(this)) lender.Combine();
        }
    }
}
