using KelmSpace;
using LocalServer;

namespace Tests;

/// <summary>The star map as a captain in the middle of the game has it.</summary>
public sealed class StarMapTests : SpaceTest
{
    private static SectorMapPanel Map => SectorMapPanel.instance!;

    [Fact]
    public void APlaceInAnotherSystemIsReachedThroughWarp()
    {
        OpenMap();
        ClickPlace("tide_market");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<TravelConfirmationPopup>());
        if (Environment.GetEnvironmentVariable("MAP_PICTURE") is { } path)
        {
            Frames(90);
            SavePicture(path);
        }
        var arrivals = 0;
        SectorMapPanel.OnDestinationReached.Add(() => arrivals++);
        Press("Set out");
        RunUntil(() => Ship.inWarp);
        Assert.False(Map.open);
        Assert.Equal("halden_reach", ServerLocation());
        RunUntil(() => arrivals > 0);
        Assert.Equal(("pell", "tide_market", 1), (ServerLocation(), Character.Get.location.place, arrivals));
        // The destination was told once: nothing sets out again.
        LoadPlayer();
        Frames(5);
        Assert.False(Ship.inTransit);
    }

    private string ServerLocation()
    {
        var system = "";
        Server.Edit(player => system = player.Character["location"]!["system"]!.GetValue<string>());
        return system;
    }

    private void OpenMap()
    {
        ArriveAtHome();
        Open<HUD>();
        Open<SectorMapUIPanel>();
        RunUntil(() => RenderingStack.Top == RenderingStack.Mode.Map);
        Frames(90);
    }

    private static void ClickPlace(string symbol)
    {
        var place = SceneTree.FindAll<MapPlaces>().First(place => place.place.symbol == symbol);
        Player.Click(Map.cam.ToScreen(place.Transform.Position).XY);
    }
}
