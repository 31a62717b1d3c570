/*
 * Describes one tile: its texts and images, what it gives, what it costs and whether it is locked.
 * StoreLayoutGrid holds these tiles, and StoreLayout uses the same type to carry the offer that
 * prices a refresh. Loading also turns written line breaks into real ones in two of the texts.
 */
namespace CorvaneEngine;

/// <summary>A tile of a store: an offer, a bundle or a single thing.</summary>
public sealed class StoreLayoutGridContent : ISerializable
{
    public string? symbol;
    public string? action_type;
    public ImageRef? image;
    public ImageRef? image_2;
    public ImageRef? image_3;
    public string? title;
    public string? title_2;
    public string? subtitle;
    public string? subtitle_2;
    public string? info;
    public string info_text = "";
    public string? bonus_text;
    public string? bonus_text_2;
    public string? bonus_text_3;
    public string? bonus_text_4;
    public ItemBundle? bundle;
    public Offer? offer;
    public Reward? gameItem;
    public bool locked;
    public CurrencyAmount? cost;
    public int amount = -1;
    public StoreLayoutPrereq? lock_prereq;

    /// <summary>
    /// The tile's own item goes before that of its offer; null when neither has one.
    /// </summary>
    public Reward? Reward => gameItem ?? offer?.gameItem;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("symbol", ref symbol);
        s.Serialize("type", ref action_type);
        s.Serialize("image", ref image);
        s.Serialize("image_2", ref image_2);
        s.Serialize("image_3", ref image_3);
        s.Serialize("title", ref title);
        s.Serialize("title_2", ref title_2);
        s.Serialize("subtitle", ref subtitle);
        // The text is changed only on loading and only when Serialize returns true, so writing the
        // tile out leaves its field alone.
        if (s.Serialize("subtitle_2", ref subtitle_2) && s.isLoading) subtitle_2 = BreakLines(subtitle_2);
        s.Serialize("info", ref info);
        // Cleared first, so that an object loaded a second time can't keep its earlier text when
        // no new one is read.
        if (s.isLoading) info_text = "";
        // BreakLines may give null by its type, while info_text must not be null, hence the
        // fallback.
        if (s.Serialize("info_text", ref info_text) && s.isLoading) info_text = BreakLines(info_text) ?? "";
        s.Serialize("bonus_text", ref bonus_text);
        s.Serialize("bonus_text_2", ref bonus_text_2);
        s.Serialize("bonus_text_3", ref bonus_text_3);
        s.Serialize("bonus_text_4", ref bonus_text_4);
        s.Serialize("item_bundle", ref bundle);
        s.Serialize("offer", ref offer);
        s.Serialize("game_item", ref gameItem);
        s.Serialize("locked", ref locked);
        s.Serialize("cost", ref cost);
        s.Serialize("count", ref amount);
        // Depends on locked having been read above: the condition is neither read nor written for
        // an open tile.
        if (locked) s.Serialize("lock_prereq", ref lock_prereq);
    }

    /// <summary>
    /// Replaces a backslash followed by the letter n, two characters, with one line feed: five
    /// characters such as Buy\n become four. Null stays null.
    /// </summary>
    private static string? BreakLines(string? text) => text?.Replace("\\n", "\n");
}

/// <summary>A condition that the player has to meet first.</summary>
public sealed class StoreLayoutPrereq : ISerializable
{
    public string? failMessage;

    public void Serialize(IStreamSerializer s) => s.Serialize("fail_msg", ref failMessage);
}

public sealed class ItemBundle : ISerializable
{
    public float discount;
    public CurrencyAmount? cost;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("discount_amount", ref discount);
        s.Serialize("cost", ref cost);
    }
}
