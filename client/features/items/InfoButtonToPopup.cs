/// <summary>Has the button beside it explain something, with a picture.</summary>
[Attached]
public sealed class InfoButtonToPopup : Component
{
    public string? imagePath { get; set; }
    public string titleLocalizationKey { get; set; } = "";
    public string descLocalizationKey { get; set; } = "";

    protected override void OnCreated() => Get<Button>()?.OnClick.Add(() => ItemInfoPopup.ShowMessage(
        LanguageManager.Get(titleLocalizationKey), LanguageManager.Get(descLocalizationKey), imagePath is null ? null : new(imagePath)));
}
