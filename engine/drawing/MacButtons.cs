using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Versioning;

namespace Engine;

/// <summary>
/// Hears of each press of a mouse button on macOS: a tap on a trackpad presses and releases at once, which Raylib takes for nothing.
/// The system calls a block for each event that the program hands on; a block is an object of a layout that never changes.
/// </summary>
[SupportedOSPlatform("macos")]
internal static unsafe partial class MacButtons
{
    private const string Runtime = "/usr/lib/libobjc.A.dylib";
    private const int IsGlobalBlock = 1 << 28;
    private const int LeftDown = 1, LeftUp = 2, RightDown = 3, RightUp = 4, OtherDown = 25, OtherUp = 26;
    private const ulong Wanted = 1 << LeftDown | 1 << LeftUp | 1 << RightDown | 1 << RightUp | 1 << OtherDown | 1 << OtherUp;

    private static readonly nint _type = sel_registerName("type");
    private static readonly nint _buttonNumber = sel_registerName("buttonNumber");
    private static readonly nint _locationInWindow = sel_registerName("locationInWindow");

    /// <summary>To be called once, when the window is open.</summary>
    public static void Hear()
    {
        if (!NativeLibrary.TryGetExport(NativeLibrary.Load("/usr/lib/libSystem.dylib"), "_NSConcreteGlobalBlock", out var kind)) return;
        // The system keeps both as long as the program runs.
        var description = (BlockDescription*)NativeMemory.AllocZeroed((nuint)sizeof(BlockDescription));
        description->Size = (nuint)sizeof(Block);
        var block = (Block*)NativeMemory.AllocZeroed((nuint)sizeof(Block));
        (block->Kind, block->Flags) = (kind, IsGlobalBlock);
        block->Call = &Note;
        block->Description = description;
        AddMonitor(objc_getClass("NSEvent"), sel_registerName("addLocalMonitorForEventsMatchingMask:handler:"), Wanted, block);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static nint Note(Block* block, nint happening)
    {
        var type = (int)Ask(happening, _type);
        MouseButton? button = type switch
        {
            LeftDown or LeftUp => MouseButton.Left,
            RightDown or RightUp => MouseButton.Right,
            _ => Ask(happening, _buttonNumber) == 2 ? MouseButton.Middle : null,
        };
        if (button is { } known)
        {
            // It counts from the lower left.
            var place = AskPlace(happening, _locationInWindow);
            Display.ChangesOf(known).Note(type is LeftDown or RightDown or OtherDown, new((float)place.X, Window.Size.Y / Screen.UnitPixels - (float)place.Y));
        }
        return happening;
    }

    [LibraryImport(Runtime, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint objc_getClass(string name);

    [LibraryImport(Runtime, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint sel_registerName(string name);

    [LibraryImport(Runtime, EntryPoint = "objc_msgSend")]
    private static partial nint AddMonitor(nint type, nint selector, ulong mask, Block* handler);

    [LibraryImport(Runtime, EntryPoint = "objc_msgSend")]
    private static partial nint Ask(nint what, nint selector);

    [LibraryImport(Runtime, EntryPoint = "objc_msgSend")]
    private static partial Place AskPlace(nint what, nint selector);

    private struct Place
    {
        public double X;
        public double Y;
    }

    private struct Block
    {
        public nint Kind;
        public int Flags;
        public int Unused;
        public delegate* unmanaged[Cdecl]<Block*, nint, nint> Call;
        public BlockDescription* Description;
    }

    private struct BlockDescription
    {
        public nuint Unused;
        public nuint Size;
    }
}
