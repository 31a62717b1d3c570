using Game.Archetype;
using Game.CrewCrafting;

/// <summary>One item in full light, with its name: what is made on the workbench, or looked at in the hold.</summary>
public sealed class ItemStand : Component
{
    private const double TimeToGrow = 0.35;
    private const double TimeToDrop = 0.2;
    private const double TimeToFade = 0.3;
    private const float DropHeight = 60;

    private ForgedItem item = null!;
    // Its picture alone would only tell whose it is.
    private KeystoneCrateDisplay3D? crate;
    private Text? nameTxt;
    private Text? kindTxt;
    private RarityDisplay? stars;
    private Particles? sparks;
    private GlowSpot? flash;
    private SceneObject? socket;

    private Tween? _growth;
    private Tween? _drop;
    private object? _shown;

    /// <summary>How much of the item is there, from 0 to 1.</summary>
    public float Done => item.Done;

    /// <summary>The middle of the item, in the world of the interface.</summary>
    public Vector3 Place => item.Transform.Position;

    /// <summary>Where cables leave what it stands on.</summary>
    public Vector3 Socket => socket!.Transform.Position;

    public void Show(IDisplayableItemArchetype? archetype, float done)
    {
        var look = archetype as IDisplayableArchetype;
        Show(archetype, look?.Name, look?.Icon, archetype?.Rarity ?? 0, done);
    }

    /// <param name="shown">What it is: something else drops onto the stand.</param>
    public void Show(object? shown, string? name, ImageRef? icon, int rarity, float done = 1)
    {
        var shownCrate = crate is null ? null : shown as KeystoneCrateArchetype;
        if (shown != _shown)
        {
            _shown = shown;
            item.Done = done;
            Drop(shownCrate is null ? item.Rect : crate!.Rect);
        }
        item.ImageRef = icon;
        item.Object.SetActive(shown is not null && shownCrate is null);
        crate?.Object.SetActive(shownCrate is not null);
        if (shownCrate is not null) crate!.Bind(shownCrate);
        nameTxt?.Value = name ?? "";
        stars?.SetRarity(rarity, rarity);
        Grow(done);
    }

    public void SetKind(string text) => kindTxt?.Value = text;

    /// <summary>Lets more of the item become solid, or less.</summary>
    public void Grow(float done)
    {
        _growth?.Kill();
        if (item.Done == done) return;
        _growth = Tween.To(item, static i => i.Done, static (i, d) => i.Done = d, done, TimeToGrow).Ease(Ease.OutCubic);
    }

    /// <summary>Sparks fly where a part has gone in.</summary>
    public void Strike() => sparks?.Play();

    /// <summary>It is finished.</summary>
    public void Flash()
    {
        Strike();
        if (flash is null) return;
        flash.Object.SetActive(true);
        flash.Alpha = 1;
        flash.TweenAlpha(0, TimeToFade).Ease(Ease.InCubic).OnComplete(() => flash.Object.SetActive(false));
    }

    private void Drop(RectTransform what)
    {
        _drop?.Kill();
        what.AnchoredPosition = new(0, DropHeight);
        _drop = what.TweenAnchoredY(0, TimeToDrop).Ease(Ease.OutCubic);
    }
}
