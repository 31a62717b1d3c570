/// <summary>The way into a dispute.</summary>
public sealed partial class Dispute
{
    /// <summary>Shows where on the star map the dispute is, then the dispute itself.</summary>
    /// <param name="focusQuestId">The quest that the player comes for; 0 for none.</param>
    public void OpenUI(int focusQuestId = 0, Quest.MasteryLevel? forceMasteryLevel = null) =>
        SectorMapPanel.Open().ToPoint(marker).OnArrival(() => OpenHere(focusQuestId, forceMasteryLevel)).Show();

    /// <summary>Opens it at once. One that is new begins with whoever brings it to the captain.</summary>
    public void OpenHere(int focusQuestId = 0, Quest.MasteryLevel? forceMasteryLevel = null)
    {
        if (started) OpenPanel();
        else MissionResponsePanel.ShowConfirm((intro ?? new()).ToDialogue(OpenPanel));

        void OpenPanel() => DisputePanel.Open(this, focusQuestId, forceMasteryLevel);
    }
}
