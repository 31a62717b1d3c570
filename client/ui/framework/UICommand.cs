using System.Collections;

/// <summary>A step of a show: it lasts as long as its routine.</summary>
public interface UICommand
{
    IEnumerator Execute();
}
