namespace KelmSpace;

/// <summary>Something whose picture is drawn when it is first seen, and kept.</summary>
internal interface ISheet
{
    /// <summary>Gives the picture's memory back. It is drawn again as soon as somebody sees it.</summary>
    void Forget();
}
