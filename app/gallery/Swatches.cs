/*
 * Creates one Swatch below this object for each name in Colors. This happens once, on creation, so
 * Colors must be filled before; the template needs children called "color" and "name".
 */
using Engine;

namespace App;

/// <summary>Shows colours of the theme with their names.</summary>
public sealed class Swatches : Component
{
    public string[] Colors { get; set; } = [];

    protected override void OnCreated()
    {
        foreach (var name in Colors)
        {
            var swatch = Templates.Create("Swatch", Object);
            swatch.Find("color")!.Get<Box>()!.Color = Theme.Color(name);
            swatch.Find("name")!.Get<Text>()!.Value = name;
        }
    }
}
