/*
 * Sends things out of the game and reports how that went: console output to the server, tickets to
 * the support desk, text and a picture to clipboard and disk. ET works as a toggle: while it is
 * on, Forward is subscribed to the console and passes each printed text on. LinkTest is a toggle
 * as well, holding the object it created until the next call destroys it. Tickets and sharing run
 * on after their command has replied, and print their outcome later.
 */
using System.Collections;
using Core.OS;

/// <remarks>What leaves the game: to the server that reads along, to the support desk, to the clipboard.</remarks>
public sealed partial class KelmCommands
{
    // A request's address holds no more.
    private const int LongestForwarded = 2000;
    private const string SharedPicture = "shared.png";

    /// <summary>
    /// Kept between calls to spare the search. It may have been destroyed in the meantime, so it
    /// has to go through Live() before use.
    /// </summary>
    private static SceneObject? uiRoot;

    /// <summary>
    /// True exactly while Forward is subscribed to the console. Flag and subscription must change
    /// together, or the toggle would subscribe twice or fail to stop.
    /// </summary>
    private bool _etPhoneHome;
    private SceneObject? _linkTest;

    /// <summary>
    /// Static, so it reaches the object through commandInstance. Without an instance, or once the
    /// object has been destroyed, it is false.
    /// </summary>
    private static bool isLinkTestActive => commandInstance?._linkTest.Live() is not null;

    [HostCommand("ET", "Toggle propagation of log messages to server", "ET")]
    public string ToggleForwarding(IReadOnlyList<string> arguments)
    {
        if (_etPhoneHome)
        {
            StopForwarding();
            return "Disabling ET...";
        }
        _etPhoneHome = true;
        ConsoleLog.OnPrinted.Add(Forward);
        return "Enabling ET...";
    }

    [HostCommand("ECHO_API", "Send a JSON API response to the server for immediate return.", "ECHO_API <message>")]
    public static string EchoApi(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return Help(["ECHO_API"]);
        Ask(AdminMessages.EchoAPIResponse(string.Join(' ', arguments)));
        return "Echoing API response...";
    }

    [HostCommand("SUPPORT", "Send a support ticket.", "SUPPORT <email> <message>")]
    public static string SendTicket(IReadOnlyList<string> arguments)
    {
        if (arguments.Count < 2) return ConsoleController.Refuse("Must include both email and message.");
        // The ticket is posted in the background. The reply comes at once, and the real result is
        // printed when the desk has answered.
        Send().Forget();
        return "Support ticket Sent.";

        async Task Send()
        {
            // A space follows every word, the last one included, so "it broke" is sent as "it
            // broke ".
            var reply = await ZenDeskTicket.PostTicket(arguments[0], "TEST TICKET", string.Concat(arguments.Skip(1).Select(word => word + " ")));
            ConsoleLog.Print(reply.Error.Length == 0 ? "Support Ticket Sent:" : "Support Ticket Failed:");
            ConsoleLog.Print(reply.Error.Length == 0 ? reply.Text : reply.Error);
        }
    }

    /// <summary>
    /// The copied text has another order than the arguments: the subject comes first, then the
    /// text, then the address, each on its own line.
    /// </summary>
    [HostCommand("SHARE", "Test social Sharing", "SHARE defualtText url subjectLine")]
    public string Share(IReadOnlyList<string> arguments)
    {
        // A desktop shares by what it has copied.
        StartRoutine(Share($"{arguments[2]}\n{arguments[0]}\n{arguments[1]}"));
        return "Sharing happens in a coroutine.";

        static IEnumerator Share(string text)
        {
            // The picture is saved only once the current frame has ended.
            yield return Wait.EndOfFrame;
            var files = new FrameFiles(MovieCapture.Folder);
            // A failed save ends the routine here, leaving the clipboard untouched and printing
            // nothing.
            if (!files.Save(SharedPicture)) yield break;
            files.Finish();
            Clipboard.Text = text;
            ConsoleLog.Print($"The text is copied, and the picture saved as {Path.Combine(MovieCapture.Folder, SharedPicture)}");
        }
    }

    [HostCommand("CopyTest", "Copy paste test for system copy buffer.", "CopyTest [ read | write <string> ]")]
    public static string TestClipboard(IReadOnlyList<string> arguments)
    {
        switch (arguments)
        {
            case ["read", ..]:
                ConsoleLog.Print("System Copy Buffer: " + Clipboard.Text);
                return "CopyTest - read complete.";
            case ["write", var text, ..]:
                Clipboard.Text = text;
                return "CopyTest - write complete.";
            default:
                return Help(["CopyTest"]);
        }
    }

    [HostCommand("LinkTest", "", "")]
    public string TestLinks(IReadOnlyList<string> arguments)
    {
        switch (arguments.FirstOrDefault())
        {
            case "rate":
                RatingPopup.ShowRatingPopup();
                return "LinkTest for RatingPopup.";
            case "connection":
                // Offline has two forms: with no known obstacle the answer is "Unstable", and with
                // one it is "Disconnected".
                return ReachabilityVerifier.IsOnline ? "Connected" : ReachabilityVerifier.Obstacle is null ? "Unstable" : "Disconnected";
        }
        // Reached for any argument other than the two above, or for none. A running test is ended
        // here, so the same command both starts and stops it.
        if (isLinkTestActive)
        {
            _linkTest!.Destroy();
            _linkTest = null;
            return "LinkTest ended";
        }
        // Uses the remembered root if it is still alive and searches the scene only otherwise, so
        // a changed scene is coped with.
        uiRoot = uiRoot.Live() ?? SceneTree.Find("UIRoot");
        if (uiRoot is null) return ConsoleController.Refuse("Unable to find UIRoot in scene hierarchy");
        _linkTest = Templates.Create("LinkTest", uiRoot);
        // A program that was not started by a link shows "-", for a null link as for an empty one.
        _linkTest.GetInChildren<Text>()!.SetPlain(Machine.LaunchLink is { Length: > 0 } link ? link : "-");
        return "LinkTest started";
    }

    private static void Forward(string text)
    {
        // Empty text is not sent. Taking the smaller length keeps the cut in range: of 2500
        // characters the first 2000 go out, and a text of 300 goes whole.
        if (text.Length > 0) AdminMessages.EtPhoneHome(text[..Math.Min(text.Length, LongestForwarded)]);
    }

    private void StopForwarding()
    {
        _etPhoneHome = false;
        ConsoleLog.OnPrinted.Remove(Forward);
    }
}
