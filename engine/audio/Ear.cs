namespace Engine;

/// <summary>Hears the game in place of a sound device: after each frame what has sounded in its time.</summary>
public static class Ear
{
    public const int Rate = 48000;

    private const float Inaudible = 0.001f;

    private static Action<ReadOnlySpan<float>>? _listener;
    private static float[] _samples = [];
    private static double _owed;

    /// <summary>What can be heard now, and the group that it goes through.</summary>
    public static IEnumerable<(Sound Sound, MixerGroup Group)> Heard => Voices.Louder(Inaudible);

    internal static bool IsOpen => _listener is not null;

    /// <param name="listener">Is given the samples, left and right in turn.</param>
    public static void Open(Action<ReadOnlySpan<float>> listener)
    {
        _listener = listener;
        Voices.AreHeard = true;
    }

    internal static void Step()
    {
        if (_listener is null) return;
        _owed += Clock.UnscaledDelta * Rate;
        var count = (int)_owed * 2;
        _owed -= count / 2;
        if (_samples.Length < count) _samples = new float[count];
        Voices.Mix(_samples.AsSpan(0, count), Rate);
        _listener(_samples.AsSpan(0, count));
    }

    internal static void Reset()
    {
        if (_listener is not null) Voices.AreHeard = false;
        (_listener, _owed) = (null, 0);
    }
}
