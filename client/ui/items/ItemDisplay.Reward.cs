/*
 * Fills the tile from a reward, schematics or a keystone archetype. Set and SetKeystone first call
 * Begin, which stores the source and what a click does, then SetUI, which clears the extra art of
 * the last fill. Whatever is special to a fill is therefore switched on after SetUI. A click
 * without the caller's own action reaches Explain with the stored reward.
 */
using Core.Extensions;
using Game.Archetype;

public sealed partial class ItemDisplay
{
    private SceneObject? _keystoneImages;
    private Graphic? _keystoneIconBaseImage;
    private WebSprite? _keystoneIcon;
    private SceneObject? _keystoneCrateImages;
    private WebSprite? _keystoneCrateIcon;

    public void Set(Reward? reward, bool useDefaultClickHandler = true, Action? onClick = null)
    {
        Begin(reward, onClick, useDefaultClickHandler ? static tile => Explain((Reward)tile.source!) : null);
        if (reward is null) return;
        // A dispute's points do not count, only how much faster they grow.
        var growth = reward.type == Reward.Type.dispute ? FormatUtil.Percent($"+{reward.quantityAsPercentageIncrease}") : null;
        // Rarity goes in as both the filled and the maximum stars, so a rarity of 3 gives three
        // stars out of three.
        SetUI(reward.name, reward.icon, reward.rarity, reward.rarity, reward.quantity, growth, type: reward.type);
        imgReward?.ShowMaterial(reward.material);
        claimed = reward.claimed;
        if (reward.type == Reward.Type.managed_currency) ShowKeystone(reward.symbol, reward.icon, reward.KeystoneFilter.ToKeystoneColor());
        if (reward.background is null || backgroundReward is null) return;
        backgroundReward.Object.SetActive(true);
        backgroundReward.ImageRef = reward.background;
    }

    /// <summary>Shows the ship that the schematics are for. The click stays what it was.</summary>
    public void SetSchematicsUIOnly(Reward schematics)
    {
        // Begin is not called here, so a layout with an amount label needs an earlier fill, which
        // has kept the label's colour for SetUI.
        SetUI(schematics.name, schematics.icon, schematics.rarity, schematics.rarity, schematics.quantity);
        amountObj?.SetActive(false);
        if (schematics.ship is null || shipImage is null) return;
        shipImage.Object.SetActive(true);
        shipImage.ImageRef = schematics.ship.icon;
    }

    /// <summary>A keystone or a crate of them, with the art that all of them share. A click does nothing.</summary>
    public void SetKeystone(NamedArchetype archetype)
    {
        Begin(archetype, null, null);
        // What is no KeystoneArchetype gets -1 and so no stars. The quantity of 1 is not above the
        // default bound, so no number shows.
        SetUI(archetype.Name, archetype.Icon, -1, (archetype as KeystoneArchetype)?.Rarity ?? -1, 1);
        ShowKeystone(archetype is KeystoneCrateArchetype ? "_keystone_crate" : "_keystone", archetype.Icon, (archetype as KeystoneArchetype)?.ToKeystoneColor() ?? Color.White);
    }

    private static void Explain(Reward reward)
    {
        if (reward.type == Reward.Type.managed_currency) ExplainKeystone(reward.id).Forget();
        else ItemInfoPopup.ShowReward(reward);
    }

    private static async Task ExplainKeystone(int id) =>
        await ItemInfoPopup.ShowZarodItem(await ArchetypeCache.Get.FetchByIdAsync<Archetype>(id));

    private void ShowKeystone(string? symbol, ImageRef? icon, Color color)
    {
        // A null symbol matches neither ending, and no symbol matches both, since
        // "_keystone_crate" does not itself end in "_keystone".
        var isCrate = symbol?.EndsWith("_keystone_crate", StringComparison.Ordinal) == true;
        var isKeystone = symbol?.EndsWith("_keystone", StringComparison.Ordinal) == true;
        // Other currencies of the kind have no art but their picture.
        if (!isCrate && !isKeystone) return;
        imgReward?.Object.SetActive(false);
        _keystoneImages?.SetActive(isKeystone);
        _keystoneCrateImages?.SetActive(isCrate);
        _keystoneIconBaseImage?.Color = color;
        (isCrate ? _keystoneCrateIcon : _keystoneIcon)?.ImageRef = icon;
    }

    /// <summary>
    /// SetUI runs this on every fill; its later call of ShowPicture decides anew whether the
    /// picture that ShowKeystone hid is seen.
    /// </summary>
    private void DisableKeystoneAndCrateUI()
    {
        _keystoneImages?.SetActive(false);
        _keystoneCrateImages?.SetActive(false);
    }
}
