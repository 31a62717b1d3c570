/// <summary>
/// A bubble for each quest that waits at the place where the ship is, and one for the quest to go on with, wherever that is. A press
/// goes on with the quest.
/// </summary>
public sealed class HUDNotifier : Component
{
    private const double SwellTime = 0.25;

    private readonly List<QuestNotifier> _questNotifiers = [];
    private SceneObject notificationRoot = null!;

    /// <summary>The template of the bubbles.</summary>
    public string questNotifierPrefab { get; set; } = "QuestBubble";

    /// <summary>Whether the quest to go on with is there when it waits elsewhere, too, and stands out when it waits here.</summary>
    public bool NamesGoal { get; set; }

    protected override void OnCreated()
    {
        this.Follow(UpdateNotifiers, [Character.Get.DestinationChanged, .. NextGoal.Changes]);
    }

    private void UpdateNotifiers()
    {
        var place = Character.Get.location.place;
        var quests = string.IsNullOrEmpty(place) ? [] : Character.Get.GetQuestsForPOI(place, bFilterOutCompleted: true);
        var goal = NamesGoal ? NextGoal.FindQuest() : null;
        if (goal is not null && !quests.Exists(quest => quest.id == goal.id)) quests.Add(goal);
        // Those that stay keep their order; new ones come last.
        foreach (var gone in _questNotifiers.Where(bubble => !quests.Exists(quest => quest.id == bubble.GetQuest().id)).ToArray())
        {
            _questNotifiers.Remove(gone);
            gone.Object.Destroy();
        }
        foreach (var quest in quests)
        {
            if (_questNotifiers.Exists(bubble => bubble.GetQuest().id == quest.id)) continue;
            var bubble = Templates.Create<QuestNotifier>(questNotifierPrefab, notificationRoot);
            bubble.SetQuest(quest);
            _questNotifiers.Add(bubble);
            if (Object.IsActive) bubble.Transform.PunchScale(new(0.15f, 0.15f, 0), SwellTime, vibrations: 1);
        }
        foreach (var bubble in _questNotifiers)
        {
            bubble.ShowWhere();
            if (NamesGoal) bubble.SetMain(goal is { IsHere: true } && bubble.GetQuest().id == goal.id);
        }
    }
}
