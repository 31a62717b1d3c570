namespace BattleStations;

/// <summary>Stations that are sent only with the battle.</summary>
public sealed class BattleStationsDisplayNoSync : BattleStationsDisplay
{
    protected override void OnCrewSelectClosedSync() { }

    protected override void OnCrewSelectedSync(SeatChange change) => UpdateCardDecoration();

    protected override void OnRemoveSync(Crew crew, int index) => UpdateCardDecoration();
}
