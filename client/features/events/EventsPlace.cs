using Game;
using Game.Extensions;

public sealed class EventsPlace() : GamePlace(typeof(EventHUB), feature: "gf_events", lockText: "EventsUnlockOpenError")
{
    public override IReadOnlyList<string> Tasks => ["event"];
    public override (string Word, string Text)? Source => (CrewSource.EventStore, "StoreEvent");

    /// <summary>Objectives stand on the same board, which opens with the first of both.</summary>
    public static string FirstFeature => ConfigFromServer.Instance.featuresUnlockConfig.GetFeatureWithLowestUnlockLevel([FeatureUnlocks.GfEvents, FeatureUnlocks.GfObjectiveEvents]);

    public override void WhenOpen(Action? action) => FeatureUnlocks.MakeChecker(action, FirstFeature)();

    public override void Open(Action? back) => EventHUB.OpenAndRefresh().Forget();

    /// <param name="listing">The event whose best win somebody.</param>
    public override void OpenSource(string? listing)
    {
        if (Character.Get.Events.Find(known => known.symbol == listing) is { HasEnded: false } won) EventsIntroPanel.Open(won);
    }
}
