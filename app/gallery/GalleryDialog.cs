using Engine;

namespace App;

/// <summary>Asks or tells the player something. Escape closes it too.</summary>
public sealed class GalleryDialog : Component
{
    private readonly CanvasGroup shade = null!;
    private readonly SceneObject dialog = null!;
    private readonly Text title = null!;
    private readonly Text message = null!;
    private readonly Text note = null!;
    private readonly Button accept = null!;

    private Action? _accepted;

    /// <summary>Opens with the texts whose keys begin with a name: Title, Text, Note and Accept.</summary>
    internal static GalleryDialog? Open(SceneObject over, string name, Action accepted, params object[] details)
    {
        if (Scenes.Add("GalleryDialog", over)?.Get<GalleryDialog>() is not { } opened) return null;
        opened.title.Value = LanguageManager.Get($"Gallery.{name}Title", details);
        (opened.message.Key, opened.note.Key, opened.accept.Key) = ($"Gallery.{name}Text", $"Gallery.{name}Note", $"Gallery.{name}Accept");
        opened._accepted = accepted;
        return opened;
    }

    /// <summary>Writes the message letter by letter.</summary>
    internal void Write()
    {
        message.VisibleLetters = 0;
        message.TweenVisibleLetters(message.LetterCount, 1.6).Ease(Ease.Linear);
    }

    protected override void OnCreated()
    {
        shade.Alpha = 0;
        shade.TweenAlpha(1, 0.2);
        Entrance.Play(dialog);
    }

    protected override void OnFrame()
    {
        if (Input.IsBackPressed) Close();
    }

    private void Accept()
    {
        Close();
        _accepted?.Invoke();
    }

    private void Close() => Object.Destroy();
}
