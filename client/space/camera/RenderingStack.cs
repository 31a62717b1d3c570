using KelmSpace;

/// <summary>What is drawn behind the interface. The mode on top is shown, and the one below it when that has gone.</summary>
public static class RenderingStack
{
    private static readonly Stack<Mode> _stack = new([Mode.World]);

    public enum Mode { World, Map, Whatever }

    internal static Mode Top => _stack.Peek();

    public static void Push(Mode mode)
    {
        if (mode == Top)
        {
            Log.Warning($"RenderingStack: pushing {mode} when already at {mode}");
            return;
        }
        Show(Top, false);
        _stack.Push(mode);
        Show(mode, true);
    }

    public static void Pop(Mode modeToPop)
    {
        if (modeToPop != Top) Log.Error($"RenderingStack: trying to pop {modeToPop} when at {Top}");
        else if (_stack.Count == 1) Log.Error("RenderingStack: cannot pop last mode");
        else
        {
            Show(_stack.Pop(), false);
            Show(Top, true);
        }
    }

    /// <summary>Forgets all modes but the world, and shows or hides nothing.</summary>
    public static void Reset()
    {
        _stack.Clear();
        _stack.Push(Mode.World);
    }

    private static void Show(Mode mode, bool isShown)
    {
        if (mode == Mode.Map) SectorMapPanel.instance?.ToggleChildren(isShown);
        if (mode != Mode.World) return;
        if (SpaceWorld.exists) SpaceWorld.instance.rendering = isShown;
        if (isShown && SpaceCamera.exists) RaycastClickable.raycastCamera = SpaceCamera.instance.cam;
    }
}
