using Voyages;

/// <summary>A voyage that is under way is what leads here; otherwise the next one is.</summary>
public sealed class VoyagesPlace() : GamePlace(typeof(VoyageSelectPanel), "voyage", feature: "gf_voyages", lockText: "VoyageOpenErrorText")
{
    public override IReadOnlyList<string> Tasks => ["voyages"];
    public override IReadOnlyList<string> Messages => ["VoyageDetailsPanel"];
    public override (string Word, string Text)? Source => ("voyage", "FeatureVoyages");

    public override void Open(Action? back) => VoyageService.Instance.OpenVoyageUiAsync().Forget();
}
