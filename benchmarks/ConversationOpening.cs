/// <summary>A chat with as many messages as the client keeps.</summary>
public static class ConversationOpening
{
    private const int Kept = 100;

    /// <summary>Milliseconds until its latest messages are there, and for one more.</summary>
    public static (double Open, double Message) Measure()
    {
        NewPlayer.Begin();
        Scenes.Load("ChatPanel");
        Loop.Step(1 / 60.0);
        var (panel, talk) = (SceneTree.FindAll<ChatPanel>().Single(), SceneTree.FindAll<ChatTalk>().Single());
        var lines = Enumerable.Range(0, Kept).Select(Say).ToList();
        // The time covers entering the panel, adding all lines at once as old ones, and one frame.
        var open = Timing.Milliseconds(() =>
        {
            panel.Entered = true;
            talk.Add(lines, isNew: false);
            Loop.Step(1 / 60.0);
        });
        // Sixty frames pass off the clock, so that what opening leaves to them doesn't count for
        // the single message.
        for (var i = 0; i < 60; i++) Loop.Step(1 / 60.0);
        var message = Timing.Milliseconds(() =>
        {
            // The first lines have the numbers 0 to 99, so this one, 100, is the next.
            talk.Add([Say(Kept)], isNew: true);
            Loop.Step(1 / 60.0);
        });
        // Of the 101 lines added, the oldest may be gone, but no more than that.
        if (talk.Count < Kept) throw new InvalidOperationException("The chat doesn't show everything");
        Loop.Reset();
        return (open, message);
    }

    /// <summary>
    /// The number is also the time sent, so later lines are newer. The sender's 7 matches the
    /// player_id below.
    /// </summary>
    private static ChatLine Say(int number) => new(new(new Dictionary<string, object?>
    {
        ["message"] = $"Message {number}. Does anybody need forty metres of left-handed cable? It is in the way, and it has begun to move.", ["sourceKelmid"] = 7L, ["timeSent"] = (long)number,
    }, 1), new() { player_id = 7, displayName = "Hollow Jane" });
}
