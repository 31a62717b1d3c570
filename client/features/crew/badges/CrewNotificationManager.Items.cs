using System.Text;
using Game.Archetype;

/// <remarks>The items that crew members wait for. All slots that take an item share one answer to whether it can be had.</remarks>
public sealed partial class CrewNotificationManager
{
    private readonly Dictionary<int, WantedItem> itemWatchlist = [];

    public enum ItemUse
    {
        None,
        /// <summary>It is needed to make what a slot takes.</summary>
        Craft,
        /// <summary>A slot takes it.</summary>
        Equip,
    }

    /// <summary>What an item is good for.</summary>
    /// <param name="archetypeId">The item.</param>
    /// <param name="ifAcquired">Whether it is one that the player could get, and not one at hand: then only slots count that nothing fills yet.</param>
    public ItemUse ItemUsefulness(int archetypeId, bool ifAcquired)
    {
        var use = ItemUse.None;
        foreach (var wanted in itemWatchlist.Values)
        {
            if (wanted.Use == ItemUse.None != ifAcquired || !wanted.Watches.Contains(archetypeId)) continue;
            if (wanted.ArchetypeId == archetypeId) return ItemUse.Equip;
            if (!ifAcquired || ConfigFromServer.RecipeTree.CanUse(archetypeId, wanted.ArchetypeId)) use = ItemUse.Craft;
        }
        return use;
    }

    /// <summary>Who waits for what, for the console.</summary>
    public static string DebugInfo()
    {
        var text = new StringBuilder($"Crew Notification Manager:\nNumber of Notifications: {instance.NumCrewAlerts}\nSubscriptions Map:\n");
        foreach (var wanted in instance.itemWatchlist.Values)
        {
            text.Append($"{(ArchetypeCache.Get.GetCached(wanted.ArchetypeId) as ItemArchetype)?.name} ({wanted.ArchetypeId}) Subscriptions:\n");
            foreach (var (crew, slot) in wanted.Subscriptions.OrderBy(s => (s.Crew.id, s.Slot))) text.Append($"  - {crew.name} ({crew.id}) slot {slot}\n");
        }
        return text.ToString();
    }

    private void Subscribe(Demands demands)
    {
        var crew = demands.Crew;
        for (var slot = 0; slot < demands.Slots.Length; slot++)
        {
            if (crew.equipment[slot] != 0 || crew.equipmentSlots?.ElementAtOrDefault(slot) is not { } takes || crew.level < takes.level) continue;
            if (!itemWatchlist.TryGetValue(takes.archetypeId, out var wanted))
            {
                itemWatchlist[takes.archetypeId] = wanted = new(takes);
                wanted.Evaluate();
            }
            wanted.Subscriptions.Add(new(crew, slot));
            demands.Slots[slot] = wanted;
        }
    }

    private void Unsubscribe(Demands demands)
    {
        for (var slot = 0; slot < demands.Slots.Length; slot++)
        {
            if (demands.Slots[slot] is not { } wanted) continue;
            wanted.Subscriptions.Remove(new(demands.Crew, slot));
            if (wanted.Subscriptions.Count == 0) itemWatchlist.Remove(wanted.ArchetypeId);
        }
    }

    private readonly record struct Subscription(OwnedCrew Crew, int Slot);

    private sealed class WantedItem(EquipmentSlot slot)
    {
        public int ArchetypeId => slot.archetypeId;
        public HashSet<Subscription> Subscriptions { get; } = [];

        /// <summary>What the player can do about it.</summary>
        public ItemUse Use { get; private set; }

        /// <summary>The items on which that depends.</summary>
        public HashSet<int> Watches { get; } = [];

        public void Evaluate()
        {
            Watches.Clear();
            Watches.Add(ArchetypeId);
            Use = slot.CanBeFilled(Character.Get) ? ItemUse.Equip
                : ConfigFromServer.RecipeTree.CanCraftIndirectly(ArchetypeId, Watches) ? ItemUse.Craft
                : ItemUse.None;
        }
    }
}
