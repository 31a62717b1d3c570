/// <summary>The pictures of an atlas bundle by their names.</summary>
public sealed class SpriteAtlasInfo(SpriteSheet sprites)
{
    public Sprite? Find(string name) => sprites.Find(name);
}
