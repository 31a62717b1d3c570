using Game.Archetype;

namespace Game.CrewCrafting;

/// <summary>A keystone or a crate as a solid thing that slowly turns to and fro, and explains itself when it is pressed.</summary>
public abstract class TradeGood : Component, IShapeModifier, IPointerClick
{
    private static readonly Shader _solid = Shader.ForInterface("trade_good", "#include \"trade_good\"\n", usesSprites: false);

    private readonly Material _material = new(_solid);
    private Action _click = () => { };

    // A screen may say what it shows before it opens, and so before this has woken up.
    private WebSprite Picture
    {
        get
        {
            if (field is not null) return field;
            field = Object.GetOrAdd<WebSprite>();
            (field.fadesIn, field.Material) = (false, _material);
            return field;
        }
    }

    void IShapeModifier.Modify(Graphic graphic, Shape shape)
    {
        var rect = graphic.Rect.LocalRect;
        for (var i = 0; i < shape.Vertices.Count; i++)
        {
            var vertex = shape.Vertices[i];
            vertex.Place = (vertex.Position - rect.Min) / rect.Size;
            shape.Vertices[i] = vertex;
        }
    }

    void IPointerClick.OnPointerClick(PointerEvent e) => _click();

    protected void Show(ImageRef? sign, Color color, bool isCrate, Action click)
    {
        _click = click;
        _material.Set("isCrate", isCrate ? 1 : 0);
        _material.Set("tint", color);
        Picture.ImageRef = sign;
    }
}

/// <summary>A keystone in the colour of what it goes by, with its sign let in.</summary>
public sealed class KeystoneDisplay3D : TradeGood
{
    /// <param name="onClick">Without one, a click explains the keystone.</param>
    public void Bind(KeystoneArchetype keystone, Action? onClick = null) =>
        Show(keystone.Icon, keystone.ToKeystoneColor(), isCrate: false, onClick ?? (() => ItemInfoPopup.ShowZarodItem(keystone).Forget()));
}

/// <summary>A crate of keystones, with a sign that says whose.</summary>
public sealed class KeystoneCrateDisplay3D : TradeGood
{
    /// <param name="onClick">Without one, a click explains the crate.</param>
    public void Bind(KeystoneCrateArchetype crate, Action? onClick = null) =>
        Show(crate.Icon, UIConfig.UIColor.White, isCrate: true, onClick ?? (() => ItemInfoPopup.ShowZarodItem(crate).Forget()));
}
