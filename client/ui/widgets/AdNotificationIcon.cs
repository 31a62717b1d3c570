using Corvane.Ads;

/// <summary>Marks a button behind which a film is offered for a reward.</summary>
public sealed class AdNotificationIcon : Component
{
    private VideoAds? _channel;

    private CanvasGroup Group => field ??= Object.GetOrAdd<CanvasGroup>();

    /// <param name="channel">The place that the button leads to; null for none.</param>
    public void Set(VideoAds? channel)
    {
        _channel = channel;
        UpdateVisibility();
    }

    public void Clear() => Set(null);

    protected override void OnCreated() => this.Follow(UpdateVisibility, AdContext.Default.ActiveChannelChanged);

    private void UpdateVisibility() => Group.SetVisible(_channel is not null && AdContext.Default.IsActive(_channel));
}
