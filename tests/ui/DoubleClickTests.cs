/*
 * Clicks through the controls of every panel and looks for those where a quick second click takes
 * back what the first one did. Each control is first clicked twice slowly; if that restores the
 * old look, it is one that can be undone, and the quick double click is tried on it. Look turns
 * the state of a panel into a string, so states are compared as text.
 */
using App;
using KelmSpace;

namespace Tests.UI;

/// <summary>Whoever clicks twice where once is enough gets what he wanted.</summary>
public sealed class DoubleClickTests : WayHomeTest
{
    private const int MostPresses = 24, BetweenClicks = 6;

    public static TheoryData<string> Panels => EveryPanelTests.Panels;

    [Theory]
    [MemberData(nameof(Panels))]
    public void TheSecondClickNeverUndoesTheFirst(string name)
    {
        var type = NavigationIndex.GetPanelTypeNamed(name)!;
        BeginAtHome();
        var panel = Open(type);
        if (panel.IsOnce) return;
        // Of rows and tiles that are alike one is enough.
        var controls = Pressable.All().Where(control => panel.Object.Holds(control) && !TurnsPages(control)).Select(static control => control.Path).DistinctBy(static path => string.Concat(path.Where(sign => !char.IsDigit(sign)))).Take(MostPresses).ToList();
        var faults = new List<string>();
        foreach (var path in controls)
        {
            // Searches by path each time, since the panel may have been opened anew since the list
            // was made.
            if (Find(path) is not { } control) continue;
            // Digits are left out of the texts, so a countdown from "10s" to "9s" doesn't pass for
            // a change.
            var before = Look(panel);
            Player.Click(control);
            Rest();
            var after = Look(panel);
            // Panel left or covered, nothing changed, or control gone: there is no second click to
            // judge, so the next control gets a fresh panel.
            if (!panel.isEntered || UIMgr.Instance.TopPanel != panel || after == before || Find(path) is not { } again)
            {
                UIMgr.Instance.ReturnToHUD();
                Rest();
                panel = Open(type);
                continue;
            }
            // One that only chooses isn't undone by another click either.
            Player.Click(again);
            Rest();
            if (Look(panel) != before || Find(path) is not { } third) continue;
            Frames(60);
            // The delay is on for the double click alone, as the slow clicks must all count.
            Novelty.Time = 0.3;
            Player.Click(third);
            Frames(BetweenClicks);
            // Aims at the place and not the control, because the first click may have put
            // something else there.
            Player.Click(third.Rect.WorldRect.Center);
            Novelty.Time = 0;
            Rest();
            // The old look after two quick clicks means that the second undid the first.
            if (Look(panel) == before) faults.Add(path);
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>Where there are two, each click leads to the other.</summary>
    private static bool TurnsPages(SceneObject control) => control.Get<Button>()?.Sprite?.Name is "chevron_left" or "chevron_right" or "arrow_left" or "arrow_right";

    private static SceneObject? Find(string path) => Pressable.All().FirstOrDefault(control => control.Path == path);

    /// <summary>What can be seen and pressed, and what is chosen.</summary>
    private static string Look(UIPanel panel) => string.Join('|',
    [
        .. Pressable.All().Select(static control => control.Path),
        .. panel.Object.GetAllInChildren<Toggle>().Where(static toggle => toggle.IsOn).Select(static toggle => toggle.Object.Path),
        .. panel.Object.GetAllInChildren<Text>().Where(static text => text.Object.IsVisibleInHierarchy()).Select(static text => string.Concat(text.Value.Where(static sign => !char.IsDigit(sign)))),
    ]);
}
