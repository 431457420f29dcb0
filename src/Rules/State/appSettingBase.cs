namespace Rokkaku.Rules.State;

/// <summary>A table that may also be kept in a file of its own.</summary>
public abstract class appSettingBase
{
    /// <summary>Gives the table its first content, where there is no file.</summary>
    public virtual void Setup()
    {
    }

    /// <summary>Repairs the table after it was read.</summary>
    public virtual void Fixup()
    {
    }

    /// <summary>Repairs the table given the text that it was read from.</summary>
    public virtual void Fixup(string json)
    {
    }
}
