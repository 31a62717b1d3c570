/*
 * Shows one of two views of the player's gauntlet: its prizes, or the reason why it is
 * unavailable. Draw reads the active gauntlet, switches between the views and fills in the
 * featured skill and traits, the loot boxes and the jackpot crew member. It keeps that member in
 * _jackpot, which ShowJackpot opens on demand. The member comes from the cache alone, so one that
 * isn't there yet stays hidden until a later Draw.
 */
using Game.Archetype;

/// <summary>What can be won in the gauntlet, or why there is none.</summary>
public sealed class GauntletInfoState : Component
{
    private readonly SceneObject chanceToWin = null!;
    private readonly SceneObject unavailable = null!;
    private readonly Text unavailGauntletTxt = null!;
    private readonly Text unavailGauntletDescTxt = null!;
    private readonly List<WebSprite> lootBoxes = [];
    private readonly List<Text> lootBoxRanks = [];
    private readonly SkillDisplay featuredSkillInfo = null!;
    private readonly Text featuredTraitsInfo = null!;
    private readonly SceneObject jackpot = null!;
    private readonly WebSprite jackpotFullBody = null!;
    private readonly Text jackpotNameTxt = null!;
    private readonly RarityDisplay jackpotRarity = null!;

    private CrewArchetype? _jackpot;

    public void Draw()
    {
        // Without a record the screen stays as it was.
        if (Character.Get.ActiveGauntlet is not { } gauntlet) return;
        var isOpen = gauntlet.state != GauntletState.UNAVAILABLE;
        chanceToWin.SetActive(isOpen);
        unavailable.SetActive(!isOpen);
        (unavailGauntletTxt.Value, unavailGauntletDescTxt.Value) = (gauntlet.unavailableMsg ?? LanguageManager.Get("GauntletUnavailable"), gauntlet.unavailableDescMsg ?? LanguageManager.Get("GauntletUnavailableDesc"));
        _jackpot = isOpen ? gauntlet.GetCachedJackpotArchetype() : null;
        jackpot.SetActive(_jackpot is not null);
        if (!isOpen || gauntlet.contestData is not { } contest) return;

        featuredSkillInfo.Set(contest.featuredSkill);
        featuredTraitsInfo.Value = string.Join(", ", contest.traits.Select(ConfigFromServer.Instance.NameForTrait));
        for (var i = 0; i < lootBoxes.Count; i++)
        {
            // Counts down, so the rarest box comes first: of five boxes, index 0 gets rarity 5 and
            // index 4 gets rarity 1.
            var rarity = lootBoxes.Count - i;
            lootBoxes[i].ImageRef = Gauntlet.LootBox(rarity);
            var ranks = Array.FindAll(contest.rankRewards, reward => reward.lootBoxRarity == rarity);
            // A box that no rank earns is labelled as a prize for wins. A last rank of 1000 or
            // more counts as open-ended and shows only the first; otherwise rewards for 2 to 10
            // and 11 to 50 read as 2 to 50, which needs rankRewards in rising order.
            lootBoxRanks[i].SetTextLocalized(ranks.Length == 0 ? "GauntletBoxForWin" : ranks[^1].last >= 1000 ? "GauntletBoxFrom" : "GauntletBoxRanks",
                ranks.Length > 0 && ranks[^1].last < 1000 ? FormatUtil.Range(ranks[0].first, ranks[^1].last) : ranks.FirstOrDefault()?.first);
        }
        if (_jackpot is null) return;
        jackpotFullBody.ImageRef = _jackpot.FullBody;
        jackpotNameTxt.Value = _jackpot.Name;
        jackpotRarity.SetRarity(_jackpot.MaxRarity, _jackpot.MaxRarity);
    }

    private void ShowJackpot()
    {
        if (_jackpot is not null) ItemInfoPopup.ShowCrew(_jackpot, enableRoutes: true).Forget();
    }

    private void ShowBoxes() => ItemInfoPopup.ShowLootBoxes();
}
