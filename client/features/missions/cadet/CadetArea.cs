/// <summary>
/// Names the same panel, feature key and task key as CadetPlace.
/// </summary>
public sealed class CadetArea() : NavigationArea("CadetChallengePanel", "gf_cadet_challenge", "cadet_challenge");
