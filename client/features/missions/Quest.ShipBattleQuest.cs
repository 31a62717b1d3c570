/*
 * Adds to a quest the data of a ship battle: a lock, and mastery levels that each name an
 * opponent.
 */
using ShipBattle;

public partial class Quest
{
    public sealed partial class ShipBattleQuest : Quest
    {
        public bool locked;
        public Mastery[]? mastery_levels;

        /// <summary>
        /// Only the first level's rewards are told; with a null or empty list, just those that the
        /// mission adds.
        /// </summary>
        public override Task ShowIntroAsync(bool force) => TellIntroAsync(force, mastery_levels?.FirstOrDefault());

        protected override void SerializeKind(IStreamSerializer s)
        {
            s.Serialize("locked", ref locked);
            s.SerializeArray("mastery_levels", ref mastery_levels);
        }

        public sealed class Mastery : QuestMastery
        {
            public OpponentInfo? opponent;

            public override void Serialize(IStreamSerializer s)
            {
                base.Serialize(s);
                s.Serialize("opponent", ref opponent);
            }
        }
    }
}
