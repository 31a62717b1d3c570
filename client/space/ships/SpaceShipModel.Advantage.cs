using ShipBattle;

namespace KelmSpace;

// What the screen of a battle shows on the ships, beside what the fight itself does.
public sealed partial class SpaceShipModel
{
    private UnitStatus _shownStatus;
    private SceneObject? _advantageFx, _trackingFx, _repelledFx, _jammedFx;

    // Templates of effects.
    public string? advantageFx { get; set; } = "ShipAdvantage";
    public string? trackingFx { get; set; } = "ShipTracking";
    public string? repelledFx { get; set; } = "ShipRepelled";
    public string? jammedFx { get; set; } = "ShipJammed";

    /// <summary>The ship that it fights, if it is seen.</summary>
    public SpaceShipModel? opponent { get; set; }

    /// <summary>Shows whatever <see cref="SetStatusFX"/> doesn't: a better position, a search for the cloaked, jammed shields, a failed boarding.</summary>
    public void ShowStatus(UnitStatus status)
    {
        var begun = status & ~_shownStatus;
        _shownStatus = status;
        ShowHeld(ref _advantageFx, advantageFx, (status & UnitStatus.Position) != 0);
        ShowHeld(ref _trackingFx, trackingFx, (status & UnitStatus.CloakImpaler) != 0);
        ShowHeld(ref _repelledFx, repelledFx, (status & UnitStatus.BoardingBlocked) != 0);
        opponent?.SetJammed((status & UnitStatus.ShieldsCorvane) != 0);
        if ((begun & UnitStatus.Position) != 0) Sound("ship_advantage");
        if ((begun & UnitStatus.CloakImpaler) != 0) Sound("ship_tracking");
        if ((begun & UnitStatus.BoardingBlocked) != 0) Sound("ship_repelled");
    }

    private void SetJammed(bool isJammed)
    {
        if (isJammed && _jammedFx.Live() is null) Sound("ship_jammed");
        ShowHeld(ref _jammedFx, jammedFx, isJammed);
    }

    private void Sound(string name) => weaponAudio?.PlayOnce(Sounds.Find(name));
}
