using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>How far the captain has come.</summary>
internal sealed class CaptainRecord(JsonObject captain, Call? call = null) : WireRecord(captain, call)
{
    /// <summary>Set with the experience at which it begins and ends.</summary>
    public int Level
    {
        get => Json.Int("level");
        set
        {
            Set("level", value);
            Set("xp_for_current_level", Levels.ExperienceFor(value));
            Set("xp_for_next_level", Levels.ExperienceFor(value + 1));
        }
    }

    public int MaxLevel => Json.Int("max_level");
    public int Xp { get => Json.Int("xp"); set => Set("xp", value); }

    public static CaptainRecord Of(Call call) => new(call.Character, call);

    /// <summary>That of somebody who signs in only after this.</summary>
    public static CaptainRecord Untold(PlayerState player) => new(player.Character) { IsUntold = true };
}
