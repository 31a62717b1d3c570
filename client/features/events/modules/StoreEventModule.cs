/// <summary>What is sold only while the event lasts.</summary>
public sealed class StoreEventModule : EventModule
{
    private const string EventShips = "event_ships";
    private static readonly Color _tone = Color.Parse("#8A5AD0");

    private readonly LayoutInsert storeLayout = null!;
    private readonly CanvasGroup goods = null!;

    private int _instanceId;

    /// <summary>The store whose goods are shown: those of events, or their ships.</summary>
    public string layout { get; set; } = "event";

    public override bool ValidFor(GameEvent shown) => layout != EventShips || shown.IsSkirmishPhase || shown.IsVoyagePhase;

    public override void Cleanup()
    {
        _instanceId = 0;
        goods.Alpha = 0;
        storeLayout.Close();
    }

    protected override void OnCreated() => storeLayout.OnContent.Add(ShowGoods);

    protected override void Show(GameEvent shown)
    {
        // It stays as it is while only the event's points change.
        if (_instanceId == shown.instance_id) return;
        _instanceId = shown.instance_id;
        storeLayout.Set(layout, null, () => Reopen(shown), shown.symbol);
        storeLayout.Open();
    }

    private void ShowGoods()
    {
        goods.Alpha = storeLayout.Tiles.Count > 0 ? 1 : 0;
        foreach (var tile in storeLayout.Tiles) tile.Paint(_tone, isMain: false);
    }

    private void Reopen(GameEvent shown)
    {
        _instanceId = 0;
        SetUp(shown);
    }
}
