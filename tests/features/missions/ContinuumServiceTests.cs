/*
 * Tests what runs behind the continuum's panels: the service that tells of full containers and
 * keeps the equipment list, the news that a mission has ended, and the release of pictures. The
 * constructor loads the configuration and the platform and then signs in, before a test creates
 * the service. Time passes by leaps, and the frames run after each let the client notice it.
 */
using CorvaneEngine;
using Game.Continuum;
using LocalServer;

namespace Tests.Features.Missions;

/// <summary>What the continuum keeps at hand.</summary>
public sealed class ContinuumServiceTests : GameTest
{
    public ContinuumServiceTests()
    {
        LoadConfig();
        LoadPlatform();
        SignInAsVeteran();
    }

    [Fact]
    public void ThePlayerHearsOfTheNextFullContainer()
    {
        using var service = new ContinuumService();
        var heard = new List<string>();
        // Others tell things too.
        Notification.instance.OnToast.Add(text =>
        {
            if (text.Contains("container")) heard.Add(text);
        });
        // The service's first requests have to be answered before the clock leaps.
        RunUntil(() => Http.InFlight.Count == 0);
        // The nearest takes a little over two hours.
        Time.Leap(TimeSpan.FromHours(2));
        // Gives a toast that comes too early the time to show up.
        Frames(90);
        Assert.Empty(heard);
        Time.Leap(TimeSpan.FromMinutes(13));
        RunUntil(() => heard.Count > 0);
        // One toast and no more, although many frames pass.
        Assert.Equal(["A container is full. The way into the continuum is open."], heard);
    }

    [Fact]
    public void EquipmentThatCouldNotBeLoadedIsAskedForAgain()
    {
        using var service = new ContinuumService();
        Server.Switches.Faults["continuum/manifest"] = Fault.Error(400);
        // Fails, and its result must not be kept as an empty list.
        Run(service.CurrentContinuumEquipmentArchetypes());
        Server.Switches.Faults.Clear();
        Assert.Equal(13, Run(service.CurrentContinuumEquipmentArchetypes()).Count);
        // Then it is known.
        Server.Switches.Faults["continuum/manifest"] = Fault.Error(400);
        // The server would refuse now, so the 13 come from what the service remembers.
        Assert.Equal(13, Run(service.CurrentContinuumEquipmentArchetypes()).Count);
        Assert.Equal(6004, service.GetActiveMission()!.id);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void AMissionThatEndsIsTold(bool choosesTeam)
    {
        UIPanel panel = Open<ContinuumMissionPanel>();
        RunUntil(() => Sees("The Standing Wave"));
        if (choosesTeam)
        {
            var mission = Character.Get.GetMissionById(6004)!;
            mission.BeginWith(mission.current_quest!.symbol, Quest.MasteryLevel.Standard);
            panel = Shown<ConflictCrewSelectPanel>();
        }
        // Eight days lead past the end of mission 6004; the request then brings the client its
        // successor, and the notification is handed in as if the server had sent it.
        Time.Leap(TimeSpan.FromDays(8));
        Run(ContinuumMessages.RequestMissionInfo().SendAsync(lockUI: false));
        GameNotificationChat.Notification.ProcessReceived(Notification.instance, new(new Dictionary<string, object?> { ["context"] = "CONTINUUM_MISSION.COMPLETED" }));
        RunUntil(() => Sees("A new mission"));
        Answer("OK");
        // Whichever of the two panels was open has to close, as it belongs to the ended mission.
        RunUntil(() => !panel.isEntered);
        RunUntil(() => Character.Get.ContinuumMissionProgress is { UniqueID: 6005 });
    }

    [Fact]
    public void NoPictureStaysLoadedAtHome()
    {
        Open<HUD>();
        Frames(120);
        // Taken after the HUD has settled, so that its own pictures don't count as left behind.
        var before = Loaded();
        Open<ContinuumMissionPanel>();
        RunUntil(() => Sees("The Standing Wave"));
        Open<ContinuumContainersPanel>();
        Frames(60);
        // Proves that the panels did load something; otherwise the check at the end would pass
        // with nothing to release.
        Assert.Contains("images_rooms_vessels", Loaded());
        UIMgr.Instance.ReturnToHUD();
        Frames(300);
        Assert.Empty(Loaded().Except(before));

        static List<string> Loaded() =>
            [.. AssetBundleManager.instance.GetAllAssetBundleNames().Where(name => name.StartsWith("images_") && AssetBundleManager.instance.IsAssetBundleLoaded(name))];
    }
}
