/// <summary>
/// Describes GauntletPanel to the navigation, under the feature key gf_gauntlet.
/// </summary>
public sealed class GauntletArea() : NavigationArea("GauntletPanel", "gf_gauntlet", "gauntlet");
