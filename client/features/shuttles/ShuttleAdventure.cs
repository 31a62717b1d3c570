[assembly: NetMsg.ObjectType<ShuttleAdventure>]

/// <summary>What a faction wants done, at a place of the star map.</summary>
public sealed class ShuttleAdventure : NetMsg.RootObject, ISerializable
{
    public int id;
    public string symbol = "";
    public string name = "";
    public int factionId;
    /// <summary>The archetype of the item that opens the mission; 0 when none is needed.</summary>
    public int token_archetype_id;
    public float challenge_rating;
    public int completes_in_seconds;
    public float x;
    public float y;
    public List<Shuttle> shuttles = [];

    public override string GetObjectTypeName() => "shuttle_adventure";

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.SerializeOrEmpty("symbol", ref symbol);
        s.SerializeOrEmpty("name", ref name);
        s.Serialize("faction_id", ref factionId);
        s.Serialize("token_archetype_id", ref token_archetype_id);
        s.Serialize("challenge_rating", ref challenge_rating);
        s.Serialize("completes_in_seconds", ref completes_in_seconds);
        s.Serialize("x", ref x);
        s.Serialize("y", ref y);
        var hasShuttles = s.SerializeList("shuttles", ref shuttles);
        if (s.isSaving) return;
        if (hasShuttles) shuttles.ForEach(shuttle => shuttle.SetAdventure(this));
        AfterLoad();
        Character.Get.DispatchShuttlesChangedEvent();
    }

    /// <summary>The shuttles of the mission are removed with it.</summary>
    public override void AfterDelete()
    {
        base.AfterDelete();
        shuttles.ForEach(shuttle => shuttle.AfterDelete());
        Character.Get.DispatchShuttlesChangedEvent();
    }

    public Faction? GetFaction() => Character.Get.FindFactionById(factionId);

    /// <summary>How many items the player has that open the mission.</summary>
    public int GetTokenCount() => Character.Get.GetItemCount(token_archetype_id);
}
