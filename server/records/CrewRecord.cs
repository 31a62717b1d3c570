using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Somebody of a player's crew.</summary>
internal sealed partial class CrewRecord(JsonObject json, Call? call = null) : WearerRecord(json, call)
{
    public const string List = "crew";

    private static readonly string[] _public = ["id", "symbol", "level", "rarity", "xp", "skills"];
    private static readonly string[] _learnt = ["level", "xp", "xp_for_current_level", "xp_for_next_level"];
    private static readonly string[] _growing = ["rarity", .. _learnt, "equipment_rank", "equipment_slots", "equipment", KeptKey, "skills", "base_skills"];

    private const string KeptKey = "kept_bonuses", Fusions = "fuses_with";

    public int ArchetypeId => Json.Int("archetype_id");
    public string Symbol => Json.Text("symbol");
    public string Name => Json.Text("name");
    public string ShortName => Json.Text("short_name");

    public int Rarity { get => Json.Int("rarity"); set => Set("rarity", value); }
    public int MaxRarity => Json.Int("max_rarity");

    /// <summary>Set with the experience at which it begins and ends.</summary>
    public int Level
    {
        get => Json.Int("level");
        set
        {
            Set("level", value);
            Set("xp_for_current_level", Levels.ExperienceFor(value));
            // Behind the highest one no other follows.
            Set("xp_for_next_level", Math.Min(Levels.ExperienceFor(value + 1), MaxXp));
        }
    }

    public int MaxLevel => Json.Int("max_level");
    public int Xp { get => Json.Int("xp"); set => Set("xp", value); }
    public int MaxXp => Json.Int("max_xp");

    /// <summary>With what the captain's buffs add to them.</summary>
    public JsonObject Skills { get => Json["skills"]!.AsObject(); set => Set("skills", value); }
    public Ability AbilityIn(string skill) => new(Skills[skill]);
    public IEnumerable<(string Skill, Ability Ability)> Abilities => Skills.Select(skill => (skill.Key, new Ability(skill.Value)));

    public JsonObject BaseSkills { get => Json["base_skills"]!.AsObject(); set => Set("base_skills", value); }
    public IEnumerable<string> Traits => Json["traits"].Texts();

    /// <summary>The one that counts at a battle station, of somebody whom the world has.</summary>
    public string StrongestSkill => Json.Text("strongest_skill");

    /// <summary>Who comes of somebody whom the world has together with somebody else; null for nobody.</summary>
    public string? FusedWith(string other) => (string?)Json[Fusions]?[other];

    /// <summary>What the crew member brings to every voyage.</summary>
    public int Antimatter => Json.Int("antimatter_bonus", 0);

    public int EquipmentRank { get => Json.Int("equipment_rank"); set => Set("equipment_rank", value); }
    public int MaxEquipmentRank => Json.Int("max_equipment_rank");
    public IEnumerable<EquipmentSlotRecord> Slots => EquipmentSlots.Objects().Select(slot => new EquipmentSlotRecord(slot));
    public JsonArray EquipmentSlots { get => Json["equipment_slots"]!.AsArray(); set => Set("equipment_slots", value); }

    /// <summary>What is worn, each piece as its slot and its item.</summary>
    public JsonArray Equipment { get => Json["equipment"]!.AsArray(); set => Set("equipment", value); }

    /// <summary>Answers with what is in each slot. Clients keep what was there until they hear of it.</summary>
    public void ShowEquipment(JsonArray pieces) => Call.Show(Json, "equipment", pieces);

    /// <summary>By how much more earlier equipment has raised each skill than what is worn in its place today. No client hears of it.</summary>
    public JsonNode? Kept { get => Json[KeptKey]; set => Set(KeptKey, value?.DeepClone()); }

    /// <summary>What the crew member does now, one of <see cref="CrewStatus"/>, and with whom or what.</summary>
    public string Status { get => Json.Text("active_status"); set => Set("active_status", value); }
    public int StatusId { get => Json.Int("active_id", 0); set => Set("active_id", value); }
    public int Seat { get => Json.Int("active_index", 0); set => Set("active_index", value); }
    public bool IsIdle => Status == CrewStatus.Idle;

    public bool IsOn(ShuttleRecord shuttle) => Status == CrewStatus.OnShuttle && StatusId == shuttle.Id;

    /// <summary>Leaves on a shuttle or a voyage.</summary>
    public void Leave(string status, int id, int seat) => (Status, StatusId, Seat) = (status, id, seat);

    /// <summary>Whether the crew member has a battle station, and which one. They keep it whatever else they are busy with.</summary>
    public bool IsSeated => Json.Text("passive_status") == "InBattleStation";
    public int Station => Json.Int("passive_index");

    /// <summary>What the crew member does there, and what their equipment does for the ship.</summary>
    public ActionRecord Action { get => new(Json["action"]!.AsObject()) { IsUntold = Json.Parent is null }; set => Set("action", value.Json); }
    public JsonObject ShipBonus { get => Json["ship_battle"]!.AsObject(); set => Set("ship_battle", value); }

    /// <summary>The same with more effect there.</summary>
    public CrewRecord Strengthened(int by)
    {
        var better = new CrewRecord(Json.DeepClone().AsObject());
        better.Action.Bonus += by;
        return better;
    }

    public bool IsFavorite { get => Json.Is("favorite"); set => Set("favorite", value); }

    /// <summary>Has left, and can still be called back.</summary>
    public bool IsDismissed { get => Json.Is("in_buy_back_state"); set => Set("in_buy_back_state", value); }

    /// <summary>When somebody without a bunk leaves, or a dismissed one for good.</summary>
    public DateTimeOffset? Leaves { get => MomentOf("expires_in"); set => Set("expires_in", value is { } moment ? Moment.CountDown(moment) : null); }

    /// <summary>Is there only while the game is being taught.</summary>
    public bool IsTeacher => Json.Is("npe");

    /// <summary>Which captain was the first to bring somebody like this to the top, and when.</summary>
    public JsonObject? FirstCaptain { set => Set("cap_achiever", value); }

    public static IEnumerable<CrewRecord> Of(JsonObject character, Call? call = null) => character[List].Objects().Select(member => new CrewRecord(member, call));

    /// <summary>The crew of somebody who signs in only after this.</summary>
    public static IEnumerable<CrewRecord> Untold(PlayerState player) => player.Character[List].Objects().Select(member => new CrewRecord(member) { IsUntold = true });

    /// <summary>All people whom there are, as the world has them. Their ids are those of their kinds.</summary>
    public static IEnumerable<CrewRecord> All(World world) => world[List].Objects().Select(archetype => new CrewRecord(archetype));

    public CrewRecord Archetype(World world) => new(world[List].WithId(ArchetypeId)!);

    /// <summary>Knows all that another has learnt.</summary>
    public void LearnFrom(CrewRecord other) => Copy(other, _learnt);

    /// <summary>Becomes as good as another in everything that grows.</summary>
    public void CatchUpWith(CrewRecord other) => Copy(other, _growing);

    /// <summary>What other captains may know.</summary>
    public JsonObject ForOthers() => new(_public.Select(key => KeyValuePair.Create(key, Json[key]?.DeepClone())));

    /// <summary>Answers with what is worn from the continuum, and with what follows from it.</summary>
    public void ShowRelikits() => Call.Repeat(Json, "relikit", "relikit_expiration", "skills", "base_skills");

    /// <param name="captain">Whose ship it is.</param>
    public void Sit(int captain, int station)
    {
        Set("passive_status", "InBattleStation");
        Set("passive_id", captain);
        Set("passive_index", station);
    }

    public void Stand() => Set("passive_status", "Idle");

    private void Copy(CrewRecord other, string[] keys)
    {
        foreach (var key in keys)
            Set(key, other.Json[key]?.DeepClone());
    }
}

/// <summary>What somebody of the crew can be busy with.</summary>
internal static class CrewStatus
{
    public const string Idle = "Idle";
    public const string OnShuttle = "OnShuttle";
    public const string OnVoyage = "OnVoyage";
    public const string InConflict = "InConflict";
}
