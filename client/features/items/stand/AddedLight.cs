/// <summary>Light that is added to what is behind it.</summary>
public abstract class AddedLight : Graphic
{
    private static readonly Material _light = new(Shader.Flat) { Blend = BlendMode.Add };

    protected override void OnCreated() => (CatchesPointer, Material) = (false, _light);

    protected static float Smooth(float share) => share * share * (3 - 2 * share);
}
