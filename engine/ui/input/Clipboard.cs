using Raylib_cs;

namespace Engine;

/// <summary>The text that other programs can take and give. Without a window it stays within this one.</summary>
public static class Clipboard
{
    private static string _own = "";

    public static string Text
    {
        get => Window.IsOpen ? Raylib.GetClipboardText_() : _own;
        set
        {
            _own = value;
            if (Window.IsOpen) Raylib.SetClipboardText(value);
        }
    }
}
