namespace Rokkaku.Rules.State;

/// <summary>Data that can be stored in a file of its own.</summary>
public abstract class appSettingBase
{
    /// <summary>Fills in the default content. Called if there is no file, or if it can't be read.</summary>
    public virtual void Setup()
    {
    }

    /// <summary>Repairs the data after it was read from its file.</summary>
    public virtual void Fixup()
    {
    }

    /// <summary>Repairs the data with the help of the JSON text from which it was read.</summary>
    public virtual void Fixup(string json)
    {
    }
}
