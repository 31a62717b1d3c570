using Game;
using Game.Extensions;

public sealed class EventsPlace() : GamePlace(typeof(EventHUB), feature: "gf_events", lockText: "EventsUnlockOpenError")
{
    public override IReadOnlyList<string> Tasks => ["event"];
    public override (string Word, string Text)? Source => (CrewSource.EventStore, "StoreEvent");

    /// <summary>Objectives stand on the same board, which opens with the first of both.</summary>
    public override void WhenOpen(Action? action)
    {
        var objectives = GamePlaces.Get<ObjectivesPlace>();
        if (objectives.Level < Level) objectives.WhenOpen(action);
        else base.WhenOpen(action);
    }

    public override void Open(Action? back) => EventHUB.OpenAndRefresh().Forget();

    /// <param name="listing">The event whose best win somebody.</param>
    public override void OpenSource(string? listing)
    {
        if (Character.Get.Events.Find(known => known.symbol == listing) is { HasEnded: false } won) EventsIntroPanel.Open(won);
    }
}
