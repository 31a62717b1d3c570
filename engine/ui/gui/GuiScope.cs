namespace Engine;

/// <summary>The inside of a row, an area or a window; it ends where the <c>using</c> does.</summary>
public readonly struct GuiScope : IDisposable
{
    public void Dispose() => Gui.Close();
}
