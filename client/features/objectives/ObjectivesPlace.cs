/// <remarks>They stand on the board of events.</remarks>
public sealed class ObjectivesPlace() : GamePlace(feature: "gf_objective_events", lockText: "EventsUnlockOpenError")
{
    public override void Open(Action? back) => GamePlaces.Get<EventsPlace>().Open(back);
}
