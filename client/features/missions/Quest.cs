using Conflict;

[assembly: NetMsg.ObjectType<Quest>]

/// <summary>One step of a mission. Its kind decides what opens.</summary>
public partial class Quest : NetMsg.RootObject, ISerializable
{
    public enum QuestType
    {
        ConflictQuest,
        NarrativeQuest,
        ShipBattleQuest,
        AnimationQuest,
        Invalid = 999,
    }

    public enum Status
    {
        Unstarted,
        Started,
        Completed,
    }

    /// <summary>Quests whose screens open only when the player asks for them, by symbol.</summary>
    public static readonly HashSet<string> autoOpenDisabledList = [];

    public QuestType type;
    public int id;
    public string? symbol;
    public string? name;
    public string? action;
    /// <summary>Where the quest is played. Null means anywhere.</summary>
    public string? placeSymbol;
    public Status status;
    public ImageRef? notifier_icon;
    public Intro? intro;
    /// <summary>The screens that a dialogue has reached, each with a comma behind it.</summary>
    public string? current_quest_path;
    public Mission? mission;
    public bool _isContinuum;

    public bool IsContinuum => _isContinuum;
    public bool isReplayableType => IsReplayable(type);

    /// <summary>The quest came in a reply for its caller alone; the store does not know it.</summary>
    public bool IsEphemeral { get; set; }

    public virtual bool AllowOpenAnywhere => placeSymbol is null;
    /// <summary>The quest's screen needs nothing from the server's answer to the start.</summary>
    public virtual bool CanOpenBeforeStartResponse => false;

    public static bool IsReplayable(QuestType type) => type is QuestType.ConflictQuest or QuestType.ShipBattleQuest;

    /// <summary>Makes the empty quest of the kind that a record names.</summary>
    public static Quest? QuestFactory(IDictionary<string, object?> data) =>
        data.TryGetValue("quest_type", out var value) && Enum.TryParse<QuestType>(value as string, out var type) ? type switch
        {
            QuestType.ConflictQuest => new ConflictQuest(),
            QuestType.NarrativeQuest => new NarrativeQuest(),
            QuestType.ShipBattleQuest => new ShipBattleQuest(),
            QuestType.AnimationQuest => new AnimationQuest(),
            _ => null,
        } : null;

    /// <summary>The quest out of an answer for its caller alone.</summary>
    public static T From<T>(NetMsg.Response reply) where T : Quest, new()
    {
        var quest = new T { IsEphemeral = true };
        reply.DeserializeInto(quest);
        return quest;
    }

    public static void DisableAutoOpen(string questSymbol) => autoOpenDisabledList.Add(questSymbol);

    [ForgetsPlayer]
    internal static void Reset() => autoOpenDisabledList.Clear();

    public override string GetObjectTypeName() => "quest";

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeEnum("quest_type", ref type);
        s.Serialize("id", ref id);
        s.Serialize("symbol", ref symbol);
        s.Serialize("name", ref name);
        s.Serialize("action", ref action);
        s.Serialize("place", ref placeSymbol);
        var before = status;
        s.SerializeEnum("status", ref status);
        s.Serialize("notifier_icon", ref notifier_icon);
        s.Serialize("intro", ref intro);
        s.Serialize("current_quest_path", ref current_quest_path);
        s.Serialize("continuum", ref _isContinuum);
        SerializeKind(s);
        if (status != before) Character.Get.DispatchQuestChangedEvent();
        if (!IsEphemeral) AfterLoad();
    }

    public override void AfterDelete()
    {
        base.AfterDelete();
        FireEvent("QuestCompleted");
        status = Status.Completed;
    }

    public virtual bool CanRedeemAt(string place) => status != Status.Completed;

    public NavMap.Place? FindPlace() => Character.Get.navMap?.FindPlace(placeSymbol);

    private void FireEvent(string name) => TutorialStateMachineManager.Instance.FireEvent(name, ("symbol", symbol), ("mission", mission?.symbol));

    /// <summary>The keys of the kind of quest.</summary>
    protected virtual void SerializeKind(IStreamSerializer s) { }
}
