/// <summary>The items that something takes. Their key stands among those of the record that asks for them.</summary>
public sealed class Demands : ISerializable
{
    private Demand[] _demands = [];

    public int Length => _demands.Length;

    /// <summary>The player has them all. Demands for the same item add up.</summary>
    public bool Satisfied => _demands.GroupBy(demand => demand.archetypeId)
        .All(same => Character.Get.GetItemCount(same.Key) >= same.Sum(demand => (long)demand.count));

    public Demand this[int index] => _demands[index];

    public void Serialize(IStreamSerializer s) => s.SerializeArray("demands", ref _demands);

    public sealed class Demand : ISerializable
    {
        public int archetypeId;
        public int count;

        public Demand() { }
        public Demand(int archetypeId, int count) => (this.archetypeId, this.count) = (archetypeId, count);

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("archetype_id", ref archetypeId);
            s.Serialize("count", ref count);
        }
    }
}
