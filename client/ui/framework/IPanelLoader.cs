/// <summary>Brings panels that do not exist yet.</summary>
public interface IPanelLoader
{
    bool IsLoading(Type panel);

    /// <summary>Whether the loader knows where panels of this class come from.</summary>
    bool CanLoad(Type panel);

    IPanelFuture LoadPanel(Type panel);
}
