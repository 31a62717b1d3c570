using Game.Archetype;
using Game.CrewQuarters;

/// <summary>At the side of a screen: where an item can be got.</summary>
public sealed class ItemGetPanel : UIReactionRoot
{
    private ItemGetListDisplay _itemGetListDisplay = null!;

    /// <summary>The player has left it.</summary>
    public Signal OnClose { get; } = new();

    /// <inheritdoc cref="ItemGetListDisplay.OnFollowSource"/>
    public Signal OnFollowSource => _itemGetListDisplay.OnFollowSource;

    /// <param name="eventInstanceId">The event for which the item is sought.</param>
    public void Open(QuestContext context, ItemArchetype archetype, int? eventInstanceId = null)
    {
        Entered = true;
        _itemGetListDisplay.Populate(archetype, context, eventInstanceId);
    }

    public void Close() => Entered = false;

    public void Cleanup() => _itemGetListDisplay.CleanUp();

    protected override void OnExit()
    {
        Cleanup();
        OnClose.Raise();
    }
}
