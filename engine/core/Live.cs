namespace Engine;

/// <summary>Something that can be destroyed while others still hold it.</summary>
public interface IMortal
{
    bool IsDestroyed { get; }
}

public static class LiveExtensions
{
    /// <summary>The object itself, or null once it has been destroyed.</summary>
    public static T? Live<T>(this T? item) where T : class => item is IMortal { IsDestroyed: true } ? null : item;
}
