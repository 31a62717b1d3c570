/*
 * Writes the events of one ship as JSON objects into the array that BattleLog opens and closes.
 * Both ships' loggers share one writer, so events stand in the order of the calls, and "a" tells
 * whose each is. An event is begun by Start, which writes its type, time and actor, and must be
 * closed before the next begins: by End, which can also echo it to the console, or by one of the
 * Write overloads, which never do.
 */
using Core.Serialization.SmallerJSON;

namespace ShipBattle.Log;

/// <summary>Writes what happens to one ship into the log of the battle.</summary>
public sealed class Logger(SimpleJsonWriter writer, BattleClock clock, float startTime, ActorType actor, string echoes)
{
    /// <summary>The ship as it enters the battle. Only developers read it: the server has made it.</summary>
    public void Describe(UnitSpec ship)
    {
        // Goes to the console alone; nothing is added to the log.
        if (echoes.Contains('d')) ConsoleLog.Print($"{actor}: {Json.Serialize(JsonSerializable.Serialize(ship))}");
    }

    public void LogFire(FireEvent shot)
    {
        Start(EventType.Fire);
        // Action 0 is a real index and is written; the default of -1 leaves "i" out.
        if (shot.IsDirectAttack) writer.WriteInt("i", shot.directAttackAction);
        // A suppressed shot has "n" in place of its rolls, and no shot id either.
        if (shot.suppressed) writer.WriteInt("n", 1);
        else WriteRolls(shot);
        End('f');
    }

    public void LogHit(int shotId, long damage, bool shieldsDisrupted, long hullDamage)
    {
        Start(EventType.Hit);
        // The short keys depend on the event: "s" is a shot id here, but seconds in Overcharge and
        // the shields in ShieldRegen.
        writer.WriteInt("s", shotId);
        writer.WriteLong("d", damage);
        if (shieldsDisrupted) writer.WriteInt("sd", 1);
        writer.WriteLong("hd", hullDamage);
        End('h');
    }

    public void LogReflected(int shotId, long damage, long reflected, bool shieldsDisrupted)
    {
        Start(EventType.DamageReflection);
        writer.WriteInt("s", shotId);
        writer.WriteLong("ed", damage);
        writer.WriteLong("rd", reflected);
        if (shieldsDisrupted) writer.WriteInt("sd", 1);
        End('r');
    }

    public void LogActionStart(int action, int chargePhase)
    {
        Start(EventType.ActionStart);
        writer.WriteInt("i", action);
        // Phase 0 is left out, so an entry without "p" means no charge phase above zero.
        if (chargePhase > 0) writer.WriteInt("p", chargePhase);
        End('a');
    }

    public void LogActionEnd(int action)
    {
        Start(EventType.ActionEnd);
        writer.WriteInt("i", action);
        End('a');
    }

    public void LogForceCooldown(int action) => Write(EventType.ForceCooldown, action);
    public void LogOvercharge(int action, int seconds) => Write(EventType.Overcharge, action, "s", seconds);
    public void LogHullRepair(int action, long repaired) => Write(EventType.RepairHull, action, "r", repaired);
    public void LogShieldRepair(int action, int repaired) => Write(EventType.RepairShield, action, "r", repaired);

    public void LogShieldRegen(int shields) => Write(EventType.ShieldRegen, "s", shields);
    public void LogHullRegen(long hull) => Write(EventType.HullRegen, "h", hull);

    private void WriteRolls(FireEvent shot)
    {
        writer.WriteInt("s", shot.shotId);
        writer.WriteInt("ht", shot.hitTarget);
        writer.WriteInt("hr", shot.hitRoll);
        // A miss ends here, without critical rolls or damage. With a target of 7500, a roll of
        // 7499 hits and goes on, while 7500 misses.
        if (!shot.IsHit) return;
        writer.WriteInt("ct", shot.critTarget);
        writer.WriteInt("cr", shot.critRoll);
        writer.WriteInt("d", shot.damage);
    }

    private void Write(EventType type, int action, string? key = null, long value = 0)
    {
        Start(type);
        writer.WriteInt("i", action);
        // ForceCooldown passes no key, so its entry holds only the action besides what Start
        // writes.
        if (key is not null) writer.WriteLong(key, value);
        writer.EndObject();
    }

    private void Write(EventType type, string key, long value)
    {
        Start(type);
        writer.WriteLong(key, value);
        writer.EndObject();
    }

    private void Start(EventType type)
    {
        writer.StartObject();
        // The number of the enum member is written, Fire as 0 and Hit as 1, so reordering
        // EventType changes what the log says.
        writer.WriteInt("e", (int)type);
        // Counted from the clock's reading when the BattleLog was made, not from the clock's own
        // zero.
        writer.WriteFloat("t", clock.CurrentTime - startTime);
        writer.WriteInt("a", (int)actor);
    }

    private void End(char letter)
    {
        writer.EndObject();
        // Read after EndObject, so that the text printed is that of the whole event.
        if (echoes.Contains(letter)) ConsoleLog.Print(writer.LastObjectString);
    }
}
