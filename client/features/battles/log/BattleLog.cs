namespace ShipBattle.Log;

public enum EventType
{
    Fire,
    Hit,
    ActionStart,
    ActionEnd,
    ShieldRegen,
    RepairShield,
    RepairHull,
    HullRegen,
    ForceCooldown,
    Overcharge,
    DamageReflection,
}

public enum ActorType
{
    Player,
    Enemy,
}

/// <summary>All that happens in a battle, as the server gets it to check.</summary>
public sealed class BattleLog
{
    /// <summary>Under which it is kept what developers also want to read in the console: see <see cref="_echoes"/>.</summary>
    public const string EchoesKey = "cheats_console_battle_log_format";

    /// <summary>Enough for a battle of three minutes, so that writing needs no memory.</summary>
    private const int Capacity = 120_000;

    private readonly BattleClock _clock;
    private readonly SimpleJsonWriter _writer;
    private readonly float _startTime;
    /// <summary>What developers also want to read in the console: "f" for shots, "h" hits, "r" damage thrown back, "a" actions, "d" both ships as they begin.</summary>
    private readonly string _echoes = Account.Instance.HasAdmin ? Preferences.GetText(EchoesKey) : "";

    /// <param name="outdated">That of a battle nobody asks about any more: the new one is written in its room.</param>
    public BattleLog(BattleClock clock, BattleLog? outdated = null)
    {
        _clock = clock;
        _writer = outdated?._writer ?? new(Capacity);
        _writer.Clear();
        _startTime = clock.CurrentTime;
        _writer.StartArray();
    }

    public Logger MakeLogger(ActorType actor) => new(_writer, _clock, _startTime, actor, _echoes);

    public void Complete() => _writer.EndArray();

    public byte[] Build() => _writer.ToBytes();
}
