using Engine;

namespace App;

/// <summary>A mission in its middle, with the victory that it leads to.</summary>
internal sealed class TimelineSample : Sample
{
    public override bool Happens => true;

    protected override void Show()
    {
        var captain = Character.Get;
        if (captain.GetMissionBySymbol("first_light") is not { quests: { } quests } || captain.GetKnownDisputes() is not [{ } dispute, ..]) return;
        // Again from the second quest on, as a new captain sees it.
        List<Timeline.ReplayableQuest> again = [.. quests, .. quests];
        Mission mission = new() { quests = [.. again.Select((quest, i) => Copy(quest, isLocked: i > 1))] };
        var timeline = Add<TimelineDisplay>("Timeline", width: 1200, height: 324);
        timeline.Set(new(dispute, mission, null, null, Quest.MasteryLevel.Standard));
        timeline.ScrollToQuest(0);
    }

    private static Timeline.ReplayableQuest Copy(Timeline.ReplayableQuest quest, bool isLocked) => new()
    {
        id = quest.id, symbol = quest.symbol, name = quest.name, questType = quest.questType, locked = isLocked, masteryLevels = quest.masteryLevels, timeline_icon = quest.timeline_icon,
    };
}
