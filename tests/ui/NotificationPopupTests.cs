/*
 * Checks the queue of notices: one panel shows them in order, and a tap, the passing of time or a
 * new opening brings up the next.
 */
namespace Tests;

public sealed class NotificationPopupTests : GameTest
{
    public NotificationPopupTests() => AsyncPanelLoader.EnsureExists();

    private static NotificationPopupPanel Panel => UIMgr.Instance.FindPanel<NotificationPopupPanel>()!;

    /// <summary>
    /// Null while no notice is up, also before the panel exists.
    /// </summary>
    private static string? Shown => Panel is { isEntered: true } ? Panel.Object.GetInChildren<Text>()!.Value : null;

    [Fact]
    public void NoticesComeOneAfterTheOther()
    {
        var taps = 0;
        NotificationPopupPanel.Build().Title("a").OnClick(() => taps++).Show();
        NotificationPopupPanel.ShowToast("b");
        NotificationPopupPanel.ShowToast("c");
        RunUntil(() => Shown == "a");
        Frames(240);
        Assert.Equal("a", Shown);
        Tap();
        Assert.Equal(("b", 1), (Shown, taps));
        // A toast leaves by itself between 295 and 305 frames after it appeared.
        Frames(295);
        Assert.Equal("b", Shown);
        Frames(10);
        Assert.Equal("c", Shown);
        Tap();
        Assert.Null(Shown);
    }

    [Fact]
    public void WhatWaitsIsShownTheNextTime()
    {
        NotificationPopupPanel.ShowToast("a");
        NotificationPopupPanel.ShowToast("b");
        RunUntil(() => Shown == "a");
        Panel.Close();
        // Longer than a toast lasts, so a closed panel clearly doesn't move on by itself.
        Frames(400);
        Assert.Null(Shown);
        Panel.Open();
        Assert.Equal("b", Shown);
    }

    private static void Tap() => Press(Panel.Object.GetInChildren<Button>()!);
}
