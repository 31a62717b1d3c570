/*
 * Fills one entry in the list of further messages from the data given to SetMOTD, and keeps that
 * data so that a press can open its address.
 */
using CorvaneEngine;

/// <summary>One of several messages of the day.</summary>
public sealed class MOTDPrefabBase : Component
{
    private readonly Text subjectTxt = null!;
    private readonly Text? bodyTxt;
    private readonly WebSprite? motdImage;
    private readonly Button actionButton = null!;
    private AdditionalMOTD? _motd;

    public void SetMOTD(AdditionalMOTD motd)
    {
        _motd = motd;
        subjectTxt.SetPlain(motd.title);
        // Text and picture are optional in a template; where the field is null the assignment is
        // skipped.
        bodyTxt?.Value = motd.text ?? "";
        motdImage?.ImageRef = motd.image;
        actionButton.Text = motd.buttonText is { Length: > 0 } caption ? caption : LanguageManager.Get("LearnBtn");
        // A button that leads nowhere would only disappoint.
        actionButton.Object.SetActive(!string.IsNullOrEmpty(motd.url));
    }

    private void OpenLink() => Machine.OpenAddress(_motd?.url ?? "");
}
