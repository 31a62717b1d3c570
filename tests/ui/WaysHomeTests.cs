using App;
using KelmSpace;

namespace Tests.UI;

/// <summary>Whatever the player has opened, and however he has come there: who goes back and back is home in the end.</summary>
public sealed class WaysHomeTests : WayHomeTest
{
    private const int StepsOn = 2;

    public static TheoryData<string> Panels => EveryPanelTests.Panels;

    [Theory]
    [MemberData(nameof(Panels))]
    public void BackLeadsHomeFromEachScreenAndFromWhereItLeads(string name)
    {
        var type = NavigationIndex.GetPanelTypeNamed(name)!;
        if (PanelTour.Staying.Contains(type)) return;
        BeginAtHome();
        var panel = Open(type);
        if (!panel.IsPlace) return;
        GoHome("home");
        // Whoever has given up has nothing more to do there.
        if (panel.IsOnce || panel is ConflictPanel) return;

        Open(type);
        for (var i = 0; i < StepsOn && Places is [.., var top]; i++)
        {
            // What stands last in a screen is what it is for.
            if (Pressable.All().LastOrDefault(control => top.Object.Holds(control) && control.Get<BackKey>() is null) is not { } next) break;
            Player.Click(next);
            Rest();
        }
        // Whatever the player has come from, he may have gone on from the star map since.
        UIMgr.Instance.BeginTrail();
        GoHome(name);
    }

    [Theory]
    [InlineData(typeof(ShipBattlePanel))]
    [InlineData(typeof(ShipBattleBossPanel))]
    public void ABattleIsNeverSeenOnTheStarMap(Type battle)
    {
        BeginAtHome();
        GamePlaces.Get<StarMapPlace>().Open();
        RunUntil(static () => RenderingStack.Top == RenderingStack.Mode.Map);
        Open(battle);
        Assert.Equal((RenderingStack.Mode.World, false), (RenderingStack.Top, HUD.IsMapMode));
        GoHome("map");
    }
}
