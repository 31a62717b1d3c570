/// <summary>The levels of all of the game's sounds. Their groups are the engine's.</summary>
public static class MasterMixer
{
    private const string VoiceOvers = "VoiceOverVol";
    private const string Cinema = "cinema";

    public static void muteVoiceOvers() => Mixer.Main.SetLevel(VoiceOvers, Mixer.Silence);

    /// <summary>Fades to one of the game's sets of levels; false when there is none of that name.</summary>
    public static bool BlendTo(string snapshot, double seconds)
    {
        // While a scene is watched, its voices are louder than all else.
        if (!Mixer.Main.HasSnapshot(Cinema)) Mixer.Main.AddSnapshot(Cinema, ("ship", -14), ("ui", -10), ("music", -10));
        return Mixer.Main.BlendTo(snapshot, seconds);
    }

    public static void unmuteVoiceOvers() => Mixer.Main.ClearLevel(VoiceOvers);
}
