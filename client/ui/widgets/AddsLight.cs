/// <summary>Has the picture it is on add its light to what is behind it, in the colour of the picture. Black changes nothing.</summary>
[Attached]
public sealed class AddsLight : Component
{
    private static readonly Material _light = new(Shader.ForInterface("picture_light", "vec4 shade(vec4 color) { return color; }")) { Blend = BlendMode.Add };

    protected override void OnCreated() => Get<Graphic>()!.Material = _light;
}
