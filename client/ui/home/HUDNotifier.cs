/// <summary>A bubble for each quest that waits at the place where the ship is. A press goes on with the quest.</summary>
public sealed class HUDNotifier : Component
{
    private const double SwellTime = 0.25;

    private readonly List<QuestNotifier> _questNotifiers = [];
    private SceneObject notificationRoot = null!;

    /// <summary>The template of the bubbles.</summary>
    public string questNotifierPrefab { get; set; } = "QuestBubble";

    protected override void OnCreated()
    {
        var captain = Character.Get;
        this.Follow(UpdateNotifiers, captain.FreestandingQuestsChanged, captain.MissionsChanged, captain.QuestsChanged, captain.LocationChanged, captain.DestinationChanged);
    }

    private void UpdateNotifiers()
    {
        var place = Character.Get.location.place;
        var quests = string.IsNullOrEmpty(place) ? [] : Character.Get.GetQuestsForPOI(place, bFilterOutCompleted: true);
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
    }
}
