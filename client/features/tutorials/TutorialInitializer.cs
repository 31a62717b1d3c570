/// <summary>Brings the player's tutorials at the sign-in, and tells the server how far the player comes in them.</summary>
public sealed class TutorialInitializer : ITutorialStateStorage, ISerializable
{
    private Action? _onInitialized;

    /// <summary>Calls back when the tutorials are there. If the server doesn't answer, the player can ask it again.</summary>
    public void Initialize(Action? onInitialized)
    {
        _onInitialized = onInitialized;
        FetchTutorials();
    }

    public string? GetTutorialState(string tutorial) => Character.Get.GetTutorialState(tutorial);

    public void SetTutorialState(string tutorial, string state) =>
        NetMsg.Post("tutorial/set_state/").Param("symbol", tutorial).Param("state", state)
            .OnSuccess(reply => TutorialManager.instance.QueueCommands(GiftCommand.In(reply), tutorial, state)).Send();

    public void Serialize(IStreamSerializer s)
    {
        List<TutorialStateMachine> tutorials = [];
        s.SerializeList("tutorials", ref tutorials);
        foreach (var tutorial in tutorials)
        {
            TutorialStateMachineManager.Instance.Register(tutorial);
            tutorial.Initialize(this);
        }
        List<EventArgs> events = [];
        s.SerializeList("events", ref events);
        foreach (var what in events) what.Fire();
    }

    private void FetchTutorials() => NetMsg.Get("tutorial/list/").OnSuccess(OnTutorialsFetched).OnError(OnTutorialsFetchFailed).Send();

    private void OnTutorialsFetched(NetMsg.Response reply)
    {
        reply.DeserializeInto(this);
        _onInitialized?.Invoke();
    }

    private void OnTutorialsFetchFailed(NetMsg.Response reply) => ErrorPanel.DoStandardError(reply, FetchTutorials, null);

    /// <summary>Something that has happened on the server.</summary>
    private sealed class EventArgs : ISerializable
    {
        private Dictionary<string, string>? args;

        public void Serialize(IStreamSerializer s) => s.SerializeDictionary("args", ref args);

        public void Fire()
        {
            if (args is not null) TutorialStateMachineManager.Instance.FireEvent(args);
        }
    }
}
