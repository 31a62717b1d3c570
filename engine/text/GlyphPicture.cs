namespace Engine;

/// <summary>A letter on the atlas, and how far its upper left corner lies from the pen in pixels. Without a sprite there is nothing to see.</summary>
internal readonly record struct GlyphPicture(Sprite? Sprite, int Left, int Top);
