using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A phase in which single crew members go on errands.</summary>
internal sealed class ErrandsRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    public GreatErrandRecord Great { get => new(Json["main_mission"]!.AsObject(), Owner); set => Set("main_mission", value.Json); }

    public IReadOnlyList<ErrandRecord> Errands
    {
        get => [.. Json["missions"].Objects().Select(errand => new ErrandRecord(errand, Owner) { IsUntold = IsUntold })];
        set => Set("missions", new JsonArray([.. value.Select(errand => errand.Json)]));
    }

    /// <summary>The energy for which somebody leaves.</summary>
    public int Price { get => Json.Int("start_mission_cost"); set => Set("start_mission_cost", value); }

    /// <summary>The prices of other errands, and of waking somebody.</summary>
    public JsonObject ExchangePrice { get => Json["reroll_cost"]!.AsObject(); set => Set("reroll_cost", value); }
    public JsonObject WakingPrice { get => Json["galaxy_cooldown_reset_cost"]!.AsObject(); set => Set("galaxy_cooldown_reset_cost", value); }

    /// <summary>The energy that saves so many seconds of waiting.</summary>
    public (int Seconds, int Energy) Haste
    {
        get => (Json.Int("skip_mission_cost_interval"), Json.Int("skip_mission_cost_per_interval"));
        set
        {
            Set("skip_mission_cost_interval", value.Seconds);
            Set("skip_mission_cost_per_interval", value.Energy);
        }
    }

    /// <summary>How much there is to do on each errand, and the seconds in which somebody does as much as their speed.</summary>
    public int Work { get => Json.Int("completion_progress"); set => Set("completion_progress", value); }
    public int Interval { get => Json.Int("passive_progress_interval"); set => Set("passive_progress_interval", value); }

    public JsonNode FavouredCrew { get => Json["featured_crews"]!; set => Set("featured_crews", value); }
    public JsonNode FavouredTraits { get => Json["featured_traits"]!; set => Set("featured_traits", value); }

    /// <summary>The chances, in percent, that somebody does more for the great errand: anybody's, that of favoured crew, and with favoured traits.</summary>
    public int LeastChance { get => Json.Int("main_mission_bonus_chance_min"); set => Set("main_mission_bonus_chance_min", value); }
    public int CrewChance { get => Json.Int("featured_crew_bonus_chance"); set => Set("featured_crew_bonus_chance", value); }
    public int TraitChance { get => Json.Int("featured_trait_bonus_chance"); set => Set("featured_trait_bonus_chance", value); }

    /// <summary>By how much these grow with each time that it didn't happen.</summary>
    public int ChanceGrowth { get => Json.Int("bonus_chance_inc"); set => Set("bonus_chance_inc", value); }

    /// <summary>How much more it then is.</summary>
    public int MoreProgress { set => Set("main_mission_progress_bonus", value); }

    public void Add(ErrandRecord errand) => Add("missions", errand);

    /// <summary>Answers with the errands as they are, for who has changed them.</summary>
    public void Tell() => Call.Ephemeral("galaxy_missions", Json["missions"]);
}
