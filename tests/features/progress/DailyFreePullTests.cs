using System.Text.Json.Nodes;

namespace Tests.Features.Progress;

public class DailyFreePullTests : GameTest
{
    [Fact]
    public void TheFreePackIsAskedForWhenDueButNotWithoutPause()
    {
        LoadConfig();
        SignInAsVeteran();
        // The device finds the pack due at once, the server never does.
        Server.Edit(player => player.Character["daily_free_pull"] = new JsonObject { ["available"] = false });
        // The delay keeps a request under way after the frame that sent it.
        Server.Switches.Delay = TimeSpan.FromMilliseconds(20);
        Merge(Character.Get.dailyFreePull, "{'available': false, 'next_claim_datetime': null}");
        var asked = 0;
        for (var second = 0; second < 45; second++)
        {
            Frames(1, seconds: 1);
            if (Http.InFlight.Any(request => request.Address.Contains("daily_free_pull"))) asked++;
            RunUntil(() => Http.InFlight.Count == 0);
        }
        Assert.Equal(2, asked);
    }
}
