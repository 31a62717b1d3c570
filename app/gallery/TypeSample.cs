using Engine;

namespace App;

/// <summary>Shows a text style of the theme and says what it is made of.</summary>
public sealed class TypeSample : Component
{
    private readonly Text look = null!;
    private readonly Text figures = null!;
    private readonly Text sample = null!;

    public string Look { get; set; } = "";
    public string Key { get; set; } = "";

    protected override void OnCreated()
    {
        Theme.Apply(sample, Look);
        sample.Key = Key;
        (look.Value, figures.Value) = (Look, $"{sample.Size:0} / {sample.Weight}");
    }
}
