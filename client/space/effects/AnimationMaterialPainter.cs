using KelmSpace;

/// <summary>For events of clips: fades the colours and numbers of materials, and the light of the place's sun. Their number says how long it takes.</summary>
[Attached]
public sealed class AnimationMaterialPainter : Component
{
    public List<Block> PropertyBlocks { get; } = [];
    public List<Block> ColorBlocks { get; } = [];

    /// <summary>The colours from which events choose the sun's.</summary>
    public List<Color> SunColors { get; set; } = [];

    /// <summary>To so many hundredths.</summary>
    public void TriggerMaterialFade(ClipEvent e) => Fade(e, e.Whole / 100f);
    public void FadeIn(ClipEvent e) => Fade(e, 1);
    public void FadeOut(ClipEvent e) => Fade(e, 0);

    public void TriggerColorFade(ClipEvent e)
    {
        foreach (var block in ColorBlocks.Where(block => block.BlockName == e.Text)) Find(block)?.TweenColor(block.Property, block.Color, e.Number).For(Object);
    }

    public void SunPlanetAmbientFade(ClipEvent e) => FadeSun(e, static sun => sun.planetAmbient, static (sun, color) => sun.planetAmbient = color);
    public void SunAmbientColorFade(ClipEvent e) => FadeSun(e, static sun => sun.ambientColor, static (sun, color) => sun.ambientColor = color);
    public void SunLightFade(ClipEvent e) => FadeSun(e, static sun => sun.Color, static (sun, color) => sun.Color = color);

    private void Fade(ClipEvent e, float to)
    {
        foreach (var block in PropertyBlocks.Where(block => block.BlockName == e.Text)) Find(block)?.TweenFloat(block.Property, to, e.Number).For(Object);
    }

    private void FadeSun(ClipEvent e, Func<SunLight, Color> getter, Action<SunLight, Color> setter)
    {
        if (SunLight.exists && e.Whole >= 0 && e.Whole < SunColors.Count) Tween.To(SunLight.instance, getter, setter, SunColors[e.Whole], e.Number).For(Object);
    }

    private Material? Find(Block block) => Object.Find(block.Path)?.Get<Renderer>()?.Material;

    /// <summary>A value of the material on an object below this one. Blocks of one name change together.</summary>
    public sealed class Block
    {
        public string BlockName { get; set; } = "";
        public string Path { get; set; } = "";
        public string Property { get; set; } = "";
        public Color Color { get; set; } = Color.White;
    }
}
