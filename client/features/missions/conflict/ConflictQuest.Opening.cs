namespace Conflict;

/// <remarks>A conflict opens where it stands: with the choice of a team, or in the middle of its run.</remarks>
public sealed partial class ConflictQuest
{
    public override bool OpenUI(MasteryLevel mastery) => OpenUI(MissionQuestContext.ForQuest(this), mastery);

    public override bool OpenUI(QuestContext context, MasteryLevel mastery)
    {
        if (!CanOpenUI(MasteryLevel.Standard)) return false;
        if (Character.Get.activeConflict is { IsPlayed: true } run && run.id == id) ConflictPanel.Open(run, context);
        else ConflictCrewSelectPanel.Open(this, context, mastery);
        return true;
    }

    public override Task ShowIntroAsync(bool force) => TellIntroAsync(force, masteryLevels?.FirstOrDefault());

    /// <summary>The quest as it is at a level, out of the answer that holds it.</summary>
    public static ConflictQuest From(NetMsg.Response reply) => From<ConflictQuest>(reply);
}
