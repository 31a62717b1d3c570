/// <summary>Something on the home screen that comes and goes by itself.</summary>
public interface IHomePart
{
    /// <summary>When to show it anew. The badges' own signals need not be named.</summary>
    ISignal?[] Changes { get; }

    /// <summary>Brings it up to date, and says whether there is anything to be seen.</summary>
    bool Show();
}
