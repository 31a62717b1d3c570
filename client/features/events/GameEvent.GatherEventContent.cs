public sealed partial class GameEvent
{
    /// <summary>Items that the player finds or crafts for those who need them.</summary>
    public sealed class GatherEventContent : EventContent
    {
        public List<AdventurePool> gather_pools = [];
        /// <summary>How much better some crew members are at crafting for the event, by their symbols.</summary>
        public Dictionary<string, float> crew_bonuses = [];
        /// <summary>Added to the chance of success when crafting, as a share.</summary>
        public float craft_bonus;
        public Cost? refresh_cost;
        public bool supports_boosts;

        public override ImageRef Icon => IconUnlessHybrid(GATHER_CONTENT_ICON);

        /// <summary>The orders for a goal.</summary>
        public AdventurePool? PoolForGoal(PhaseGoal goal) => gather_pools.Find(pool => pool.goal_index == goal.id);

        /// <summary>A phase with a single goal has nothing to choose.</summary>
        public override void OpenUI() => GatherQuestPanel.Open(new()
        {
            eventInstanceId = Parent!.instance_id,
            poolId = Parent.CurrentPhase is { NoGoalChoice: true } && gather_pools is [var only, ..] ? only.id : GatherPanelContext.NoPool,
        });

        public override void SetParent(GameEvent parent)
        {
            base.SetParent(parent);
            foreach (var pool in gather_pools) pool.SetParent(parent);
        }

        public override void Serialize(IStreamSerializer s)
        {
            base.Serialize(s);
            if (s.SerializeList("gather_pools", ref gather_pools) && Parent is { } parent)
            {
                SetParent(parent);
                parent.FireOnContentChanged();
            }
            s.SerializeOrEmpty("crew_bonuses", ref crew_bonuses);
            s.Serialize("craft_bonus", ref craft_bonus);
            s.Serialize("refresh_cost", ref refresh_cost);
            s.Serialize("supports_boosts", ref supports_boosts);
        }
    }

    /// <summary>The adventures for one goal of a phase.</summary>
    public sealed class AdventurePool : ISerializable
    {
        public int id;
        public List<GatherAdventure> adventures = [];
        public int goal_index;
        public List<Reward> rewards = [];
        /// <summary>The rewards of the few adventures that pay better.</summary>
        public List<Reward> golden_octopus_rewards = [];
        private GameEvent? _parent;

        public PhaseGoal? Goal => _parent?.CurrentPhaseGoals?.ElementAtOrDefault(goal_index);

        public void SetParent(GameEvent parent)
        {
            _parent = parent;
            foreach (var adventure in adventures) adventure.SetGameEvent(parent, this);
        }

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("id", ref id);
            s.SerializeList("adventures", ref adventures);
            s.Serialize("goal_index", ref goal_index);
            s.SerializeList("rewards", ref rewards);
            s.SerializeList("golden_octopus_rewards", ref golden_octopus_rewards);
        }
    }
}
