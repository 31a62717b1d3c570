/*
 * Uploads the vertices, indices and state table that CanvasBatcher holds, then walks its steps and
 * draws each by kind: triangles, a mask written into the stencil buffer, or an element's own
 * calls. Draw is the way in; it runs Send first, because that creates the buffers and the steps
 * point into them. Steps that look as they did last time can come out of KeptPicture instead of
 * being drawn again. DrawSteps sets up clipping and the shared textures, and a step that swaps
 * these puts them back for the next one.
 */
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Sends what the batcher has made to the graphics card and draws it.</summary>
internal static unsafe class CanvasRenderer
{
    // Slot 0 is left for whoever binds textures while they are being made.
    private const int AtlasSlot = 1, StateSlot = 2, FirstFreeSlot = 3;

    private static readonly Material _common = new(new("interface", VertexSource, FragmentSource));

    private static uint _array, _vertexBuffer, _indexBuffer, _states;
    /// <summary>
    /// Room in vertices, indices and table rows, not in bytes. It only grows.
    /// </summary>
    private static int _vertexRoom, _indexRoom, _stateRoom;

    /// <summary>For elements without pictures.</summary>
    public static readonly Material Plain = new(Shader.Flat);

    /// <summary>
    /// The low 16 bits of kind are the page and the high 16 the row in the state table: 0x0003FFFF
    /// is row 3 and page 0xFFFF, which is drawn without a picture. A row is two texels, in the
    /// order SendStates writes them: the clip rectangle, then alpha and the two softnesses. Clip
    /// distances are positive inside the rectangle.
    /// </summary>
    internal const string VertexSource = """
        #version 330
        layout(location = 0) in vec2 position;
        layout(location = 1) in vec2 corner;
        layout(location = 2) in vec4 tint;
        layout(location = 3) in int kind;
        layout(location = 4) in vec2 extra;
        uniform mat4 toScreen;
        uniform sampler2D states;
        out vec2 uv;
        out vec2 at;
        out vec2 place;
        out vec4 color;
        flat out int page;
        flat out vec4 clip;
        flat out vec2 softness;

        void main()
        {
            int state = (kind >> 16) & 0xFFFF;
            clip = texelFetch(states, ivec2(0, state), 0);
            vec4 more = texelFetch(states, ivec2(1, state), 0);
            softness = more.yz;
            uv = corner;
            at = position;
            place = extra;
            color = vec4(tint.rgb * tint.a, tint.a) * more.x;
            page = kind & 0xFFFF;
            gl_Position = toScreen * vec4(position, 0, 1);
            gl_ClipDistance[0] = position.x - clip.x;
            gl_ClipDistance[1] = position.y - clip.y;
            gl_ClipDistance[2] = clip.z - position.x;
            gl_ClipDistance[3] = clip.w - position.y;
            if (more.x > 0) return;
            // What nobody can see shrinks to a point, which costs less than cutting it off.
            gl_Position = vec4(0, 0, 0, 1);
            gl_ClipDistance[0] = gl_ClipDistance[1] = gl_ClipDistance[2] = gl_ClipDistance[3] = 1;
        }
        """;

    /// <summary>
    /// With a softness of 10, a pixel 5 units inside the clip edge is faded to half. The grain is
    /// at most half a step of an 8-bit channel and is scaled by alpha, so fully transparent pixels
    /// stay empty.
    /// </summary>
    internal const string FragmentSource = """
        #version 330
        uniform sampler2DArray pages;
        in vec2 uv;
        in vec2 at;
        in vec2 place;
        in vec4 color;
        flat in int page;
        flat in vec4 clip;
        flat in vec2 softness;
        out vec4 result;

        vec4 shade(vec4 color) { return color; }

        vec4 sprite()
        {
            // A little sharper than the rule: shrunken pictures keep their lines.
            vec4 shown = texture(pages, vec3(uv, page == 0xFFFF ? 0 : page), -0.5);
            return page == 0xFFFF ? vec4(1) : shown;
        }

        void main()
        {
            vec4 shown = shade(sprite() * color);
            if (softness.x > 0) shown *= clamp(min(at.x - clip.x, clip.z - at.x) / softness.x, 0, 1);
            if (softness.y > 0) shown *= clamp(min(at.y - clip.y, clip.w - at.y) / softness.y, 0, 1);
            // A grain too fine to see keeps dark gradients from falling into bands.
            float grain = fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(0.06711056, 0.00583715)))) - 0.5;
            result = vec4(shown.rgb + grain / 255.0 * shown.a, shown.a);
        }
        """;

    /// <summary>
    /// Finds the start of main by its exact text, so a change to that text in FragmentSource must
    /// be made here too. Pixels whose picture has less than half alpha never reach the stencil
    /// buffer; without a picture sprite gives 1 and the whole shape counts.
    /// </summary>
    private static readonly Material _mask = new(new("mask", VertexSource,
        FragmentSource.Replace("void main()\n{", "void main()\n{\n    if (sprite().a < 0.5) discard;")));

    /// <param name="unchanged">How many steps look as they did in the last picture.</param>
    public static void Draw(int unchanged)
    {
        if (CanvasBatcher.Steps.IsEmpty)
        {
            CanvasBatcher.MarkSent();
            return;
        }
        Send();
        // A mask has to be drawn together with what lies in it.
        while (unchanged > 0 && unchanged < CanvasBatcher.Steps.Length && CanvasBatcher.Steps[unchanged].Test.Count > 0) unchanged--;
        // Steps is read afresh after Begin and again after Keep, so it must not be held in a
        // local. With Steps at 0 and 5 of 8 steps to keep, 0 to 4 are drawn and handed to Keep
        // before the rest follow.
        var kept = KeptPicture.Begin(unchanged);
        if (KeptPicture.Steps > 0) KeptPicture.Show();
        if (kept > 0)
        {
            DrawSteps(KeptPicture.Steps, kept);
            KeptPicture.Keep(kept);
        }
        DrawSteps(KeptPicture.Steps, CanvasBatcher.Steps.Length);
    }

    /// <summary>
    /// Draws from the first number up to, but not including, the second; equal numbers draw
    /// nothing.
    /// </summary>
    private static void DrawSteps(int from, int to)
    {
        BindShared();
        Gl.BindVertexArray(_array);
        for (var i = 0; i < 4; i++) Gl.Enable(Gl.ClipDistance + i);
        // There is no shift, so the interface's origin is the middle of the window. At scale 2 and
        // a width of 1920 the factor is 4 / 1920, which puts x = 480 on the right edge.
        var toScreen = Matrix4x4.CreateScale(2 * Canvas.Scale / Window.Size.X, 2 * Canvas.Scale / Window.Size.Y, 0);
        foreach (ref readonly var step in CanvasBatcher.Steps[from..to])
        {
            switch (step.Kind)
            {
                case CanvasStepKind.Draw:
                    SetMaskTest(step.Test);
                    DrawTriangles(step, step.Material ?? _common, toScreen);
                    break;
                case CanvasStepKind.Mask:
                    DrawMask(step, toScreen);
                    break;
                case CanvasStepKind.Custom:
                    DrawCustom(step, toScreen);
                    break;
            }
        }
        for (var i = 0; i < 4; i++) Gl.Disable(Gl.ClipDistance + i);
        // The last step may have left the mask test on.
        Gl.Disable(Gl.StencilTest);
        Gl.BindVertexArray(0);
    }

    private static void DrawTriangles(in CanvasStep step, Material material, in Matrix4x4 toScreen)
    {
        // The material's own textures begin at FirstFreeSlot, so they leave the atlas and the
        // state table bound. Uniforms go to the program in use, hence they are set after this.
        if (!material.Apply(FirstFreeSlot)) return;
        Gl.Disable(Gl.DepthTest);
        Gl.Disable(Gl.CullFace);
        var shader = material.Shader;
        fixed (float* numbers = &toScreen.M11) Gl.SetMatrices(shader.Location("toScreen"), 1, 0, numbers);
        Gl.SetInt(shader.Location("pages"), AtlasSlot);
        Gl.SetInt(shader.Location("states"), StateSlot);
        if (step.Page != 0) Atlas.Bind(AtlasSlot, step.Page);
        // The offset is in bytes: a FirstIndex of 6 becomes 24. No base vertex is passed, so
        // indices count from the start of the whole vertex buffer.
        Gl.DrawElements(4, step.IndexCount, Gl.UnsignedInt, step.FirstIndex * sizeof(int));
        // Later steps with page 0 expect the shared atlas in this slot.
        if (step.Page != 0) Atlas.Bind(AtlasSlot);
    }

    /// <summary>
    /// Each nesting depth has its own stencil bit, taken from the number of masks around this one.
    /// </summary>
    private static void DrawMask(in CanvasStep step, in Matrix4x4 toScreen)
    {
        var bit = 1 << step.Test.Count;
        // Limits both the clearing and the writing to this mask's bit, so the bits of the masks
        // around it survive.
        Gl.StencilMask((uint)bit);
        Gl.Clear(Gl.StencilBit);
        Gl.Enable(Gl.StencilTest);
        // The test looks only at Bits, while the whole reference value is written through the
        // stencil mask. With Count, Wanted and Bits all 1, it passes where bit 0 is set and then
        // sets bit 1 alone.
        Gl.StencilFunc(0x0202, step.Test.Wanted | bit, (uint)step.Test.Bits);
        Gl.StencilOp(0x1E00, 0x1E00, 0x1E01);
        Gl.ColorMask(0, 0, 0, 0);
        DrawTriangles(step, _mask, toScreen);
        Gl.ColorMask(1, 1, 1, 1);
        Gl.StencilMask(0xFF);
    }

    /// <summary>
    /// The step must carry a CustomGraphic. Its shader need not write clip distances, so the clip
    /// rectangle is applied as a scissor in whole pixels instead.
    /// </summary>
    private static void DrawCustom(in CanvasStep step, in Matrix4x4 toScreen)
    {
        SetMaskTest(step.Test);
        var state = CanvasBatcher.States[step.State];
        if (state.Alpha <= 0) return;
        var min = Vector2.Max(Canvas.ToScreen(state.ClipMin), Vector2.Zero);
        var max = Vector2.Min(Canvas.ToScreen(state.ClipMax), Window.Size);
        // Nothing of the clip rectangle lies in the window. Leaving here also keeps negative sizes
        // from the scissor call.
        if (max.X <= min.X || max.Y <= min.Y) return;

        for (var i = 0; i < 4; i++) Gl.Disable(Gl.ClipDistance + i);
        Gl.Enable(Gl.ScissorTest);
        Gl.Scissor((int)min.X, (int)min.Y, (int)(max.X - min.X), (int)(max.Y - min.Y));
        // An element that throws is logged, and the state below is still put back for the steps
        // after it.
        try { ((CustomGraphic)step.Graphic!).Draw(toScreen, state.Alpha * step.Graphic.Alpha); }
        catch (Exception e) { Log.Exception(e, $"Drawing {step.Graphic!.Object.Path}"); }
        Gl.Disable(Gl.ScissorTest);
        for (var i = 0; i < 4; i++) Gl.Enable(Gl.ClipDistance + i);
        // The element may have bound its own vertex array and textures.
        Gl.BindVertexArray(_array);
        BindShared();
    }

    private static void SetMaskTest(MaskTest test)
    {
        Gl.Set(Gl.StencilTest, test.Count > 0);
        if (test.Count == 0) return;
        // Bits says which masks matter and Wanted what they must hold: Bits 3 with Wanted 1 shows
        // only what is inside the first and outside the second.
        Gl.StencilFunc(0x0202, test.Wanted, (uint)test.Bits);
        Gl.StencilOp(0x1E00, 0x1E00, 0x1E00);
    }

    private static void BindShared()
    {
        Atlas.Bind(AtlasSlot);
        Gl.Bind(StateSlot, Gl.Texture2D, _states);
    }

    private static void Send()
    {
        // Waits for the first picture with steps, since this needs an open window.
        if (_array == 0) Create();
        BindShared();
        // The element buffer binding belongs to the vertex array, so this also selects
        // _indexBuffer for the uploads below.
        Gl.BindVertexArray(_array);
        if (CanvasBatcher.StatesAreDirty) SendStates();

        var (from, to) = (CanvasBatcher.DirtyFrom, CanvasBatcher.DirtyTo);
        Gl.BindBuffer(Gl.ArrayBuffer, _vertexBuffer);
        if (_vertexRoom < CanvasBatcher.VertexCount)
        {
            _vertexRoom = CanvasBatcher.VertexCount * 3 / 2;
            // New storage loses the old contents, so all vertices are sent again and not just the
            // changed range. For 1000 vertices it makes room for 1500.
            Gl.BufferData(Gl.ArrayBuffer, _vertexRoom * sizeof(UiVertex), null, 0x88E8);
            (from, to) = (0, CanvasBatcher.VertexCount);
        }
        if (to > from)
            fixed (UiVertex* data = CanvasBatcher.Vertices) Gl.BufferSubData(Gl.ArrayBuffer, from * sizeof(UiVertex), (to - from) * sizeof(UiVertex), data + from);

        if (CanvasBatcher.IndicesAreDirty)
        {
            if (_indexRoom < CanvasBatcher.IndexCount)
            {
                _indexRoom = CanvasBatcher.IndexCount * 3 / 2;
                Gl.BufferData(Gl.ElementBuffer, _indexRoom * sizeof(int), null, 0x88E8);
            }
            // Indices have no changed range; they go up whole.
            fixed (int* data = CanvasBatcher.Indices) Gl.BufferSubData(Gl.ElementBuffer, 0, CanvasBatcher.IndexCount * sizeof(int), data);
        }
        CanvasBatcher.MarkSent();
    }

    private static void SendStates()
    {
        var states = CanvasBatcher.States;
        // Eight floats a row make the two texels of four that the vertex shader fetches.
        var numbers = new float[states.Length * 8];
        for (var i = 0; i < states.Length; i++)
        {
            ref readonly var state = ref states[i];
            ReadOnlySpan<float> row = [state.ClipMin.X, state.ClipMin.Y, state.ClipMax.X, state.ClipMax.Y, state.Alpha, state.Softness.X, state.Softness.Y, 0];
            row.CopyTo(numbers.AsSpan(i * 8));
        }
        // Also makes this the active slot, on which the texture calls below work.
        Gl.Bind(StateSlot, Gl.Texture2D, _states);
        if (_stateRoom < states.Length)
        {
            _stateRoom = states.Length * 2;
            // Reserves rows without filling them; the upload below then writes those in use. Five
            // states make room for ten.
            Gl.TexImage2D(Gl.Texture2D, 0, 0x8814, 2, _stateRoom, 0, 0x1908, Gl.Float, null);
            Texture.SetSampling(Gl.Texture2D, false, false, false);
        }
        fixed (float* data = numbers) Gl.TexSubImage2D(Gl.Texture2D, 0, 0, 0, 2, states.Length, 0x1908, Gl.Float, data);
    }

    private static void Create()
    {
        uint array, vertices, indices, states;
        Gl.GenVertexArrays(1, &array);
        Gl.GenBuffers(1, &vertices);
        Gl.GenBuffers(1, &indices);
        Gl.GenTextures(1, &states);
        (_array, _vertexBuffer, _indexBuffer, _states) = (array, vertices, indices, states);
        Gl.BindVertexArray(array);
        // Each attribute call remembers the buffer bound at that moment, so this comes before
        // them.
        Gl.BindBuffer(Gl.ArrayBuffer, vertices);
        Gl.BindBuffer(Gl.ElementBuffer, indices);
        for (var i = 0u; i < 5; i++) Gl.EnableAttribute(i);
        // The first argument is the layout location in VertexSource; both must change together.
        Gl.AttributeFloats(0, 2, Gl.Float, 0, sizeof(UiVertex), Marshal.OffsetOf<UiVertex>(nameof(UiVertex.Position)));
        Gl.AttributeFloats(1, 2, Gl.Float, 0, sizeof(UiVertex), Marshal.OffsetOf<UiVertex>(nameof(UiVertex.Uv)));
        // Four bytes scaled so that 255 arrives as 1.
        Gl.AttributeFloats(2, 4, Gl.UnsignedByte, 1, sizeof(UiVertex), Marshal.OffsetOf<UiVertex>(nameof(UiVertex.Color)));
        // Passed as an integer, because the shader takes page and state out of its bits.
        Gl.AttributeInts(3, 1, 0x1404, sizeof(UiVertex), Marshal.OffsetOf<UiVertex>(nameof(UiVertex.Page)));
        Gl.AttributeFloats(4, 2, Gl.Float, 0, sizeof(UiVertex), Marshal.OffsetOf<UiVertex>(nameof(UiVertex.Place)));
    }
}
