/*
 * Leads from the id that came with a reward to the player's own crew member, open pack or behold
 * roll, looked up through the current Character at each call. The id does not tell which of these
 * it names, so the caller picks the getter by the reward's type.
 */
using Game.Behold;

public partial class Reward
{
    /// <summary>The player's object that a reward granted.</summary>
    public sealed class Instance : ISerializable
    {
        public long id;

        public void Serialize(IStreamSerializer s) => s.Serialize("id", ref id);

        public OwnedCrew? GetCrew() => Character.Get.FindCrew((int)id);
        public OpenPack? GetOpenPack() => Character.Get.FindOpenPack((int)id);
        public BeholdRewardRoll? GetBeholdRewardRoll() => Character.Get.BeholdRewardRolls.Find(roll => roll.id == id);
    }
}
