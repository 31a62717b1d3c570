using Corvane.Ads;

/// <summary>A tab that grows while it is chosen, with a number at its corner for what waits behind it.</summary>
[Attached]
public sealed class ToggleImageTabDisplay : Component
{
    private Tween? _growth;

    public float BaseHeight { get; set; } = 125;
    public float IconHeight { get; set; } = 190;

    /// <summary>The seconds in which the tab grows.</summary>
    public double ToggleTime { get; set; } = 0.2;

    public bool UseAlert { get; set; } = true;

    /// <summary>The badge that shows the tab's number.</summary>
    public Badge? NotificationBadge { get; set; }

    /// <summary>The film at the tab's corner.</summary>
    public AdNotificationIcon? AdNotificationBadge { get; set; }

    // No field, which would count as a part that the scene brings.
    private LayoutElement Size => field ??= Object.GetOrAdd<LayoutElement>();

    public void UpdateNotification(int count)
    {
        if (UseAlert) NotificationBadge?.Count = count;
    }

    /// <summary>Marks the tab while a film is offered behind it; null for none.</summary>
    public void SetAdChannel(VideoAds? channel) => AdNotificationBadge?.Set(channel);

    protected override void OnStarted()
    {
        if (Get<Toggle>() is not { } toggle) return;
        toggle.OnChanged.Add(ToggleUpdate);
        Size.MinHeight = HeightWhen(toggle.IsOn);
    }

    private float HeightWhen(bool isOn) => isOn ? IconHeight : BaseHeight;

    private void ToggleUpdate(bool isOn)
    {
        _growth?.Kill();
        _growth = Tween.To(Size, s => s.MinHeight, (s, height) => s.MinHeight = height, HeightWhen(isOn), ToggleTime).Ease(Ease.OutCubic);
    }
}
