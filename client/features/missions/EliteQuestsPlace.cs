/// <remarks>Quests are played again where they are.</remarks>
public sealed class EliteQuestsPlace() : GamePlace(feature: "gf_elitemastery", lockText: "EliteMasteryOpenErrorText");
