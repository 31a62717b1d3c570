public sealed class ShuttlesPlace() : GamePlace(typeof(ShuttleBayPanel), "shuttle", "HomeShuttles", "gf_shuttleadventures", "ShuttleAdventuresOpenError")
{
    public override (HomeArea Area, int Order)? Home => (HomeArea.Place, 20);
    public override IReadOnlyList<string> Tasks => ["shuttle_adventure"];

    /// <summary>Who is back, or else what is on offer while a shuttle is free for it.</summary>
    public override int Count => Back > 0 ? Back : Captain.FreeShuttleBays > 0 ? Captain.GetCompletedShuttleAdventuresCount() : 0;

    public override bool CanWait => Back == 0;

    /// <summary>While nothing waits to be collected, it counts down to the next return.</summary>
    public override string Text => Count == 0 && Captain.ShuttleReturningSoonest is { expires_in.IsIncomplete: true } next
        ? next.expires_in.FormatSecondsFromNow() : base.Text;

    public override ISignal?[] Changes => [Captain.ShuttlesChanged, Captain.ShuttleBaysChanged, Captain.ItemsChanged, Seconds.Passed];

    private static Character Captain => Character.Get;

    private static int Back => Captain.AllShuttles().Count(static shuttle => shuttle.IsBack);
}
