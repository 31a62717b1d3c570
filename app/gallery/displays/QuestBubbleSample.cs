/*
 * Shows up to four bubbles for quests of active missions and for freestanding ones.
 */
namespace App;

internal sealed class QuestBubbleSample : Sample
{
    protected override void Show()
    {
        // OfType drops the missions that have no current quest.
        var missions = Character.Get.GetActiveMissions().Select(mission => mission.current_quest).OfType<Quest>();
        // False sorts before true, so quests with a notifier icon come first.
        foreach (var quest in missions.Concat(Character.Get.freestandingQuests).OrderBy(quest => quest.notifier_icon is null).Take(4))
            Add<QuestNotifier>("QuestBubble").SetQuest(quest);
        Classes.Add(nameof(HUDNotifier));
    }
}
