using LocalServer;
using Tests.Server;

namespace Tests.UI;

/// <summary>A captain in the midst of everything, who wants to be home again.</summary>
public abstract class WayHomeTest : GameTest
{
    private const int LongestWay = 12;

    protected static List<UIPanel> Places => [.. UIMgr.Instance.AllPanels.Where(static panel => panel is { isEntered: true, IsPlace: true })];

    protected static bool IsHome => Places.Count == 0 && !HUD.IsMapMode;

    protected static string Where => string.Join("+", Places.Select(static panel => panel.GetType().Name).DefaultIfEmpty(HUD.IsMapMode ? "map" : "home"));

    protected void BeginAtHome(Action<PlayerState>? prepare = null)
    {
        LoadConfig();
        SignInAsRisen(RisenCaptains.InTheMidst, prepare);
        SignInToShops();
        Open<HUD>();
    }

    /// <summary>Goes back and back.</summary>
    /// <param name="way">How the player has come there.</param>
    protected static void GoHome(string way)
    {
        way += $" > {Where}";
        for (var steps = 0; !IsHome; steps++)
        {
            Assert.True(steps < LongestWay, $"Nothing leads home: {way}");
            Frames(30);
            UIMgr.Instance.OnEscapeKeyPressed();
            Rest();
            // Whoever leaves a battle gives it up.
            if (UIMgr.Instance.IsPanelOpen<ConfirmationPopupPanel>()) Answer("confirmBtn");
            way += $" < {Where}";
        }
    }
}
