/// <summary>Tells all singletons that the program ends, so that none is made again on the way out.</summary>
public static class SingletonTeardown
{
    public static bool sIsApplicationQuitting { get; internal set; }
}
