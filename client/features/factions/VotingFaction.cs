/// <summary>One of the factions between which an event decides.</summary>
public sealed class VotingFaction : Component
{
    private readonly WebSprite factionImage = null!;
    private readonly Text factionName = null!;

    public void Show(Faction? faction)
    {
        Object.SetActive(faction is not null);
        factionName.Value = faction?.name ?? "";
        factionImage.ImageRef = faction?.representative_icon;
    }
}
