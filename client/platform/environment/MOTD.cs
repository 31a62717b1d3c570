/*
 * Carries the message of the day and its additional messages between the server's data and the
 * screens. Loading or reading it raises OnMOTDUpdated, upon which listeners can ask IsNews again.
 */
using Game.Hud;

namespace CorvaneEngine;

/// <summary>The message of the day.</summary>
public sealed class MOTD : ISerializable
{
    public string? title;
    public string? text;
    public int priority;
    public ImageRef? image;
    public ImageRef? bg_image;
    public string? url;
    /// <summary>The name of a component that shows the message in place of the usual screen.</summary>
    public string? renderComponent;
    public string? buttonText;
    /// <summary>
    /// Starts empty and not null, so it can be walked through before anything is loaded.
    /// </summary>
    public AdditionalMOTD[] additionalMOTDs = [];

    private readonly SeenToday _read = new("news_read");

    public bool HasWords => !string.IsNullOrEmpty(title) || !string.IsNullOrEmpty(text);

    /// <summary>Whether the player hasn't read it yet.</summary>
    public bool IsNews => HasWords && !_read.Contains($"{title}");

    public Signal OnMOTDUpdated { get; } = new();

    /// <summary>
    /// Reading is remembered by title alone, so a new text under a title already noted does not
    /// count as news.
    /// </summary>
    public void NoteRead()
    {
        // Has to build the same key as IsNews; the interpolation turns a null title into an empty
        // string in both. Added before the signal, so that listeners already find the message
        // read.
        _read.Add($"{title}");
        OnMOTDUpdated.Raise();
    }

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("title", ref title);
        s.Serialize("text", ref text);
        s.Serialize("priority", ref priority);
        s.Serialize("image", ref image);
        s.Serialize("bg_image", ref bg_image);
        s.Serialize("url", ref url);
        s.Serialize("render_component", ref renderComponent);
        s.Serialize("button_text", ref buttonText);
        s.SerializeArray("additional_motds", ref additionalMOTDs);
        // Comes last, so that listeners see all fields filled, and only on loading, because
        // writing changes nothing.
        if (s.isLoading) OnMOTDUpdated.Raise();
    }
}

/// <summary>
/// Has no read mark or signal of its own; the MOTD that holds it announces the update.
/// </summary>
public sealed class AdditionalMOTD : ISerializable
{
    public string? title;
    public string? text;
    public ImageRef? image;
    public string? url;
    /// <inheritdoc cref="MOTD.renderComponent"/>
    public string? renderComponent;
    public string? buttonText;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("title", ref title);
        s.Serialize("text", ref text);
        s.Serialize("image", ref image);
        s.Serialize("url", ref url);
        s.Serialize("render_component", ref renderComponent);
        s.Serialize("button_text", ref buttonText);
    }
}
