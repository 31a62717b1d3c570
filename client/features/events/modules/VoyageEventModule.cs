using Voyages;

namespace Kelm.Scripts.UI.Controls.EventModules;

/// <summary>Shows nothing, but has the points counted that the event's voyage has won.</summary>
public sealed class VoyageEventModule : EventModule
{
    public override bool ValidFor(GameEvent shown) => VoyageService.Instance.FindEventVoyage(shown) is not null;

    protected override void Show(GameEvent shown) => DoRefresh(shown);

    protected override void DoRefresh(GameEvent shown) => VoyageService.Instance.RefreshEventVoyagePoints(VoyageService.Instance.FindEventVoyage(shown), lockUI: true).Forget();
}
