/// <summary>What all singletons know of the end of the program, so that none is made again on the way out.</summary>
public static class SingletonTeardown
{
    public static bool sIsApplicationQuitting { get; internal set; }
}
