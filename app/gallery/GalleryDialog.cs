using Engine;

namespace App;

/// <summary>Asks whether to leave for another place. Escape closes it too.</summary>
public sealed class GalleryDialog : Component
{
    private readonly CanvasGroup shade = null!;
    private readonly SceneObject dialog = null!;
    private readonly Text title = null!;

    private Action? _depart;

    internal static void Open(SceneObject over, string place, Action depart)
    {
        if (Scenes.Add("GalleryDialog", over)?.Get<GalleryDialog>() is not { } opened) return;
        opened.title.Value = LanguageManager.Get("Gallery.CourseTitle", place);
        opened._depart = depart;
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

    private void Depart()
    {
        Close();
        _depart?.Invoke();
    }

    private void Close() => Object.Destroy();
}
