/// <inheritdoc cref="EliteQuestsPlace"/>
public sealed class EpicQuestsPlace() : GamePlace(feature: "gf_epicmastery", lockText: "EpicMasteryOpenErrorText");
