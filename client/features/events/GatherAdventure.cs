/// <summary>Somebody who needs a few items, and gives points for an event.</summary>
public sealed class GatherAdventure : ISerializable
{
    public int id;
    public string name = "";
    public string description = "";
    public Demands demands = new();
    /// <summary>The adventure pays the better rewards of its pool.</summary>
    public bool golden_octopus;

    public GameEvent? gameEvent { get; private set; }
    public GameEvent.AdventurePool? pool { get; private set; }

    public bool Satisfied => demands.Satisfied;

    public int VictoryPointReward =>
        Reward.FlattenAndSort(golden_octopus ? pool?.golden_octopus_rewards : pool?.rewards, out var quantities).FirstOrDefault(reward => reward.type == Reward.Type.Event)
            is { } points ? quantities[points] : 0;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.SerializeOrEmpty("name", ref name);
        s.SerializeOrEmpty("description", ref description);
        demands.Serialize(s);
        s.Serialize("golden_octopus", ref golden_octopus);
    }

    public void SetGameEvent(GameEvent parent, GameEvent.AdventurePool pool) => (gameEvent, this.pool) = (parent, pool);

    /// <summary>Hands the items over, if the player has them and the event goes on; else it gives null.</summary>
    public async Task<NetMsg.Response?> Complete() => Satisfied && gameEvent is { CurrentPhase: { } phase } && pool is not null
        ? await GatherMessages.Complete(gameEvent.instance_id, phase.index, pool.id, id).SendAsync(lockUI: true)
        : null;
}
