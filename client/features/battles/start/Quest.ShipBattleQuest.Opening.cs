public partial class Quest
{
    /// <remarks>A battle opens with the choice of its level and of who serves at the stations.</remarks>
    public sealed partial class ShipBattleQuest
    {
        public override bool OpenUI(MasteryLevel mastery) => OpenUI(MissionQuestContext.ForQuest(this), mastery);

        public override bool OpenUI(QuestContext context, MasteryLevel mastery)
        {
            if (!CanOpenUI(mastery)) return false;
            ShipBattleStartPanel.OpenForQuest(this, context, autostart: false, mastery);
            return true;
        }
    }
}
