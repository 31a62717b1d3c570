using CorvaneEngine;
using Game;
using Game.Archetype;
using VirtualList;

/// <remarks>What the tile can be filled with. Nothing leaves it as it was, but for its click.</remarks>
public sealed partial class ItemDisplay : IViewFor<Item>, IViewFor<Reward>
{
    void IViewFor<Item>.Set(Item item) => Set(item);

    void IViewFor<Reward>.Set(Reward reward) => Set(reward);

    /// <param name="useDefaultClickHandler">Whether a click explains what is shown, unless there is another action.</param>
    /// <param name="showQuantityOwned">Whether the label tells how many the player has, with a second one for those on sale.</param>
    public void Set(StoreLayoutGridContent? storeGridItem, bool useDefaultClickHandler = true, Action? onClick = null, bool showQuantityOwned = false)
    {
        Begin(storeGridItem, onClick, useDefaultClickHandler ? static tile => Explain((StoreLayoutGridContent)tile.source!) : null);
        if (storeGridItem is not { amount: var count } entry) return;
        if (entry.Reward is not { } reward)
        {
            SetUI(entry.title, entry.image, -1, -1, count);
            return;
        }
        SetUI(reward.fullName, reward.icon, reward.rarity, reward.rarity, count);
        if (showQuantityOwned) ShowOwned(reward.id, count);
    }

    public void Set(Item? item, bool useDefaultClickHandler = true, Action? onClick = null, int quantityDisplayLowerBound = 1, bool flash = false)
    {
        Begin(item, onClick, useDefaultClickHandler ? static tile => ItemInfoPopup.ShowItem((Item)tile.source!) : null);
        if (item is not null) SetUI(item.name, item.icon, item.rarity, item.rarity, item.Quantity, null, quantityDisplayLowerBound, flash);
    }

    /// <summary>An item with a count of the caller's, or a text in its place.</summary>
    public void Set(Item? item, int quantity, Color labelColor, string? quantityOverride = null, bool useDefaultClickHandler = true,
        Action? onClick = null, bool flash = false)
    {
        Begin(item, onClick, useDefaultClickHandler ? static tile => ItemInfoPopup.ShowItem((Item)tile.source!) : null);
        if (item is not null) SetUI(item.name, item.icon, item.rarity, item.rarity, quantity, quantityOverride, flash: flash, labelColor: labelColor);
    }

    public void Set(Buff? buff)
    {
        Begin(buff, null, static tile => ItemInfoPopup.ShowItem((Buff)tile.source!));
        if (buff is null) return;
        SetUI(buff.name, buff.icon, 5, 5, 1);
        rarityDisplay?.Object.SetActive(false);
    }

    public void Set(string? name, ImageRef? image, int rarity, int maxRarity, int quantity, string? quantityOverride = null,
        Action? onClick = null, int quantityDisplayLowerBound = 1)
    {
        Begin(null, onClick, null);
        SetUI(name, image, rarity, maxRarity, quantity, quantityOverride, quantityDisplayLowerBound);
    }

    /// <param name="crew">Owned by somebody or not.</param>
    /// <param name="useMaxRarity">Whether all its stars are filled.</param>
    public void Set(ICrew? crew, bool useMaxRarity = false)
    {
        Begin(crew, null, static tile => ItemInfoPopup.ShowCrew((ICrew)tile.source!, enableRoutes: true).Forget());
        if (crew is not null) SetUI(crew.Name, crew.Icon, useMaxRarity ? crew.MaxRarity : crew.Rarity, crew.MaxRarity, 1, type: Reward.Type.crew);
    }

    public void Set(IDisplayableItemArchetype? archetype, bool useDefaultClickHandler = true, Action? onClick = null)
    {
        Begin(archetype, onClick, useDefaultClickHandler ? static tile => ItemInfoPopup.ShowItem((IDisplayableItemArchetype)tile.source!).Forget() : null);
        if (archetype is not null) SetArchetype(archetype, 1);
    }

    public void Set(EquipmentArchetype? equipmentArchetype, int quantity, Color labelColor, string? quantityOverride = null,
        bool useDefaultClickHandler = true, Action? onClick = null)
    {
        Begin(equipmentArchetype, onClick, useDefaultClickHandler ? static tile => ItemInfoPopup.ShowItem((EquipmentArchetype)tile.source!).Forget() : null);
        if (equipmentArchetype is not null) SetArchetype(equipmentArchetype, quantity, quantityOverride, labelColor);
    }

    /// <summary>An ingredient, with how many there are and how many it takes.</summary>
    public void SetForCraft(ItemArchetype? e, int quantity, int required, Color labelColor, Action? onClick, string? quantityOverride = null)
    {
        Begin(e, onClick, null);
        txtAmount?.Color = labelColor;
        if (e is null) return;
        quantityOverride ??= $"{FormatUtil.FormatAmount(quantity)} / {FormatUtil.FormatAmount(required)}";
        SetArchetype(e, quantity, quantityOverride, labelColor);
    }

    private void SetArchetype(IDisplayableItemArchetype archetype, int quantity, string? quantityOverride = null, Color? labelColor = null)
    {
        var look = archetype as IDisplayableArchetype;
        // Nobody has the crew members among them yet, so all their stars are still to be filled.
        var maximum = (archetype as CrewArchetype)?.MaxRarity ?? archetype.Rarity;
        SetUI(look?.Name, look?.Icon, archetype.Rarity, maximum, quantity, quantityOverride, labelColor: labelColor);
    }

    private static void Explain(StoreLayoutGridContent entry)
    {
        if (entry.Reward is { } reward) ItemInfoPopup.ShowReward(reward);
        else if (!string.IsNullOrEmpty(entry.title) && entry.info_text.Length > 0) ItemInfoPopup.ShowMessage(entry.title, entry.info_text, entry.image);
    }
}
