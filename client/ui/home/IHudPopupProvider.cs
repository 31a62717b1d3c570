namespace Game.Hud;

/// <summary>Has popups for a player who comes home.</summary>
public interface IHudPopupProvider
{
    /// <summary>Lower ones are asked first.</summary>
    int Priority { get; }

    /// <summary>Asked often: it must be quick and change nothing.</summary>
    bool HasPopupToShow { get; }

    /// <summary>Opens the next one, or gives null when there is none after all.</summary>
    IPanelFuture? TryToOpenPopup();
}
