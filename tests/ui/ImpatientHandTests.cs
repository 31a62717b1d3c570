using App;
using KelmSpace;

namespace Tests;

/// <summary>Somebody who presses once more in the same place, whatever has come there meanwhile.</summary>
public sealed class ImpatientHandTests : GameTest
{
    private const int MostPresses = 16, PressesInARow = 4, LongestLook = 100;

    // Half a second after something else has come there: long enough for a hand, too short to read a price.
    private const int Haste = 30;

    public static TheoryData<string> Panels => EveryPanelTests.Panels;

    [Theory]
    [MemberData(nameof(Panels))]
    public void SpendsNothingWithAPressThatWasMeantForSomethingElse(string name)
    {
        LoadConfig();
        SignInAsVeteran();
        SignInToShops();
        var type = NavigationIndex.GetPanelTypeNamed(name)!;
        Open<HUD>();
        var panel = Open(type);
        // Of rows and tiles that are alike one is enough.
        var controls = Pressable.All().Where(panel.Object.Holds).Select(static control => control.Path).DistinctBy(static path => string.Concat(path.Where(sign => !char.IsDigit(sign)))).TakeLast(MostPresses).ToList();
        var faults = new List<string>();
        foreach (var path in controls)
        {
            foreach (var open in UIMgr.Instance.AllPanels.Where(static open => open is { isEntered: true } and not (HUD or HUDHideable)).ToList()) open.Close();
            Rest();
            panel = Open(type);
            if (Pressable.All().FirstOrDefault(control => control.Path == path) is not { } first) continue;
            var place = first.Rect.WorldRect.Center;
            var pressed = Look(place);
            Player.Click(first);
            Novelty.Time = 0.3;
            for (var i = 0; i < PressesInARow && ComesThere(place) is { What: not null } next && next != pressed; i++)
            {
                var (said, before) = (next.What.Path, Purse());
                Player.Click(place);
                Rest();
                if (Purse().Zip(before).Any(static balance => balance.First < balance.Second)) faults.Add($"{path} leads to {said}");
                pressed = next;
            }
            Novelty.Time = 0;
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>The list of crew closes with each choice. Whoever presses on in it means none of what lay behind.</summary>
    [Fact]
    public void AListThatHasClosedTakesThePressesMeantForIt()
    {
        LoadConfig();
        SignInAsVeteran();
        Open<HUD>();
        var panel = Open<ConflictCrewSelectPanel>();
        Press("crewSlots");
        Rest();
        var picker = panel.Object.GetInChildren<SelectCrewPanel>()!;
        Assert.True(picker.isEntered);
        var (row, place) = (Pressable.All().First(control => control.Get<CrewCard>() is not null && picker.Object.Holds(control)), picker.Rect.WorldRect);
        Novelty.Time = 0.3;
        Frames(60);
        Player.Click(row);
        RunUntil(() => !picker.isEntered);
        Frames(15);
        Assert.DoesNotContain(Pressable.All(), IsBehind);
        Frames(30);
        Assert.Contains(Pressable.All(), IsBehind);

        bool IsBehind(SceneObject control) => place.Contains(control.Rect.WorldRect.Center);
    }

    /// <summary>Waits until the same has lain there for a moment.</summary>
    private static (SceneObject? What, string Deed) ComesThere(Vector2 place)
    {
        var (known, since) = (Look(place), 0);
        for (var i = 0; i < LongestLook && i - since < Haste; i++)
        {
            RunUntil(static () => !Activity.IsLoading, "nothing is under way");
            Frames();
            if (Look(place) is var now && now != known) (known, since) = (now, i);
        }
        return known;
    }

    /// <summary>What would take a press there, and what it says.</summary>
    private static (SceneObject? What, string Deed) Look(Vector2 place) => Novelty.Target(Canvas.Pick(place)?.Object) is { } what
        ? (what, string.Join(' ', what.GetAllInChildren<Text>().Select(static text => text.Key ?? string.Concat(text.Value.Where(static sign => !char.IsDigit(sign))))))
        : default;

    private static List<int> Purse() => [.. CurrencyInfo.All.Select(static info => info.BalanceOf(Account.Instance)), Character.Get.items.Sum(static item => item.Quantity)];
}
