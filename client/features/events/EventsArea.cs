/*
 * Opens and refreshes the event hub from the navigation, by way of the events unlock check.
 */
using Game;
using Game.Extensions;

public sealed class EventsArea() : NavigationArea("EventHUB", null, "event")
{
    protected override void Open(Action? returnAction) => FeatureUnlocks.CheckEvents(static () => EventHUB.OpenAndRefresh().Forget());
}
