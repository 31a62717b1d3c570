/// <remarks>On a touch screen three fingers swipe the console open and closed.</remarks>
public sealed partial class KelmCommands
{
    private const float SwipeLength = 20;

    private Vector2 averagePositionStart;
    private int fingerCount;
    private bool waitForRelease;

    /// <summary>True once for each swipe, until all fingers have been lifted.</summary>
    private bool HasSwiped()
    {
        var (count, sum) = (0, Vector2.Zero);
        foreach (var touch in Input.Touches)
            if (touch.Phase != TouchPhase.Ended) (count, sum) = (count + 1, sum + touch.Position);
        var (hadThree, hasSwiped) = (fingerCount == 3, false);
        fingerCount = count;
        if (count == 0) waitForRelease = false;
        if (count != 3 || waitForRelease) return false;

        // In pixels of the screen.
        var average = sum * (Canvas.Scale / 3);
        if (!hadThree) averagePositionStart = average;
        else hasSwiped = waitForRelease = (average - averagePositionStart).Length > SwipeLength;
        return hasSwiped;
    }
}
