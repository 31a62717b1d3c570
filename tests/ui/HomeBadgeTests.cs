/*
 * Signs in at one of four captain levels and follows the red numbers on the home screen until none
 * is left. The test loads the game and then loops: Red lists the controls that call, Follow
 * presses onward from the first of them, and the screen is brought back home before the next
 * visit. Follow measures its progress by Waiting and asks Next where to press. WatchOn runs after
 * a press or a return, because badges are read from the scene as it stands at that moment.
 */
using App;
using Core.Service;
using Game.Continuum;

namespace Tests;

/// <summary>A red number calls. Whoever follows it finds at once what has been counted, and what only can be done is blue.</summary>
public sealed class HomeBadgeTests : GameTest
{
    private const int MostVisits = 40, MostPresses = 12;

    /// <summary>
    /// A panel lying over the home screen makes this false even while the HUD is entered. Next then
    /// searches that panel instead.
    /// </summary>
    private static bool IsHome => UIMgr.Instance.FindPanel<HUD>() is { isEntered: true } home && UIMgr.Instance.IsPanelHighestShown(home);

    /// <summary>How much waits at each place.</summary>
    private static List<int> Waiting => [.. GamePlaces.All.Select(static place => place is { Calls: true } and not HomeMenu ? place.Weight : 0)];

    [Theory]
    [InlineData(3)]
    [InlineData(12)]
    [InlineData(20)]
    [InlineData(30)]
    public void WhoFollowsTheRedNumbersHasNoneLeft(int level)
    {
        LoadConfig();
        LoadPlatform();
        SignInAsRisen(level);
        SignInToShops();
        ServiceManager.ProvideWithDefaultContainer(new ContinuumService());
        LoadPanels();
        Open<HUD>();
        RunUntil(static () => UIMgr.Instance.IsPanelOpen<HUDHideable>());
        WatchOn();

        Assert.NotEmpty(Red());
        var way = new List<string>();
        // The bound turns a number that won't go away into a failure that lists the path taken,
        // instead of an endless loop.
        for (var visits = 0; visits < MostVisits && Red().FirstOrDefault() is { } door; visits++)
        {
            way.Add($"\n{door.Name}");
            Follow(door, way);
            UIMgr.Instance.ReturnToHUD();
            foreach (var menu in SceneTree.FindAll<FoldoutMenu>()) menu.Hide();
            LocationInfoPanel.Shown?.ScanningDisplay.Hide();
            WatchOn();
        }
        Assert.True(!Red().Any(), $"Something still waits behind {string.Join(", ", Red().Select(static door => door.Name))}:{string.Join(" > ", way)}");
        // Badges that don't call must still be there, or the check above would also pass if all
        // badges had vanished.
        Assert.Contains(SceneTree.FindAll<NotificationIcon>(), static badge => badge is { IsSeen: true, Calls: false });
    }

    /// <summary>Presses what is golden, or else what has a red number itself, until less waits at some place.</summary>
    private static void Follow(SceneObject door, List<string> way)
    {
        var (before, presses) = (Waiting, 0);
        // Places are compared one by one, so a fall at one is enough even if another rises: from
        // [2, 1] to [1, 3] ends the visit.
        for (var next = door; next is not null && presses++ < MostPresses; next = Waiting.Zip(before).Any(static counts => counts.First < counts.Second) ? null : Next())
        {
            way.Add(next.Name);
            Player.Click(next);
            WatchOn();
        }
    }

    private static SceneObject? Next() => !IsHome ? Pressable.All().FirstOrDefault(static what => IsOnTop(what) && what.Get<Button>() is { Shine: > 0 }) ?? Red().FirstOrDefault(IsOnTop)
        : SceneTree.FindAll<FoldoutMenu>().FirstOrDefault(static menu => menu.IsOpen) is { } menu ? Red().FirstOrDefault(menu.Object.Holds)
        : Pressable.Find("Scan");

    private static bool IsOnTop(SceneObject what) => UIMgr.Instance.TopPanel?.Object.Holds(what) == true;

    /// <summary>What has a red number and can be pressed.</summary>
    private static IEnumerable<SceneObject> Red() => Pressable.All().Where(static what => what.GetAllInChildren<NotificationIcon>().Exists(badge =>
        badge is { IsSeen: true, Calls: true } && badge.Object.IsVisibleInHierarchy() && (badge.Object.GetInParents<IPointerClick>() as Component)?.Object == what));

    private static void WatchOn()
    {
        // What the first Rest sets off gets frames and a Rest of its own.
        for (var i = 0; i < 2; i++)
        {
            Frames(60);
            Rest();
        }
    }
}
