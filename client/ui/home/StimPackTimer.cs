/// <summary>While a stimulant works, how long it still does.</summary>
public sealed class StimPackTimer : Component
{
    private readonly SceneObject activeGroup = null!;
    private readonly Text activeTimerText = null!;

    protected override void OnCreated() => this.Follow(Show, Character.Get.StimPackChanged, Seconds.Passed);

    private void Show()
    {
        var pack = Character.Get.stimpack;
        activeGroup.SetActive(pack is { IsActive: true });
        if (pack is { IsActive: true }) activeTimerText.Value = pack.ends_at.FormatSecondsFromNow();
    }
}
