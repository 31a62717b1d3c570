/// <summary>Records the player's screen where the system can do that for a game. On a desktop it never can.</summary>
public static class ReplayKit
{
    public static bool IsReplayKitSupported => false;

    public static bool GetIsRecording() => false;

    public static bool GetIsPreviewAvailable() => false;

    public static void StartRecording(bool withMicrophoneEnabled) { }

    public static void StopRecording() { }

    public static void DisplayRecording() { }

    public static void DiscardRecording() { }
}
