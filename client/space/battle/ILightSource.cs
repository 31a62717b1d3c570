namespace Space;

/// <summary>Something that adds its light to a <see cref="LightSheet"/>, anew for each picture.</summary>
public interface ILightSource
{
    void Shine(LightSheet sheet);
}
