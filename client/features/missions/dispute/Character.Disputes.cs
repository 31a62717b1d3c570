/// <summary>The disputes that are open, and those that are over.</summary>
public sealed partial class Character
{
    /// <summary>The disputes that the server has sent whole.</summary>
    public List<Dispute> GetKnownDisputes() => disputes.FindAll(dispute => dispute.systems is not null);

    public Dispute? FindDisputeById(int disputeId) => disputeId == 0 ? null : disputes.Find(dispute => dispute.id == disputeId);
    public Dispute? FindDisputeByEpisode(int episode) => disputes.Find(dispute => dispute.episode == episode);
    public Dispute? FindDisputeBySymbol(string disputeSymbol) => disputes.Find(dispute => dispute.symbol == disputeSymbol);
    public Dispute? FindDisputeByDescId(int descId) => disputes.Find(dispute => dispute.descId == descId);
    public Dispute.History? FindDisputeHistoryByEpisode(int episode) => disputeHistories.Find(history => history.episode == episode);

    /// <summary>The factions of all disputes. One that has a part in several stands here several times.</summary>
    public List<Faction?> FactionsInCurrentDisputes() => [.. disputes.SelectMany(dispute => dispute.GetFactions())];
    public List<Dispute> CurrentDisputesForFaction(int factionId) => disputes.FindAll(dispute => dispute.GetFactionData(factionId) is not null);
}
