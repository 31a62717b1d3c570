/// <summary>What the game does to all of its sounds. Their groups and levels are the engine's.</summary>
public static class MasterMixer
{
    private const string VoiceOvers = "VoiceOverVol";
    private const string Cinema = "cinema";

    public static void muteVoiceOvers() => Mixer.Main.SetLevel(VoiceOvers, Mixer.Silence);

    /// <summary>Goes over to one of the game's settings of all levels; false when there is none of that name.</summary>
    public static bool BlendTo(string snapshot, double seconds)
    {
        // While a scene is watched, what is said in it counts.
        if (!Mixer.Main.HasSnapshot(Cinema)) Mixer.Main.AddSnapshot(Cinema, ("ship", -14), ("ui", -10), ("music", -10));
        return Mixer.Main.BlendTo(snapshot, seconds);
    }

    public static void unmuteVoiceOvers() => Mixer.Main.ClearLevel(VoiceOvers);
}
