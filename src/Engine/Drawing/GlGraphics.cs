/*
 * Turns batches of triangles into OpenGL calls. Begin starts a frame and must come before the
 * first Draw to the window picture; each Draw then prepares textures, opens the window picture or
 * a spare one for a target texture, and draws masks before the runs that use them. Show finally
 * copies the window picture to the screen. One vertex array and two buffers serve all draws and
 * are refilled each time, while m_Picture and m_Fade hold the current target between the private
 * methods. Tidy frees memory between places.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Marrowick.Engine;

/// <summary>Draws with OpenGL 3.3 into an off-screen picture, which is then copied to the window.</summary>
internal sealed unsafe class GlGraphics : IGraphics, IDisposable
{
    /// <summary>Number of llvmpipe's command buffers, or more. Each keeps its own memory for good.</summary>
    private const int WorkLists = 12;

    private readonly GL m_Gl;
    private readonly GlFramebuffers m_Framebuffers;
    private readonly Colour m_Background;
    private readonly Colour m_Surround;
    private readonly GlPrograms m_Programs;
    private readonly GlTextures m_Textures;
    private readonly uint m_Shape;
    private readonly uint m_Vertices;
    private readonly uint m_Corners;

    /// <summary>Unused pictures for drawing on textures, by size. Those that a frame does not need are freed.</summary>
    private readonly Dictionary<(int Width, int Height), GlPicture> m_Spare = [];
    /// <summary>
    /// Spare pictures taken since the last Begin, which spares them from being freed at the next
    /// one.
    /// </summary>
    private readonly HashSet<GlPicture> m_Used = [];

    private GlPicture? m_Window;

    /// <summary>The picture that is being drawn on.</summary>
    private GlPicture? m_Picture;

    /// <summary>Current <see cref="DrawRun.Fade"/>.</summary>
    private int m_Fade;

    /// <param name="background">Colour where no camera draws.</param>
    /// <param name="surround">Colour beside the picture.</param>
    public GlGraphics(GL gl, Colour background, Colour surround)
    {
        ProcessMemory.KeepNoLargeBlocks();
        m_Gl = gl;
        m_Framebuffers = new GlFramebuffers(gl);
        m_Background = background;
        m_Surround = surround;
        m_Programs = new GlPrograms(gl);
        m_Textures = new GlTextures(gl, m_Framebuffers);

        m_Shape = gl.GenVertexArray();
        m_Vertices = gl.GenBuffer();
        m_Corners = gl.GenBuffer();
        // The vertex array records the attribute layout and the corner buffer, so Draw only has to
        // bind it again. The binding of the vertex buffer is not part of it, which is why Draw
        // binds that separately.
        gl.BindVertexArray(m_Shape);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, m_Vertices);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, m_Corners);
        Describe(GlProgram.Position, 3, VertexAttribPointerType.Float, nameof(Vertex.Position));
        Describe(GlProgram.TexturePoint, 2, VertexAttribPointerType.Float, nameof(Vertex.TexturePoint));
        Describe(GlProgram.Extra, 2, VertexAttribPointerType.Float, nameof(Vertex.Extra));
        Describe(GlProgram.Colour, (int)GLEnum.Bgra, VertexAttribPointerType.UnsignedByte, nameof(Vertex.Colour));

        gl.Enable(EnableCap.Blend);
        Check();
    }

    public void Begin(int width, int height)
    {
        if (m_Window is null || m_Window.Width != width || m_Window.Height != height)
        {
            m_Window?.Dispose();
            m_Window = new GlPicture(m_Gl, m_Framebuffers, width, height, m_Background);
        }
        // Must run before the set is cleared, or every picture would be freed. One used in frame 1
        // but not in frame 2 survives the start of frame 2 and is freed at the start of frame 3.
        FreeSpare(m_Used);
        m_Used.Clear();
        m_Textures.Begin();
        m_Window.Begin();
    }

    public void Draw(in View view, VertexBatch batch)
    {
        m_Textures.Prepare(batch.Runs);
        foreach (var mask in batch.Masks)
            m_Textures.Prepare(mask.Shape.Runs);
        m_Picture = view.Target is null ? m_Window! : PictureFor(view.Target, keeps: view.Background is null);
        // When the background fills the whole picture, the clear overwrites everything, so the old
        // content need not be kept. A camera that covers only half of it must keep the rest.
        var isCovered = view.Background is not null && view.Area == new Rect(0, 0, m_Picture.Width, m_Picture.Height);
        m_Picture.Open(withSamples: batch.HasBareEdges, keeps: !isCovered);
        SetArea(view.Area);
        if (view.Background is { } background)
        {
            // The colour is multiplied by its alpha: white with alpha 0.5 is cleared to 0.5 in all
            // four channels.
            m_Gl.ClearColor(background.R * background.A, background.G * background.A, background.B * background.A,
                background.A);
            m_Gl.Clear(ClearBufferMask.ColorBufferBit);
        }
        if (!batch.Runs.IsEmpty)
            Draw(view, batch, m_Picture);
        if (view.Target is not null)
        {
            // The spare picture is only a workplace; the result has to reach the texture before
            // another target of the same size reuses the picture.
            m_Picture.CopyTo(view.Target.OnCard!);
            view.Target.MarkDrawn();
        }
        Check();
    }

    public void Load(Texture texture)
    {
        m_Textures.Load(texture);
        Check();
    }

    /// <summary>
    /// Returns false while some of the texture remains, and the caller then calls again in a later
    /// frame.
    /// </summary>
    public bool LoadPart(Texture texture, double seconds)
    {
        var isComplete = m_Textures.LoadPart(texture, seconds);
        Check();
        return isComplete;
    }

    public void PrepareSmallCopies()
    {
        m_Textures.PrepareAll(VertexBatch.MostHalvings);
        Check();
    }

    public void Tidy(bool keepsUnshown)
    {
        // Read before LeavePlace, which may change it.
        var isStart = m_Textures.IsAtFirstPlace;
        m_Window?.FreeSpareSheets();
        FreeSpare([]);
        m_Textures.LeavePlace(keepsUnshown);
        m_Textures.FreeUnused();
        // The title has little to free, and the player waits for the game to begin.
        if (isStart)
            return;
        // llvmpipe takes the first command buffer that is idle, and each keeps its textures until it is reused. So this
        // uses all of them: they wait for a slow copy, and so none is idle before its turn.
        m_Window?.Begin();
        m_Window?.Open(withSamples: true);
        m_Window?.Open(withSamples: false);
        // Each flush submits the work recorded so far, so every pass begins and hands over work of
        // its own.
        for (var i = 0; i < WorkLists; i++)
        {
            m_Window?.Begin();
            m_Window?.Open(withSamples: false);
            m_Framebuffers.Flush();
        }
        // The memory is given back only after the driver has completed the work queued above.
        Finish();
        m_Window?.FreeSpareSheets();
        Check();
        ProcessMemory.GiveBack();
    }

    public Picture TakePicture() => m_Window is null ? new Picture(0, 0) : m_Window.Read();

    /// <summary>Copies the picture into the window.</summary>
    public void Show(WindowArea area)
    {
        m_Window?.CopyTo(area, m_Surround);
        Check();
    }

    /// <summary>
    /// Waits until the picture is drawn, when no window does so. Postponed work would fill the memory.
    /// </summary>
    public void Finish() => m_Framebuffers.Finish();

    public void Dispose()
    {
        m_Window?.Dispose();
        FreeSpare([]);
        m_Textures.FreeAll();
        m_Programs.Dispose();
        m_Gl.DeleteVertexArray(m_Shape);
        m_Gl.DeleteBuffer(m_Vertices);
        m_Gl.DeleteBuffer(m_Corners);
        Check();
    }

    /// <summary>
    /// Returns a picture for drawing on a texture. It is transparent, or shows the texture's content.
    /// </summary>
    private GlPicture PictureFor(Texture target, bool keeps)
    {
        // Puts the target on the card, as both TakeFrom and the later CopyTo need its OnCard.
        m_Textures.Load(target);
        if (!m_Spare.TryGetValue((target.Width, target.Height), out var picture))
        {
            picture = new GlPicture(m_Gl, m_Framebuffers, target.Width, target.Height, Colour.Clear);
            m_Spare.Add((target.Width, target.Height), picture);
        }
        m_Used.Add(picture);
        picture.Begin();
        if (keeps)
            picture.TakeFrom(target.OnCard!);
        return picture;
    }

    private void FreeSpare(HashSet<GlPicture> kept)
    {
        // Removing entries while enumerating a Dictionary is allowed in .NET; adding some would
        // throw.
        foreach (var (size, picture) in m_Spare)
        {
            if (kept.Contains(picture))
                continue;
            picture.Dispose();
            m_Spare.Remove(size);
        }
    }

    private void Draw(in View view, VertexBatch batch, GlPicture picture)
    {
        m_Gl.BindVertexArray(m_Shape);
        m_Gl.BindBuffer(BufferTargetARB.ArrayBuffer, m_Vertices);
        m_Programs.Begin(view.FromWorld, view.Area.Size);
        if (!batch.Masks.IsEmpty)
        {
            Draw(batch.Masks);
            picture.Resume();
        }
        Draw(batch.Vertices, batch.Corners, batch.Runs);
    }

    private void Draw(ReadOnlySpan<MaskSheet> masks)
    {
        // A clear obeys the colour mask, so all channels must be writable for the sheet to become
        // fully empty.
        m_Gl.ColorMask(true, true, true, true);
        m_Gl.ClearColor(0, 0, 0, 0);
        for (var i = 0; i < masks.Length; i++)
        {
            // Sheets count from 1, as in DrawRun.Mask, where 0 means none: masks[0] is drawn on
            // sheet 1.
            m_Picture!.Mask(i + 1).Open();
            m_Gl.Clear(ClearBufferMask.ColorBufferBit);
            Draw(masks[i].Shape.Vertices, masks[i].Shape.Corners, masks[i].Shape.Runs);
        }
    }

    private void Draw(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<int> corners, ReadOnlySpan<DrawRun> runs)
    {
        // Replaces the data of the previous call, so each set of runs must be drawn before the
        // next is uploaded.
        m_Gl.BufferData(BufferTargetARB.ArrayBuffer, vertices, BufferUsageARB.StreamDraw);
        m_Gl.BufferData(BufferTargetARB.ElementArrayBuffer, corners, BufferUsageARB.StreamDraw);
        foreach (var run in runs)
        {
            // The level carries over from run to run and also between calls, so a batch has to
            // return to 0 with its last run.
            if (run.Fade != m_Fade)
                OpenFade(run.Fade);
            // A run that ends a fade already has the level below: with Fade 1, sheet 2 is bound
            // and drawn onto sheet 1.
            if (run.FadeStep == FadeStep.End)
                m_Picture!.Fade(run.Fade + 1).Use(TextureUnit.Texture0);
            // The sign only says whether the mask is inverted, so 2 and -2 both bind sheet 2.
            if (run.Mask != 0)
                m_Picture!.Mask(Math.Abs(run.Mask)).Use(GlProgram.MaskUnit);
            m_Programs.Use(run);
            m_Textures.Use(run);
            // OpenGL expects an offset in bytes into the bound corner buffer: First 6 becomes 24.
            m_Gl.DrawElements(PrimitiveType.Triangles, (uint)run.Count, DrawElementsType.UnsignedInt,
                (void*)(run.First * sizeof(int)));
        }
    }

    private void OpenFade(int fade)
    {
        m_Fade = fade;
        // Level 0 is the picture itself. Other levels are not cleared here, because returning from
        // fade 2 to fade 1 must keep what sheet 1 already shows; a run with FadeStep.Begin clears.
        if (fade == 0)
        {
            m_Picture!.Resume();
            return;
        }
        m_Picture!.Fade(fade).Open();
        m_Gl.ColorMask(true, true, true, true);
    }

    private void SetArea(Rect area)
    {
        // Rounds the edges, not the size, so that adjoining areas share a border without gap or
        // overlap. An area from 0.4 to 10.6 covers pixels 0 to 11, and a neighbour that starts at
        // 10.6 begins at 11.
        var left = (int)MathF.Round(area.X);
        var bottom = (int)MathF.Round(area.Y);
        var width = (uint)Math.Max(0, (int)MathF.Round(area.Max.X) - left);
        var height = (uint)Math.Max(0, (int)MathF.Round(area.Max.Y) - bottom);
        m_Gl.Viewport(left, bottom, width, height);
        m_Gl.Scissor(left, bottom, width, height);
    }

    /// <summary>
    /// Applies to the bound vertex array and vertex buffer, so both must be bound first. Bytes are
    /// normalized, so that 255 reaches the shader as 1; floats pass unchanged.
    /// </summary>
    private void Describe(uint attribute, int parts, VertexAttribPointerType type, string field)
    {
        m_Gl.EnableVertexAttribArray(attribute);
        m_Gl.VertexAttribPointer(attribute, parts, type, type == VertexAttribPointerType.UnsignedByte,
            (uint)sizeof(Vertex), Marshal.OffsetOf<Vertex>(field));
    }

    /// <summary>
    /// Calls vanish from builds without DEBUG. OpenGL keeps an error until it is queried, so the
    /// cause can be any call since the previous check.
    /// </summary>
    [Conditional("DEBUG")]
    private void Check()
    {
        if (m_Gl.GetError() is not GLEnum.NoError and var error)
            throw new InvalidOperationException($"OpenGL refused a call: {error}.");
    }
}
