namespace Rokkaku.Game.MasterData;

/// <summary>An asset that holds data of one type.</summary>
public abstract class SOBase
{
    public virtual object? BaseData => null;

    public T? GetData<T>()
        where T : class => BaseData as T;
}
