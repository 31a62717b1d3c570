using System.Globalization;
using Timeline;

/// <summary>Where an item can be got.</summary>
public abstract class ItemSource : ISerializable
{
    public enum Type
    {
        Conflict,
        ShuttleToken,
        ShipBattle,
        ConflictJackpot,
    }

    public Type type;
    public int id;
    public string name = "";
    /// <summary>How much of the item the player gets for the energy spent.</summary>
    public float energyQuotient;
    public int chance_grade;

    /// <summary>Makes the empty source that a record describes; null for a type that this client does not know.</summary>
    public static ItemSource? Factory(IDictionary<string, object?> data)
    {
        // The type is a number as a rule; parsing takes names as well.
        if (!Enum.TryParse<Type>(Convert.ToString(data.TryGetValue("type", out var value) ? value : null, CultureInfo.InvariantCulture), out var type)) return null;
        return type switch
        {
            Type.Conflict or Type.ShipBattle => new QuestSource(),
            Type.ShuttleToken => new TokenSource(),
            Type.ConflictJackpot => new JackpotSource(),
            _ => null,
        };
    }

    public virtual void Serialize(IStreamSerializer s)
    {
        s.SerializeEnum("type", ref type);
        s.Serialize("id", ref id);
        s.SerializeOrEmpty("name", ref name);
        s.Serialize("energy_quotient", ref energyQuotient);
        s.Serialize("chance_grade", ref chance_grade);
    }

    /// <summary>A quest that gives the item as a reward.</summary>
    public class QuestSource : ItemSource
    {
        /// <summary>The symbol of the quest's place on the star map.</summary>
        public string place = "";
        public int mission = -1;
        public int dispute = -1;
        public Quest.MasteryLevel mastery;

        /// <summary>The place has a name for the player.</summary>
        public bool PlaceKnown => !string.IsNullOrEmpty(Character.Get.navMap?.FindPlace(place)?.displayName);
        public bool PlaceUnknown => !PlaceKnown;

        public Dispute.History? DisputeHistory => Character.Get.disputeHistories.Find(history => history.id == dispute);
        public Dispute? Dispute => Character.Get.disputes.Find(running => running.descId == dispute);

        public override void Serialize(IStreamSerializer s)
        {
            base.Serialize(s);
            s.SerializeOrEmpty("place", ref place);
            s.Serialize("mission", ref mission);
            s.Serialize("dispute", ref dispute);
            s.SerializeEnum("mastery", ref mastery);
        }
    }

    /// <summary>A challenge of a quest that gives the item when it goes very well.</summary>
    public sealed class JackpotSource : QuestSource
    {
        public int challengeId;
        public Skill challengeSkill;
        public int challengeDifficultyAndThreshold;

        public override void Serialize(IStreamSerializer s)
        {
            base.Serialize(s);
            s.Serialize("challenge_id", ref challengeId);
            s.SerializeEnum("challenge_skill", ref challengeSkill);
            s.Serialize("challenge_difficulty", ref challengeDifficultyAndThreshold);
        }
    }

    /// <summary>A shuttle mission, which the token with this id opens.</summary>
    public sealed class TokenSource : ItemSource
    {
        public bool HasTokens => Character.Get.GetItemCount(id) > 0;
    }

    /// <summary>What a row of a list of sources shows.</summary>
    public sealed class DisplayRec
    {
        public ItemSource? source;
        public Mission? mission;
        public ReplayableQuest? questOverview;
    }
}
