/// <summary>
/// Hands its base order 10, ahead of dailies and shops.
/// </summary>
public sealed class CollectionsHomeButton() : HomeMenuButton(10, "crew", "HomeCollections", HomeArea.Collections);
