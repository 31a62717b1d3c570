public sealed partial class GameEvent
{
    /// <summary>Shuttle missions for the factions of the event.</summary>
    public sealed class ShuttleEventContent : EventContent
    {
        public ShuttleOverride[]? shuttles;

        public override bool IsUnderWay => Character.Get.AllShuttles().Exists(shuttle => shuttle.state != Shuttle.State.Revealed && shuttle.gameEventData?.gameEvent == Parent);

        public override ImageRef Icon => IconUnlessHybrid(SHUTTLE_CONTENT_ICON);

        public override void SetParent(GameEvent parent)
        {
            base.SetParent(parent);
            foreach (var shuttle in shuttles ?? []) shuttle.gameEvent = parent;
        }

        public override void Serialize(IStreamSerializer s)
        {
            base.Serialize(s);
            if (!s.SerializeArray("shuttles", ref shuttles) || !s.isLoading) return;
            if (shuttles is not []) NetMsg.Response.ScheduleAfterDeserialize(static () => Character.Get.MeetShuttleEvent());
            // Without any, no mission counts for the event any more.
            else if (Parent is { } over) NetMsg.Response.ScheduleAfterDeserialize(() => Character.Get.ForgetShuttleEvent(over));
        }

        /// <summary>Leads to the faction whose missions count first.</summary>
        public override void OpenUI() => ShuttleBayPanel.OpenToFaction(Character.Get.FindFactionForToken(shuttles?.FirstOrDefault()?.token ?? 0)?.id ?? 0);
    }

    /// <summary>How the event changes the shuttle missions of one faction.</summary>
    public sealed class ShuttleOverride : ISerializable
    {
        /// <summary>The faction's shuttle token.</summary>
        public int token;
        public bool allow_borrow;
        public Dictionary<string, float> crew_bonuses = [];
        public Reward[]? shuttle_mission_rewards;
        /// <summary>How long a mission takes that a token brings.</summary>
        public int completes_in_seconds;
        public GameEvent? gameEvent;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("token", ref token);
            s.Serialize("allow_borrow", ref allow_borrow);
            s.SerializeOrEmpty("crew_bonuses", ref crew_bonuses);
            s.SerializeArray("shuttle_mission_rewards", ref shuttle_mission_rewards);
            s.Serialize("completes_in_seconds", ref completes_in_seconds);
        }

        /// <summary>The points of a mission whose crew are back in so many seconds; null when they come too late.</summary>
        public Reward? FindPoints(float seconds) => gameEvent?.CountsShuttles(Character.Get.FindFactionForToken(token), seconds) != true ? null
            : shuttle_mission_rewards?.FirstOrDefault(reward => reward.type == Reward.Type.Event);
    }
}
