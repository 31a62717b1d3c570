/// <summary>
/// Its door comes first, and goes when no entry is offered.
/// </summary>
public sealed class CollectionsMenu() : HomeMenu(10, "crew", "HomeCollections", HomeArea.Collections);
