/*
 * Keeps the client's record of the fleet's battles, with the switches, energy and groups that go
 * with them. Serialize either reads the whole record or, for a partial update, swaps single
 * battles in place; after a load it notifies listeners and then drops remembered attacks on
 * battles that aren't active. The lookups search the current list at each call and give null when
 * nothing matches. A battle object held since before a load may no longer be the one in the list.
 */
using System.Globalization;
using Core.GameServer.Net;

[assembly: NetMsg.ObjectType<Game.FleetBossBattles.FleetBossBattlesRoot>]

namespace Game.FleetBossBattles;

/// <summary>The battles that the player's fleet fights together, one for each boss.</summary>
public sealed class FleetBossBattlesRoot : NetMsg.RootObject, ISerializable
{
    public const string TypeSymbol = "fleet_boss_battles_root";

    private Env? env;
    private List<FleetBossBattle>? battles;
    private Energy? energy;
    private List<Group>? groups;

    /// <summary>The record of all battles, which is empty until the server has sent it.</summary>
    public static FleetBossBattlesRoot Get() => NetMsg.GetFirstAvailableInstance<FleetBossBattlesRoot>(TypeSymbol);

    public Env? Env => env;
    public IReadOnlyList<FleetBossBattle> Battles => battles ?? [];
    public Energy? Energy => energy;
    public IReadOnlyList<Group> Groups => groups ?? [];
    /// <summary>
    /// Serialize leaves this alone, so rankings already fetched outlast a reload of this record.
    /// </summary>
    public Leaderboards Leaderboards { get; } = new();

    public bool IsRewardPending => Battles.Any(battle => battle.State == FleetBossBattleState.PendingReward);
    public bool IsBattleInProgress => Battles.Any(battle => battle.IsActive);
    public bool IsBattleAvailable => Battles.Any(battle => battle.CanStart);

    public override string GetObjectTypeName() => TypeSymbol;

    public FleetBossBattle? GetBattle(string symbol) => Battles.FirstOrDefault(battle => battle.Symbol == symbol);

    public FleetBossBattle? GetBattle(int descriptionId) => Battles.FirstOrDefault(battle => battle.DescriptionId == descriptionId);

    /// <summary>
    /// Takes the number of the battle's status, not of the boss, and gives null once that battle
    /// isn't active.
    /// </summary>
    public FleetBossBattle? GetActiveBattle(int statusId) => Battles.FirstOrDefault(battle => battle.Status.Id == statusId && battle.IsActive);

    public Group? GetGroup(string? symbol) => Groups.FirstOrDefault(group => group.Symbol == symbol);

    public void Serialize(IStreamSerializer s)
    {
        var isPartial = false;
        // The flag is looked for on loading only, so saving writes the full record.
        if (s.isLoading) s.Serialize("partial_update", ref isPartial);
        if (isPartial) Replace(s);
        else
        {
            s.Serialize("env", ref env);
            s.SerializeList("statuses", ref battles);
            s.Serialize("fleet_boss_battles_energy", ref energy);
            s.SerializeList("groups", ref groups);
        }
        if (!s.isLoading) return;
        Notify();
        ClearPrefs();
    }

    public static void Notify() => EventBuffer.TryNotify(typeof(FleetBossBattlesRoot));

    /// <summary>Forgets the attacks in battles that are over.</summary>
    public void ClearPrefs()
    {
        var attacks = FleetBossBattlesPlayerPrefs.LatestAttacks.Value;
        if (attacks.Count == 0) return;
        var active = Battles.Where(battle => battle.IsActive).Select(battle => battle.Status.Id.ToString(CultureInfo.InvariantCulture)).ToHashSet();
        // With remembered attacks 7, 7 and 9 and only battle 7 active, a single 7 is kept. As 1 is
        // less than 3, the shorter list is stored; a list that loses nothing isn't written again.
        List<string?> kept = [.. attacks.Where(id => id is not null && active.Contains(id)).Distinct()];
        if (kept.Count < attacks.Count) FleetBossBattlesPlayerPrefs.LatestAttacks.Value = kept;
    }

    // A part of the list brings whole battles, and no new ones.
    private void Replace(IStreamSerializer s)
    {
        // Read into a list of its own, so that the battles missing from the update stay in the
        // record.
        List<FleetBossBattle>? changed = [];
        s.SerializeList("statuses", ref changed);
        foreach (var battle in changed ?? [])
        {
            // Also -1 while no battles have been loaded, so the incoming one is dropped then too.
            var place = battles?.FindIndex(known => known.DescriptionId == battle.DescriptionId) ?? -1;
            if (place >= 0) battles![place] = battle;
        }
    }
}
