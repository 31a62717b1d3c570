/// <summary>Only the search.</summary>
public sealed class CrewListSearch : AbstractCrewListFilter;
