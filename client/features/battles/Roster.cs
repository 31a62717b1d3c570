using ShipBattle;

namespace BattleStations;

/// <summary>Who sits at which battle station of a ship.</summary>
public sealed class Roster(int slots)
{
    private const int CharacterStations = 5;

    private readonly Crew?[] _slots = new Crew?[slots];

    public Roster() : this(CharacterStations) { }

    public Signal Changed { get; } = new();

    public bool HasCrew => CrewCount > 0;
    public int CrewCount => _slots.Count(member => member is not null);

    /// <summary>The crew without the empty stations; null when all stations are empty.</summary>
    public Crew[]? ToArray() => HasCrew ? [.. _slots.OfType<Crew>()] : null;

    /// <summary>The ids of the crew, as requests name them.</summary>
    public string IdStringFromRoster() => string.Join(", ", _slots.OfType<Crew>().Select(member => member.id));

    public bool Contains(Crew crew) => IndexOfCrew(crew) >= 0;

    public int IndexOfCrew(Crew crew) => Array.IndexOf(_slots, crew);

    /// <summary>The crew member at a station; null also for one who was dismissed, and can still be bought back.</summary>
    public Crew? GetCrew(int index) => _slots.ElementAtOrDefault(index) is { inBuyBackState: false } member ? member : null;

    /// <summary>What a ship does, and the crew at some of her stations.</summary>
    public List<UnitAction> ActionsOn(Ship ship, Func<int, bool> counts) =>
        [.. ship.actions, .. Enumerable.Range(0, ship.battleStations.Length).Where(counts).Select(station => GetCrew(station)?.ShipAction).OfType<UnitAction>()];

    /// <summary>Puts a crew member at a station, in place of whoever sat there. Who moves must leave the old station first.</summary>
    public void AddCrew(Crew? crew, int index)
    {
        if (HasStation(index) && _slots[index] != crew) Seat(crew, index);
    }

    /// <summary>Empties a station, unless somebody else sits there.</summary>
    public void RemoveCrew(Crew crew, int index)
    {
        if (HasStation(index) && _slots[index] == crew) Seat(null, index);
    }

    public void RemoveCrew(Crew crew)
    {
        for (var i = 0; i < _slots.Length; i++)
            if (_slots[i] == crew) Seat(null, i);
    }

    public void DispatchChanged() => Changed.Raise();

    public bool HasSameCrew(Roster? other) => other is not null && _slots.SequenceEqual(other._slots.Take(_slots.Length));

    public Roster Clone()
    {
        var copy = new Roster(_slots.Length);
        _slots.CopyTo(copy._slots, 0);
        return copy;
    }

    private bool HasStation(int index)
    {
        if (index >= 0 && index < _slots.Length) return true;
        Log.Error("Ship battle slot is greater than allowed");
        return false;
    }

    private void Seat(Crew? crew, int index)
    {
        _slots[index] = crew;
        Changed.Raise();
    }
}
