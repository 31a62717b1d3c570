using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Something for one of the crew to do.</summary>
internal sealed class ErrandRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    private const string Available = "available", Started = "started";

    /// <summary>One on which nobody is.</summary>
    public ErrandRecord(int id, int instance) : this(new JsonObject { ["id"] = id, ["event_instance_id"] = instance, ["state"] = Available, ["crew_id"] = 0, ["progress_speed"] = 0, ["bonus_chance"] = 0 })
    {
    }

    public string Title { get => Json.Text("title"); set => Set("title", value); }
    public string Description { set => Set("description", value); }
    public JsonObject Icon { set => Set("icon", value); }
    public int Level { set => Set("level", value); }
    public int Points { get => Json.Int("vp_rewards_amount"); set => Set("vp_rewards_amount", value); }

    /// <summary>The skills that it asks for, how many of them somebody needs, and the traits that make it quicker.</summary>
    public JsonNode Skills { get => Json["requirements"]!; set => Set("requirements", value); }
    public int Needed { get => Json.Int("min_req_threshold"); set => Set("min_req_threshold", value); }
    public JsonNode Traits { get => Json["bonus_traits"]!; set => Set("bonus_traits", value); }

    /// <summary>Who is on it; 0 for nobody.</summary>
    public int CrewId => Json.Int("crew_id");
    public bool IsStarted => Json.Text("state") == Started;
    public DateTimeOffset End => Moment.ReadDate(Json.Text("completion_time"));

    /// <summary>The chance, in percent, that it does more for the great errand.</summary>
    public int BonusChance => Json.Int("bonus_chance");

    public void Start(int crew, int speed, int chance, DateTimeOffset begin, DateTimeOffset end)
    {
        Set("crew_id", crew);
        Set("progress_speed", speed);
        Set("bonus_chance", chance);
        SetTime(begin, end);
        Set("state", Started);
    }

    public void Abandon()
    {
        Set("state", Available);
        Set("crew_id", 0);
    }

    /// <summary>Whoever is on it has left so much earlier.</summary>
    public void Hasten(TimeSpan time) => SetTime(Moment.ReadDate(Json.Text("start_time")) - time, End - time);

    private void SetTime(DateTimeOffset begin, DateTimeOffset end)
    {
        Set("start_time", Moment.Date(begin));
        Set("completion_time", Moment.Date(end));
    }
}
