/*
 * Draws one side of a deal as either coins or an item, with a title, an amount and a note.
 * ShowCoins and ShowItems both end in Show, which takes a null item to mean coins; Refuse then
 * marks the result.
 */
using Game.Zarod;

namespace Game.Marketplace;

/// <summary>One half of a deal: what a captain gives, or gets.</summary>
public sealed class MarketplaceShare : Component
{
    private Text title = null!;
    private SceneObject coin = null!;
    private SceneObject thing = null!;
    private MarketplaceGood good = null!;
    private Text amount = null!;
    private Text note = null!;
    private SceneObject refusal = null!;

    public void ShowCoins(string titleKey, long coins, string noteKey) => Show(titleKey, null, FormatUtil.FormatAmount(coins), LanguageManager.Get(noteKey));

    public void ShowItems(string titleKey, IZarodInventoryArchetype item, int count, string? noteText = null) => Show(titleKey, item, $"× {FormatUtil.FormatAmount(count)}", noteText ?? item.Phrase(count));

    /// <summary>Says that the player doesn't have it.</summary>
    public void Refuse(bool isRefused, string reason)
    {
        refusal.SetActive(isRefused);
        note.Color = Theme.Color(isRefused ? "bad" : "text");
        // Lifting a refusal resets only the colour and the mark, so the usual note has to come
        // from a Show call made beforehand.
        if (isRefused) note.Value = reason;
    }

    private void Show(string titleKey, IZarodInventoryArchetype? item, string text, string noteText)
    {
        title.Key = titleKey;
        coin.SetActive(item is null);
        thing.SetActive(item is not null);
        good.Show(item);
        amount.Value = text;
        note.Value = noteText;
    }
}
