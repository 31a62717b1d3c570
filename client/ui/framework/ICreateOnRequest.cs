/// <summary>Whether asking for a <see cref="SceneSingleton{T, K}"/> may make it.</summary>
public interface ICreateOnRequest
{
    static abstract bool ShouldCreate { get; }
}

public sealed class CreateOnRequest : ICreateOnRequest
{
    public static bool ShouldCreate => true;
}

/// <summary>For singletons that come with a scene.</summary>
public sealed class DontCreateOnRequest : ICreateOnRequest
{
    public static bool ShouldCreate => false;
}
