/*
 * Runs one coroutine that waits for two server requests in turn, and checks that either answer,
 * success or error, ends the wait and calls the matching callback before the routine goes on.
 */
using System.Collections;
using Assets.Kelm.Scripts.Utility.YieldInstructions;
using LocalServer;

namespace Tests.Net;

public class WaitForNetMessageTests : GameTest
{
    private sealed class Host : Component;

    [Fact]
    public void ARoutineWaitsForEitherAnswer()
    {
        // Just the second request is made to fail, so a single routine passes through both
        // callbacks.
        Server.Switches.Faults["player/refresh_motd"] = Fault.Error(500);
        var heard = new List<string>();
        IEnumerator Ask()
        {
            yield return new WaitForNetMessage((success, error) => CharacterMessages.RefreshAllFactions().OnSuccess(success).OnError(error).Send(), _ => heard.Add("success"), _ => heard.Add("error"));
            heard.Add("on");
            yield return new WaitForNetMessage((success, error) => LoginMessages.RefreshMotd().OnSuccess(success).OnError(error).Send(), () => heard.Add("success"), () => heard.Add("error"));
        }
        var routine = new SceneObject("host").Add<Host>().StartRoutine(Ask());
        // Starting the routine sends the request but brings no answer yet; that takes further
        // frames.
        Assert.Empty(heard);
        RunUntil(() => routine.IsDone);
        Assert.Equal(["success", "on", "error"], heard);
    }
}
