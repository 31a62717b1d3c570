/*
 * Carries a short speech, with its speaker and portrait, from serialized data into a confirm
 * dialogue: Serialize moves the fields, and ToDialogue hands them to the panel.
 */
namespace Conflict;

/// <summary>What somebody says before a quest.</summary>
public sealed class Intro : ISerializable
{
    public string? text;
    public ImageRef? portrait;
    public string? speaker_name;
    /// <summary>The text of the button that goes on.</summary>
    public string? response;
    public string? voice_over_bundle;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("text", ref text);
        s.Serialize("portrait", ref portrait);
        s.Serialize("speaker_name", ref speaker_name);
        s.Serialize("response", ref response);
        s.Serialize("voice_over_bundle", ref voice_over_bundle);
    }

    /// <summary>
    /// A null or empty response falls back to the localized "Engage", so that the button isn't left
    /// blank; the other fields pass on as they are, null included.
    /// </summary>
    public MissionResponsePanel.ConfirmContext ToDialogue(Action onConfirm) => new()
    {
        speakerImage = portrait,
        speakerName = speaker_name,
        text = text,
        voiceOverBundle = voice_over_bundle,
        confirmText = string.IsNullOrEmpty(response) ? LanguageManager.Get("Engage") : response,
        onConfirm = onConfirm,
    };
}
