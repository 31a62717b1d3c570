/*
 * Holds a store's arrangement as the server sends it: a layout has grids, and a grid has primary
 * and secondary tiles with their click actions. The serializer fills the raw lists first, and
 * Serialize then lifts a list's only entry into a single field. LayoutInsert works with those
 * single fields, not with the lists.
 */
namespace CorvaneEngine;

/// <summary>A store as it is shown: grids of tiles.</summary>
public sealed class StoreLayout : ISerializable
{
    public string? symbol;
    public bool refreshable;
    /// <summary>
    /// The order counts: LayoutInsert places the tiles in it and hands each one its index here, in
    /// which skipped grids are counted too.
    /// </summary>
    public List<StoreLayoutGrid> grids = [];
    public List<StoreLayoutGridContent> refresh_guard_raw = [];
    /// <summary>The price of other offers.</summary>
    public Offer? refreshGuard;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("symbol", ref symbol);
        s.Serialize("refreshable", ref refreshable);
        s.SerializeList("grids", ref grids);
        s.SerializeList("refresh_guards", ref refresh_guard_raw);
        // This needs the list read just above. With no entry or with two, refreshGuard isn't set;
        // where it is null, LayoutInsert reports a new CurrencyAmount, whose amount is 0, and a
        // default end.
        if (refresh_guard_raw is [var only]) refreshGuard = only.offer;
    }
}

public sealed class StoreLayoutGrid : ISerializable
{
    /// <summary>The name of the way in which the grid is drawn.</summary>
    public string? format;
    /// <summary>The event that the grid belongs to.</summary>
    public string? event_owner_symbol;
    public StoreClickAction? primary_click_action;
    public string? primary_click_text;
    public StoreClickAction? secondary_click_action;
    public string? secondary_click_text;
    public List<StoreLayoutGridContent> primary_content_raw = [];
    public List<StoreLayoutGridContent> secondary_content_raw = [];

    // Set when the list has just one tile.
    public StoreLayoutGridContent? primary_content;
    public StoreLayoutGridContent? secondary_content;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("format", ref format);
        s.Serialize("event_owner", ref event_owner_symbol);
        s.Serialize("primary_click_action", ref primary_click_action);
        s.Serialize("primary_click_text", ref primary_click_text);
        s.Serialize("secondary_click_action", ref secondary_click_action);
        s.Serialize("secondary_click_text", ref secondary_click_text);
        s.SerializeList("primary_content", ref primary_content_raw);
        s.SerializeList("secondary_content", ref secondary_content_raw);
        // A pattern for exactly one entry: with none or several, primary_content stays null on a
        // new grid, and LayoutInsert shows no tile for it.
        if (primary_content_raw is [var primary]) primary_content = primary;
        if (secondary_content_raw is [var secondary]) secondary_content = secondary;
    }
}

public sealed class StoreClickAction : ISerializable
{
    public string? action;
    public string? target;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("action", ref action);
        s.Serialize("target", ref target);
    }
}
