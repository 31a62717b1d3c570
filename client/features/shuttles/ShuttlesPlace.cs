public sealed class ShuttlesPlace() : GamePlace(typeof(ShuttleBayPanel), "shuttle", "HomeShuttles", "gf_shuttleadventures", "ShuttleAdventuresOpenError")
{
    public override (HomeArea Area, int Order)? Home => (HomeArea.Place, 20);
    public override IReadOnlyList<string> Tasks => ["shuttle_adventure"];

    public override int Count => Captain.GetCompletedShuttleAdventuresCount();

    /// <summary>While nothing waits to be collected, it counts down to the next return.</summary>
    public override string Text => Count == 0 && Captain.ShuttleReturningSoonest is { expires_in.IsIncomplete: true } next
        ? next.expires_in.FormatSecondsFromNow() : base.Text;

    public override ISignal?[] Changes => [Captain.ShuttlesChanged, Captain.ItemsChanged, Seconds.Passed];

    private static Character Captain => Character.Get;
}
