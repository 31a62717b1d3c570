namespace Engine;

/// <summary>
/// A picture that has a texture of its own, whose room goes back with it: rooms and figures come and go with their screens. Shaders
/// read it as a page of the atlas, since an array that has one layer answers for every number.
/// </summary>
internal sealed unsafe class LargePicture(AtlasPicture picture)
{
    // In pixels, with the room around it.
    private const int Least = 1 << 19;

    private AtlasPicture? _new = picture;
    private uint _texture;

    public static bool IsLarge(AtlasPicture picture) => picture.OuterWidth * picture.OuterHeight >= Least;

    public void Bind(int slot)
    {
        if (_texture != 0) Gl.Bind(slot, Gl.TextureArray, _texture);
        if (_new is not { } picture) return;
        _texture = AtlasPage.MakeLayers(slot, picture.OuterWidth, picture.OuterHeight, 1);
        AtlasPage.Send(picture.Pixels, 0, 0, 0, picture.OuterWidth, picture.OuterHeight);
        _new = null;
    }

    public void Free()
    {
        _new = null;
        if (_texture == 0 || !Window.IsOpen) return;
        fixed (uint* id = &_texture) Gl.DeleteTextures(1, id);
        _texture = 0;
        Leftovers.Add();
    }
}
