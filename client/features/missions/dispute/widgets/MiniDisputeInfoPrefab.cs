/// <summary>A faction of a dispute in a small space: its picture, and its name if wanted.</summary>
public sealed class MiniDisputeInfoPrefab : Component
{
    private readonly WebSprite? factionImage;
    private readonly Text factionName = null!;

    public void Set(Dispute.FactionData faction, bool showName)
    {
        factionName.Value = faction.name ?? "";
        factionName.Object.SetActive(showName);
        factionImage?.ImageRef = faction.icon;
    }
}
