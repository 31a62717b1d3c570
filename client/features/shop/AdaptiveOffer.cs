/// <summary>A bundle that the server has chosen for this player, for a limited time.</summary>
public sealed class AdaptiveOffer : ISerializable
{
    /// <summary>The symbol of the store's bundle.</summary>
    public string? bundle;
    public string? symbol;
    public CrewAvatar? crew;
    public int characterId;
    public List<Reward> items = [];
    public int purchasesRemaining;
    public Timestamp timeRemaining;
    public string? title;
    public string? title2;
    public string? subtitle;
    public string? info_text;
    public ImageRef? backgroundImage;
    public ImageRef? hudPopUpImage;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("bundle", ref bundle);
        var last = symbol;
        s.Serialize("symbol", ref symbol);
        // Nothing of one offer is in the next.
        if (symbol != last) items = [];
        s.Serialize("crew", ref crew);
        s.Serialize("character_id", ref characterId);
        s.SerializeList("items", ref items);
        s.Serialize("purchases_remaining", ref purchasesRemaining);
        s.SerializeTimestamp("time_remaining", ref timeRemaining);
        s.Serialize("title", ref title);
        s.Serialize("title_2", ref title2);
        s.Serialize("subtitle", ref subtitle);
        s.Serialize("info_text", ref info_text);
        s.Serialize("background_image", ref backgroundImage);
        s.Serialize("hud_pop_up_image", ref hudPopUpImage);
        // An offer in a reply that only its caller reads is the player's offer too.
        if (s.isLoading) Account.Instance.adaptiveOffer = this;
    }
}
