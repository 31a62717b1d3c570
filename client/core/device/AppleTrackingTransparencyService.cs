/// <summary>The player's consent to tracking. Without a prompt of the system there is nothing to ask, and no consent.</summary>
public sealed class AppleTrackingTransparencyService
{
    public bool IsTrackingAuthorized => false;
    public bool NeedToRequestAuthorization => false;

    public Task RequestAuthorization() => Loop.NextFrame();
}
