using Voyages;

/// <summary>A voyage that is under way is what the task is about; otherwise the next one is.</summary>
public sealed class VoyagesArea() : NavigationArea("VoyageSelectPanel", "gf_voyages", "voyages")
{
    protected override void Open(Action? returnAction) => VoyageService.Instance.OpenVoyageUiAsync().Forget();
}
