/*
 * Fills the part of the popup that explains a single thing: name, flavor, rarity and use, then its
 * skills, its wearers or what it can be made into. HideAll comes first, since ShowItem turns on
 * the sections that apply but does not clear those of other content. ShowItem asks for wearers
 * before recipes, and both answers decide whether a text about its use is still needed. Archetypes
 * of the outputs arrive through a callback, which compares _archetypeId before it touches the
 * tiles.
 */
using Game.Archetype;

public sealed partial class ItemInfoPopup
{
    private SceneObject itemUI = null!;
    private ItemDisplay itemView = null!;
    private Text nameTxt = null!;
    private Text rarityTxt = null!;
    private Text descriptionTxt = null!;
    private Text useTxt = null!;
    private List<SkillDisplay> skillPrefab = null!;
    private SceneObject equippableUI = null!;
    private List<CrewCard> crewPrefab = null!;
    private SceneObject craftableUI = null!;
    private List<ItemDisplay> itemPrefab = null!;

    // The item that is shown: answers about another one come too late.
    private int _archetypeId;

    /// <summary>What kind of thing it is and how rare, such as "Rare Equipment".</summary>
    public static string GetRarityText(int rarity, ItemType type) => LanguageManager.Get($"rarity_{rarity}", LanguageManager.Get($"{type}"));

    private void HideAll(bool nestedForLoot = false)
    {
        // No longer matches the thing shown before, so an answer still on its way for it is
        // dropped.
        _archetypeId = 0;
        _crewDisplay.Hide();
        _shipDisplay.Hide();
        foreach (var section in (ReadOnlySpan<SceneObject>)[itemUI, reputationUI.Object, influenceUI.Object, equippableUI, craftableUI, dailyRewardUI, factionPurchaseUI, bundleClaimUI, lootBoxUI])
            section.SetActive(false);
        // A reward explained below its box must leave the box's list and the critical reward
        // standing.
        if (nestedForLoot) return;
        criticalRewardUI.SetActive(false);
        lootUI.SetActive(false);
    }

    private void ShowItem(string? name, string? flavor, int rarity, ItemType type, int archetypeId, Dictionary<Skill, SkillValue>? skills, string? symbol = null)
    {
        _archetypeId = archetypeId;
        itemUI.SetActive(true);
        nameTxt.Value = name ?? "";
        descriptionTxt.Object.SetActive(!string.IsNullOrEmpty(flavor));
        descriptionTxt.Value = flavor ?? "";
        // Buffs and messages pass -1, which hides the line.
        rarityTxt.Object.SetActive(rarity >= 0);
        if (rarity >= 0) rarityTxt.SetTextLocalized($"rarity_{rarity}", new TextKey($"{type}"));

        // Both types need skills to count as worn; without them neither the skills nor the wearers
        // are filled in.
        var isWorn = skills is not null && type is ItemType.Equipment or ItemType.Relikit;
        skillPrefab.FillFixedComponents(isWorn ? skills!.ToArray() : null, static (display, skill) => display.Set(skill.Key, skill.Value));
        var hasCrew = isWorn && ShowEquippable(archetypeId);
        // Recipes are looked up only if nobody can wear it, so wearers and outputs are not shown
        // together. A gizmo keeps its use text even when it is part of something.
        var isPart = !hasCrew && type is ItemType.Equipment or ItemType.Component or ItemType.Gizmo && ShowCraftable(archetypeId);
        // Below equipment and its parts stands who can wear them and what they become.
        ShowUse(type is ItemType.Equipment or ItemType.Component && (hasCrew || isPart) ? null : ItemUse.Of(type, symbol));
    }

    /// <summary>
    /// Null hides the line. A call after ShowItem replaces the text that was chosen there, as is
    /// done for keystones.
    /// </summary>
    private void ShowUse(string? use)
    {
        useTxt.Object.SetActive(use is not null);
        useTxt.Value = use ?? "";
    }

    /// <summary>Those crew members who can put it on the soonest.</summary>
    private bool ShowEquippable(int archetypeId)
    {
        // Lowest level first, cut to the number of cards: with levels 30, 0 and 10 and two cards,
        // 0 and 10 remain.
        var crew = Character.Get.FindCrewWhichCanEquip(archetypeId).OrderBy(pair => pair.level).Take(crewPrefab.Count).ToArray();
        equippableUI.SetActive(crew.Length > 0);
        crewPrefab.FillFixedComponents(crew, static (card, pair) =>
        {
            card.crew = pair.crew;
            // Level 0 leaves nothing to wait for, so the card gets no status.
            card.SetStatus(pair.level == 0 ? null : LanguageManager.Get("ItemInfo_EquipAtLevel", pair.level));
        });
        return crew.Length > 0;
    }

    /// <summary>What can be made of it: first what no crew member needs, as the others are found with the crew.</summary>
    private bool ShowCraftable(int archetypeId)
    {
        if (ConfigFromServer.RecipeTree.FindOutputs(archetypeId) is not { Length: > 0 } outputs) return false;
        var useless = Character.Get.EquipmentNotUsefulToCrew(outputs);
        // True sorts after false, hence the descending order to put what no crew member needs in
        // front. The sort keeps the order within both groups and comes before the cut: of A, B and
        // C with only C unneeded, two tiles show C and A.
        ItemArchetypeCache.WithArchetypes([.. outputs.OrderByDescending(useless.Contains).Take(itemPrefab.Count)], archetypes =>
        {
            if (_archetypeId != archetypeId) return;
            craftableUI.SetActive(true);
            itemPrefab.FillFixedComponents([.. archetypes.OfType<ItemArchetype>()], static (tile, archetype) => tile.Set((IDisplayableItemArchetype)archetype, useDefaultClickHandler: false));
        });
        // Says that recipes exist, without waiting for the archetypes; the section itself appears
        // in the callback.
        return true;
    }
}
