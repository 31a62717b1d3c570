namespace Game.CaptainsBridge.UI;

/// <summary>A piece of a bridge's room: each bridge has the same ones, painted in its own woods and metals.</summary>
public sealed class BridgePicture : Component
{
    private WebSprite picture = null!;

    /// <summary>Which piece, such as "2" for what the second level brings; the whole empty room unless set.</summary>
    public string? part { get; set; }

    public void Show(string bridge) => picture.File = part is null ? $"rooms/bridge_{bridge}" : $"rooms/bridge_{bridge}_{part}";
}
