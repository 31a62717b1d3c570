using Engine;

namespace App;

/// <summary>The type scale and the colours. Changing the language renews every text on screen.</summary>
public sealed class GalleryType : GalleryPage
{
    private readonly ToggleGroup languages = null!;

    protected override void OnCreated()
    {
        foreach (var toggle in languages.Toggles) toggle.SetQuietly(toggle.Object.Tag == $"{LanguageManager.instance.CurrentLanguage}");
    }

    private void ChooseLanguage(bool isOn)
    {
        if (isOn && languages.Current is { } chosen) LanguageManager.SetLanguage(chosen.Object.Tag);
    }
}
