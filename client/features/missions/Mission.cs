/*
 * Holds one mission as the server describes it and tells the rest of the game when it changes.
 * Serialize loads and saves the fields; on loading it also ties the quests to the mission, fires
 * the action that waits for the next quest, and then announces the change. AfterDelete treats a
 * removed mission as completed and fires the same action. Disputes and events are kept only as ids
 * and looked up through the character when needed.
 */
using Timeline;

[assembly: NetMsg.ObjectType<Mission>]

/// <summary>A chapter of the story, or another kind of mission: its quests, and the one to play now.</summary>
public sealed partial class Mission : NetMsg.RootObject, ISerializable
{
    public enum State
    {
        Unstarted,
        Started,
        Completed,
    }

    /// <summary>The mission has been loaded.</summary>
    public bool valid;
    public int id;
    public string? symbol;
    public State state;
    public bool main_story;
    public int episode;
    public string? episode_title;
    public ImageRef? episode_portrait;
    public bool exclude_from_timeline;
    public string? description;
    public Vector2 marker;
    public ImageRef? marker_icon;
    public int stars_earned;
    public int total_stars;
    public int characterXpReward;
    public List<Reward>? lootRewards;
    /// <summary>The price of resetting the claimed jackpots, which can then be won anew.</summary>
    public int rewardsResetCost;
    public int dispute_id;
    /// <summary>Null until the server has sent the whole mission.</summary>
    public List<ReplayableQuest>? quests;
    /// <summary>
    /// Loaded under its own key, apart from quests, so its entry in that list is found by id, as
    /// HasReached does.
    /// </summary>
    public Quest? current_quest;
    public MissionType type;
    public int event_id;
    public int event_phase_start;
    public int event_phase_end = -1;

    public Signal Changed { get; } = new();

    public bool IsStandard => type == MissionType.Standard;
    public bool IsCadetChallenge => type == MissionType.Cadet;
    public bool IsExpedition => type == MissionType.Expedition;
    public bool IsContinuum => type == MissionType.Continuum;
    public bool ShowQuests => IsStandard;
    public bool IsActive => state == State.Started;

    /// <summary>Whether the captain only knows of it, since he has asked where something is found. It neither waits for him nor can it be played.</summary>
    public bool IsHearsay => this is { state: State.Unstarted, current_quest: null } && Character.Get.missionFetcher.HasBrought(this);

    /// <summary>
    /// Searches the character's disputes on each call; null when the id is 0 or no dispute has it.
    /// </summary>
    public Dispute? GetDispute() => dispute_id == 0 ? null : Character.Get.disputes.Find(dispute => dispute.id == dispute_id);

    /// <summary>What the event of an expedition offers, while the phases of this mission run.</summary>
    public T? FindEventContentStrict<T>() where T : GameEvent.EventContent =>
        Character.Get.FindEvent(event_id)?.GetPhaseContentStrict<T>(event_phase_start, event_phase_end);

    public override string GetObjectTypeName() => "mission";

    public void Serialize(IStreamSerializer s)
    {
        // Turns true with the first load and stays so; saving leaves it unchanged.
        valid |= s.isLoading;
        s.Serialize("id", ref id);
        s.Serialize("main_story", ref main_story);
        s.Serialize("symbol", ref symbol);
        s.Serialize("episode", ref episode);
        s.Serialize("episode_title", ref episode_title);
        s.Serialize("episode_portrait", ref episode_portrait);
        s.Serialize("exclude_from_timeline", ref exclude_from_timeline);
        s.Serialize("description", ref description);
        s.Serialize("marker", ref marker);
        s.Serialize("marker_icon", ref marker_icon);
        s.Serialize("stars_earned", ref stars_earned);
        s.Serialize("total_stars", ref total_stars);
        // Kept so that completion is announced only on the step into Completed. Loading a
        // completed mission again announces nothing, but a new object starts as Unstarted, so its
        // first load as Completed does.
        var before = state;
        s.SerializeEnum("state", ref state);
        s.Serialize("character_xp_reward", ref characterXpReward);
        s.SerializeList("loot_rewards", ref lootRewards);
        s.Serialize("rewards_reset_cost", ref rewardsResetCost);
        s.Serialize("dispute_id", ref dispute_id);
        s.SerializeEnum("type", ref type);
        s.Serialize("event_id", ref event_id);
        s.Serialize("event_phase", ref event_phase_start);
        s.Serialize("event_phase_max", ref event_phase_end);
        // Has to follow the fields above: SetContinuum depends on type, and the action fired in
        // there may read type, event_id and dispute_id at once.
        SerializeQuests(s);
        // Saving changes nothing, so listeners hear only of loads.
        if (s.isSaving) return;

        var character = Character.Get;
        character.DispatchMissionChangedEvent();
        if (before != State.Completed && state == State.Completed) character.DispatchMissionCompleted(this);
        Changed.Raise();
        AfterLoad();
    }

    public override void AfterDelete()
    {
        base.AfterDelete();
        var before = state;
        // State and current_quest change before the waiting action fires. If the finished quest
        // were still the current one, Continue would only register itself again and wait for a
        // reply.
        state = State.Completed;
        current_quest?.AfterDelete();
        current_quest = null;
        FireAfterQuestComplete();
        if (before != State.Completed) Character.Get.DispatchMissionCompleted(this);
    }

    private void SerializeQuests(IStreamSerializer s)
    {
        // An explicit null from the server empties the list. The mission then no longer counts as
        // complete for MissionFetcher, which asks for it again when somebody needs it.
        if (s.isLoading && s.HasKey("quests") && s.GetValue("quests") is null)
        {
            quests = null;
        }
        else if (s.SerializeList("quests", ref quests) && quests is not null)
        {
            foreach (var quest in quests)
            {
                quest.SetMission(this);
                quest.SetContinuum(IsContinuum);
            }
        }

        // When this gives false, the waiting action is kept for a later load and no quest change
        // is announced.
        if (!s.SerializePolymorphic("current_quest", ref current_quest, Quest.QuestFactory) || s.isSaving) return;
        // The link is set before the action fires, since that may resume this very quest. Without
        // a current quest nothing is assigned, but the action still fires.
        current_quest?.mission = this;
        FireAfterQuestComplete();
        Character.Get.DispatchQuestChangedEvent();
    }
}
