using System.Collections;

// The end of a dispute is seen on the map: its systems go over to the faction that has won.
public sealed partial class SectorMapPanel
{
    private const float Near = 0.5f;

    /// <summary>Shows how the systems of a dispute change hands.</summary>
    public void BeginResolutionFX(Dispute dispute)
    {
        open = true;
        StartRoutine(ResolutionFX(dispute));
    }

    // The dispute goes while a reply is being merged. What it has brought comes first.
    private void OnDisputeCompleted(Dispute dispute) => NetMsg.AfterDeserialize(reply =>
    {
        MarkGeometryDirty();
        var end = Ephemeral.DeserializeResponse<Rewards.EphemeralQuestResponse>(reply);
        if (end.HasRewards) DisputeResolutionPopup.Show(dispute, end.rewards, () => BeginResolutionFX(dispute));
        else BeginResolutionFX(dispute);
    });

    private IEnumerator ResolutionFX(Dispute dispute)
    {
        while (open && !IsSeen) yield return null;
        foreach (var symbol in dispute.systems ?? [])
        {
            if (!open) yield break;
            if (!_stars.TryGetValue(symbol, out var star)) continue;
            ZoomAndCenterOn(star.Transform.LocalPosition.XY + new Vector2(8, -5), Near);
            yield return Wait.Seconds(0.5);
            star.DisputeFX();
            yield return Wait.Seconds(1);
        }
        if (open) ZoomAndCenterOn(dispute.marker, Near);
    }
}
