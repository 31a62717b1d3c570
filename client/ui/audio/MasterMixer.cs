/// <summary>What the game does to all of its sounds. Their groups and levels are the engine's.</summary>
public static class MasterMixer
{
    private const string VoiceOvers = "VoiceOverVol";

    public static void muteVoiceOvers() => Mixer.Main.SetLevel(VoiceOvers, Mixer.Silence);

    public static void unmuteVoiceOvers() => Mixer.Main.ClearLevel(VoiceOvers);
}
