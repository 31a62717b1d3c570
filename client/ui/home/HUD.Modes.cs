/// <remarks>The view into space, or the star map over it.</remarks>
public sealed partial class HUD
{
    /// <summary>Whether the star map is open.</summary>
    public static bool IsMapMode { get; private set; }

    public static Signal ModeChanged { get; } = new();

    /// <summary>The star map has been closed.</summary>
    public void ShowSystemMode()
    {
        SetMode(false);
        UIMgr.Instance.GotoPanel<HUD>();
    }

    /// <summary>The star map has been opened. The name of the place stays, and the way to the star map becomes the way back.</summary>
    public void ShowMapMode()
    {
        SetMode(true);
        Close();
        // It may have gone because a dialog hid the home screen.
        HUDHideable.Appear(true);
    }

    [ForgetsPlayer]
    internal static void ForgetMode() => IsMapMode = false;

    /// <summary>On a journey nobody calls.</summary>
    private void ShowCalls() => notifier.SetVisible(!IsMapMode && !inTransit);

    private void SetMode(bool isMap)
    {
        IsMapMode = isMap;
        ShowCalls();
        ModeChanged.Raise();
    }
}
