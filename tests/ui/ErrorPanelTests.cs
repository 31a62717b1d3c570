/*
 * Checks how failed requests become error panels, and which error may replace which. Fail makes
 * the local server answer one path with a fault, sends a request there and runs frames until
 * ErrorPanel has dealt with the reply. The tests of precedence open panels directly and read the
 * title as the first text shown.
 */
using LocalServer;

namespace Tests;

public sealed class ErrorPanelTests : GameTest
{
    private const string Path = "config/platform";

    private static ErrorPanel Panel => UIMgr.Instance.FindPanel<ErrorPanel>()!;

    private static string[] Shown => [.. Panel.Object.GetAllInChildren<Text>().Select(text => text.Value)];

    /// <summary>
    /// The status picks title and text, and some bodies refine them. A 403 becomes a suspension
    /// once it carries ban fields, even with is_banned false, and 3600 seconds are written as 1h 0m
    /// 0s. Bodies that are empty or not JSON must still give a readable message.
    /// </summary>
    [Theory]
    [InlineData(400, """{"message":"No such ship"}""", "Not possible", "The server could not carry out this request.\n- No such ship")]
    [InlineData(401, """{"system":{"message":"Old token"},"message":"no"}""", "Signed out", "Your sign-in has run out. Please sign in again.")]
    [InlineData(403, "{}", "Not allowed", "You are not allowed to do this.")]
    [InlineData(403, """{"is_banned":true,"ban_reason":"spam","ban_ends_in":3600}""", "Account suspended",
        "This account cannot play at the moment.\nReason: spam\nThe suspension ends in 1h 0m 0s.")]
    [InlineData(403, """{"is_banned":false,"ban_ends_in":null}""", "Account suspended",
        "This account cannot play at the moment.\nThe suspension has no end date.")]
    [InlineData(404, """{"error":{"name":["is taken","is long"]}}""", "Not found", "Please check the following:\n - is taken \n - is long \n")]
    [InlineData(405, "", "Request refused", "The server did not accept this request.")]
    [InlineData(408, "[1]", "No answer in time", "The server took too long to answer. Please try again.")]
    [InlineData(422, """{"error":"a"}""", "Something went wrong", "That did not work. Please try again.")]
    [InlineData(500, "<html>", "Server trouble", "The server had a problem of its own. Please try again shortly.")]
    [InlineData(503, "", "Connection lost", "The server cannot be reached at the moment. Please try again shortly.")]
    public void AFailedRequestIsExplained(int status, string body, string title, string text)
    {
        Fail(Fault.Error(status, body));
        Assert.Equal((title, text), (Shown[0], Panel.ErrorText));
        Assert.Contains(text, Shown);
        // Fail locks the UI before sending, so this shows that handling the error releases it.
        Assert.False(UIMgr.Instance.IsUILocked);
    }

    [Fact]
    public void WhatNobodyUnderstandsIsLeftToTheLog()
    {
        Fail(Fault.Error(422, $$"""{"message": "{{new string('x', 1500)}}"}"""));
        // The reason is too long to show.
        Assert.Contains(LanguageManager.Get("StandardErrorLabel"), Shown);

        Fail(Fault.NotJson);
        Assert.Equal(("Something went wrong", "That did not work. Please try again."), (Shown[0], Panel.ErrorText));
        // The player sees a general text, while the reply itself goes to the log.
        Assert.Contains(Logged, entry => entry.Message.EndsWith("<html>Back soon</html>"));
        Fail(Fault.Dropped);
        Assert.Equal("Connection lost", Shown[0]);
    }

    [Fact]
    public void NothingTakesThePlaceOfABlockingErrorButASignInError()
    {
        var heard = new List<string>();
        ErrorPanel.DoBlockingError("Second device", "a", () => heard.Add("blocking"));
        // Neither this nor the second blocking error gets through. They are dropped and not
        // queued: after Back the panel is closed and "small" was not heard.
        ErrorPanel.DoStandardError("Small", "b", () => heard.Add("small"));
        ErrorPanel.DoBlockingError("Other", "c");
        Assert.Equal("Second device", Shown[0]);

        PressBack();
        Assert.Equal(["blocking"], heard);
        Assert.False(Panel.isEntered);

        // With two callbacks Back runs the second one; the blocking error above had one, and Back
        // ran that.
        ErrorPanel.DoStandardError("Small", null, () => heard.Add("small"), () => heard.Add("cancelled"));
        PressBack();
        Assert.Equal(["blocking", "cancelled"], heard);

        ErrorPanel.DoBlockingError("Second device", "a");
        // A sign-in error replaces even a blocking one, and then holds its place against a
        // standard error.
        ErrorPanel.DoLoginError("Sign-in", "d");
        Assert.Equal("Sign-in", Shown[0]);
        ErrorPanel.DoStandardError("Small", "b");
        Assert.Equal("Sign-in", Shown[0]);
    }

    private static void PressBack()
    {
        Frames(2);
        Panel.OnEscapePressed();
    }

    private void Fail(Fault fault)
    {
        Server.Switches.Faults[Path] = fault;
        var isOver = false;
        UIMgr.Instance.IsUILocked = true;
        // The wait ends when TryHandleError returns true, so a reply that it doesn't handle can't
        // pass.
        NetMsg.Get(Path).OnError(reply => isOver = ErrorPanel.TryHandleError(reply)).Send();
        RunUntil(() => isOver);
    }
}
