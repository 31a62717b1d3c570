/*
 * Holds the OpenGL entry points as raw function pointers, together with the constants passed to
 * them. Load opens the system's OpenGL library and has Find look up each call by name, so it must
 * run before any pointer here is used; until then they are null. The pointers are called directly,
 * without marshalling or checks, so callers answer for argument order, buffer sizes and memory
 * that stays put during the call. Set and Bind are small helpers on top of them.
 */
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The calls into the graphics driver that raylib does not wrap, or wraps too narrowly. Usable while a window is open.</summary>
internal static unsafe class Gl
{
    public const int Texture2D = 0x0DE1, TextureArray = 0x8C1A;
    /// <summary>
    /// Framebuffer binds for reading and drawing at once; the other two bind one side only, as a
    /// blit between two targets needs.
    /// </summary>
    public const int Framebuffer = 0x8D40, ReadFramebuffer = 0x8CA8, DrawFramebuffer = 0x8CA9;
    public const int ArrayBuffer = 0x8892, ElementBuffer = 0x8893;
    public const int UnsignedByte = 0x1401, UnsignedInt = 0x1405, Float = 0x1406;
    /// <summary>
    /// Flags that can be joined with | for a single Clear or blit.
    /// </summary>
    public const int ColorBit = 0x4000, DepthBit = 0x100, StencilBit = 0x400;
    /// <summary>
    /// ClipDistance is the first of a run: plane i is ClipDistance + i, as CanvasRenderer uses it.
    /// </summary>
    public const int Blend = 0x0BE2, DepthTest = 0x0B71, StencilTest = 0x0B90, ScissorTest = 0x0C11, CullFace = 0x0B44, ClipDistance = 0x3000, DepthClamp = 0x864F;
    public const int Renderbuffer = 0x8D41;

    /// <summary>
    /// Calls share a line when their signatures match, so the compiler cannot notice if two of them
    /// are mixed up.
    /// </summary>
    public static delegate* unmanaged<int, void> Enable, Disable, Clear, DepthFunc, ActiveTexture, GenerateMipmap;
    /// <summary>
    /// Booleans cross to the driver as single bytes, 0 or 1, here and in ColorMask.
    /// </summary>
    public static delegate* unmanaged<byte, void> DepthMask;
    public static delegate* unmanaged<byte, byte, byte, byte, void> ColorMask;
    public static delegate* unmanaged<float, float, float, float, void> ClearColor;
    /// <summary>
    /// BlendFunc is the separate form: source and target factors for colour, then the same two for
    /// alpha.
    /// </summary>
    public static delegate* unmanaged<int, int, int, int, void> BlendFunc, Viewport, Scissor;
    /// <summary>
    /// Comparison, reference value, then the mask applied to both the reference and the stored
    /// value.
    /// </summary>
    public static delegate* unmanaged<int, int, uint, void> StencilFunc;
    /// <summary>
    /// StencilOp takes what to do when the stencil test fails, when the depth test fails, and when
    /// both pass.
    /// </summary>
    public static delegate* unmanaged<int, int, int, void> StencilOp, TexParameter;
    public static delegate* unmanaged<int, int, void> PixelStore;
    /// <summary>
    /// The text ends in a zero byte and belongs to the driver; callers must not free it.
    /// </summary>
    public static delegate* unmanaged<int, byte*> GetString;
    /// <summary>
    /// Some names answer with several numbers, and the caller must have room for all of them.
    /// </summary>
    public static delegate* unmanaged<int, int*, void> GetInts;
    public static delegate* unmanaged<void> Flush;

    /// <summary>
    /// The first argument is how many names the pointer has room for or holds. Deleting skips the
    /// name 0.
    /// </summary>
    public static delegate* unmanaged<int, uint*, void> GenTextures, DeleteTextures, GenFramebuffers, DeleteFramebuffers, GenBuffers, DeleteBuffers, GenVertexArrays, DeleteVertexArrays, GenRenderbuffers, DeleteRenderbuffers;
    /// <summary>
    /// Binding 0 lets go of the current object, or for a framebuffer returns to the window's own.
    /// </summary>
    public static delegate* unmanaged<int, uint, void> BindTexture, BindFramebuffer, BindBuffer, BindRenderbuffer;
    public static delegate* unmanaged<uint, void> BindVertexArray, EnableAttribute, UseProgram, StencilMask;

    /// <summary>
    /// Level, internal format, width, height, border, format, type, data. Null data reserves
    /// storage and leaves its contents undefined.
    /// </summary>
    public static delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void> TexImage2D;
    /// <summary>
    /// The same signature as TexImage2D with another meaning: after the level come x, y, width and
    /// height, then format and type. Storage must exist already, and the area must lie within it.
    /// </summary>
    public static delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void> TexSubImage2D;
    public static delegate* unmanaged<int, int, int, int, int, int, int, int, int, void*, void> TexImage3D;
    public static delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void*, void> TexSubImage3D;
    /// <summary>
    /// Copies from the framebuffer bound for reading: level, the place in the texture as x, y and
    /// layer, then x, y, width and height of the source.
    /// </summary>
    public static delegate* unmanaged<int, int, int, int, int, int, int, int, int, void> CopyTexSubImage3D;
    /// <summary>
    /// The texture is the fourth argument here, after its kind, but the third in FramebufferLayer,
    /// which takes no kind and ends with level and layer.
    /// </summary>
    public static delegate* unmanaged<int, int, int, uint, int, void> FramebufferTexture;
    public static delegate* unmanaged<int, int, uint, int, int, void> FramebufferLayer;
    /// <summary>
    /// Target, samples, format, width, height.
    /// </summary>
    public static delegate* unmanaged<int, int, int, int, int, void> SmoothStorage;
    public static delegate* unmanaged<int, int, int, uint, void> FramebufferRenderbuffer;
    public static delegate* unmanaged<int, int> CheckFramebuffer;
    /// <summary>
    /// Two rectangles given by opposite corners, not by sizes, then the buffers to copy and the
    /// filter.
    /// </summary>
    public static delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void> BlitFramebuffer;
    /// <summary>
    /// Writes into the caller's memory, which must hold the whole area, including any padding that
    /// PixelStore sets for rows.
    /// </summary>
    public static delegate* unmanaged<int, int, int, int, int, int, void*, void> ReadPixels;

    /// <summary>
    /// Sizes are in bytes. Null data only reserves room, and calling it again throws away what the
    /// buffer held.
    /// </summary>
    public static delegate* unmanaged<int, nint, void*, int, void> BufferData;
    /// <summary>
    /// Offset and size in bytes, which must lie within what BufferData reserved.
    /// </summary>
    public static delegate* unmanaged<int, nint, nint, void*, void> BufferSubData;
    /// <summary>
    /// Location, number of components, type, whether integers are scaled to 0 to 1 or -1 to 1,
    /// stride, and the byte offset in the bound array buffer.
    /// </summary>
    public static delegate* unmanaged<uint, int, int, byte, int, nint, void> AttributeFloats;
    /// <summary>
    /// Has no scaling flag: the values reach the shader as integers.
    /// </summary>
    public static delegate* unmanaged<uint, int, int, int, nint, void> AttributeInts;
    /// <summary>
    /// The last argument is a byte offset into the bound element buffer, hence a number and not a
    /// pointer.
    /// </summary>
    public static delegate* unmanaged<int, int, int, nint, void> DrawElements;
    public static delegate* unmanaged<int, int, int, void> DrawArrays;

    public static delegate* unmanaged<int, int, void> SetInt;
    /// <summary>
    /// The second argument counts vectors, not floats: one vec4 is a count of 1 with four floats
    /// behind the pointer.
    /// </summary>
    public static delegate* unmanaged<int, int, float*, void> SetFloats, SetVector2s, SetVector3s, SetVector4s;
    /// <summary>
    /// The byte says whether to transpose. Matrix4x4 goes in with 0, since its rows lie in memory
    /// where OpenGL expects columns.
    /// </summary>
    public static delegate* unmanaged<int, int, byte, float*, void> SetMatrices;

    /// <summary>
    /// Stays open, because the pointers lead into it.
    /// </summary>
    private static nint _library;
    /// <summary>
    /// Null except on Windows, which is how Find knows whether there is a second place to ask.
    /// </summary>
    private static delegate* unmanaged<byte*, nint> _windowsLookup;

    /// <summary>
    /// Needs a current OpenGL context, since the Windows lookup answers only for that. The first
    /// name that cannot be found throws, and the pointers after it stay unset.
    /// </summary>
    public static void Load()
    {
        _library = NativeLibrary.Load(
            OperatingSystem.IsWindows() ? "opengl32.dll" :
            OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL" : "libGL.so.1");
        // Has to be in place before the first Find.
        if (OperatingSystem.IsWindows())
            _windowsLookup = (delegate* unmanaged<byte*, nint>)NativeLibrary.GetExport(_library, "wglGetProcAddress");

        // The compiler cannot check a cast against the driver's real signature. A wrong parameter
        // list shows up only when the call is made, as bad arguments or a crash.
        Enable = (delegate* unmanaged<int, void>)Find("glEnable");
        Disable = (delegate* unmanaged<int, void>)Find("glDisable");
        Clear = (delegate* unmanaged<int, void>)Find("glClear");
        ActiveTexture = (delegate* unmanaged<int, void>)Find("glActiveTexture");
        GenerateMipmap = (delegate* unmanaged<int, void>)Find("glGenerateMipmap");
        DepthMask = (delegate* unmanaged<byte, void>)Find("glDepthMask");
        ColorMask = (delegate* unmanaged<byte, byte, byte, byte, void>)Find("glColorMask");
        ClearColor = (delegate* unmanaged<float, float, float, float, void>)Find("glClearColor");
        BlendFunc = (delegate* unmanaged<int, int, int, int, void>)Find("glBlendFuncSeparate");
        Viewport = (delegate* unmanaged<int, int, int, int, void>)Find("glViewport");
        Scissor = (delegate* unmanaged<int, int, int, int, void>)Find("glScissor");
        StencilFunc = (delegate* unmanaged<int, int, uint, void>)Find("glStencilFunc");
        StencilMask = (delegate* unmanaged<uint, void>)Find("glStencilMask");
        StencilOp = (delegate* unmanaged<int, int, int, void>)Find("glStencilOp");
        TexParameter = (delegate* unmanaged<int, int, int, void>)Find("glTexParameteri");
        PixelStore = (delegate* unmanaged<int, int, void>)Find("glPixelStorei");
        GetString = (delegate* unmanaged<int, byte*>)Find("glGetString");
        GetInts = (delegate* unmanaged<int, int*, void>)Find("glGetIntegerv");
        Flush = (delegate* unmanaged<void>)Find("glFlush");

        GenTextures = (delegate* unmanaged<int, uint*, void>)Find("glGenTextures");
        DeleteTextures = (delegate* unmanaged<int, uint*, void>)Find("glDeleteTextures");
        GenFramebuffers = (delegate* unmanaged<int, uint*, void>)Find("glGenFramebuffers");
        DeleteFramebuffers = (delegate* unmanaged<int, uint*, void>)Find("glDeleteFramebuffers");
        GenBuffers = (delegate* unmanaged<int, uint*, void>)Find("glGenBuffers");
        GenVertexArrays = (delegate* unmanaged<int, uint*, void>)Find("glGenVertexArrays");
        BindTexture = (delegate* unmanaged<int, uint, void>)Find("glBindTexture");
        BindFramebuffer = (delegate* unmanaged<int, uint, void>)Find("glBindFramebuffer");
        BindBuffer = (delegate* unmanaged<int, uint, void>)Find("glBindBuffer");
        BindVertexArray = (delegate* unmanaged<uint, void>)Find("glBindVertexArray");
        EnableAttribute = (delegate* unmanaged<uint, void>)Find("glEnableVertexAttribArray");
        UseProgram = (delegate* unmanaged<uint, void>)Find("glUseProgram");

        TexImage2D = (delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void>)Find("glTexImage2D");
        TexSubImage2D = (delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void>)Find("glTexSubImage2D");
        TexImage3D = (delegate* unmanaged<int, int, int, int, int, int, int, int, int, void*, void>)Find("glTexImage3D");
        TexSubImage3D = (delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void*, void>)Find("glTexSubImage3D");
        CopyTexSubImage3D = (delegate* unmanaged<int, int, int, int, int, int, int, int, int, void>)Find("glCopyTexSubImage3D");
        FramebufferLayer = (delegate* unmanaged<int, int, uint, int, int, void>)Find("glFramebufferTextureLayer");
        FramebufferTexture = (delegate* unmanaged<int, int, int, uint, int, void>)Find("glFramebufferTexture2D");
        DepthFunc = (delegate* unmanaged<int, void>)Find("glDepthFunc");
        DeleteBuffers = (delegate* unmanaged<int, uint*, void>)Find("glDeleteBuffers");
        DeleteVertexArrays = (delegate* unmanaged<int, uint*, void>)Find("glDeleteVertexArrays");
        GenRenderbuffers = (delegate* unmanaged<int, uint*, void>)Find("glGenRenderbuffers");
        DeleteRenderbuffers = (delegate* unmanaged<int, uint*, void>)Find("glDeleteRenderbuffers");
        BindRenderbuffer = (delegate* unmanaged<int, uint, void>)Find("glBindRenderbuffer");
        SmoothStorage = (delegate* unmanaged<int, int, int, int, int, void>)Find("glRenderbufferStorageMultisample");
        FramebufferRenderbuffer = (delegate* unmanaged<int, int, int, uint, void>)Find("glFramebufferRenderbuffer");
        CheckFramebuffer = (delegate* unmanaged<int, int>)Find("glCheckFramebufferStatus");
        BlitFramebuffer = (delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void>)Find("glBlitFramebuffer");
        ReadPixels = (delegate* unmanaged<int, int, int, int, int, int, void*, void>)Find("glReadPixels");

        BufferData = (delegate* unmanaged<int, nint, void*, int, void>)Find("glBufferData");
        BufferSubData = (delegate* unmanaged<int, nint, nint, void*, void>)Find("glBufferSubData");
        AttributeFloats = (delegate* unmanaged<uint, int, int, byte, int, nint, void>)Find("glVertexAttribPointer");
        AttributeInts = (delegate* unmanaged<uint, int, int, int, nint, void>)Find("glVertexAttribIPointer");
        DrawElements = (delegate* unmanaged<int, int, int, nint, void>)Find("glDrawElements");
        DrawArrays = (delegate* unmanaged<int, int, int, void>)Find("glDrawArrays");

        SetInt = (delegate* unmanaged<int, int, void>)Find("glUniform1i");
        SetFloats = (delegate* unmanaged<int, int, float*, void>)Find("glUniform1fv");
        SetVector2s = (delegate* unmanaged<int, int, float*, void>)Find("glUniform2fv");
        SetVector3s = (delegate* unmanaged<int, int, float*, void>)Find("glUniform3fv");
        SetVector4s = (delegate* unmanaged<int, int, float*, void>)Find("glUniform4fv");
        SetMatrices = (delegate* unmanaged<int, int, byte, float*, void>)Find("glUniformMatrix4fv");
    }

    public static void Set(int capability, bool on)
    {
        if (on) Enable(capability);
        else Disable(capability);
    }

    /// <summary>Binds a texture to a numbered slot, where shaders find it.</summary>
    public static void Bind(int slot, int kind, uint texture)
    {
        // The slots are numbered in a row, so slot 2 is 0x84C2. The slot stays active afterwards,
        // and texture calls that follow work on what was just bound.
        ActiveTexture(0x84C0 + slot);
        BindTexture(kind, texture);
    }

    // On Windows the library itself has only the oldest calls; the others come from the driver.
    private static nint Find(string name)
    {
        // The library goes first because the Windows lookup does not answer for the old calls that
        // it exports itself. On failure address is 0, so without a second lookup the check at the
        // end throws.
        if (NativeLibrary.TryGetExport(_library, name, out var address)) return address;
        if (_windowsLookup != null)
        {
            // The lookup wants a zero-terminated string in unmanaged memory. It is needed only
            // during the call and freed right after.
            var text = Marshal.StringToCoTaskMemUTF8(name);
            address = _windowsLookup((byte*)text);
            Marshal.FreeCoTaskMem(text);
        }
        // For what it lacks, a driver may also answer a small number or -1.
        return address > 3 ? address : throw new PlatformNotSupportedException($"The graphics driver lacks {name}; OpenGL 3.3 is needed");
    }
}
