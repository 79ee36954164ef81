using System.Numerics;

namespace Marrowick.Engine;

/// <summary>All enabled cameras and renderers. Draws the picture of each frame.</summary>
public sealed class Drawing
{
    private const string MainCameraTag = "MainCamera";

    /// <summary>Depths that differ by less than this count as equal.</summary>
    private const float DepthStep = 0.0001f;

    /// <summary>
    /// Number of pictures by which preloading is delayed. It often begins while a window opens, whose first picture it
    /// would hold up.
    /// </summary>
    private const int UploadDelay = 15;

    /// <summary>Seconds of each frame in which textures for the next place are uploaded.</summary>
    private const double LongestUpload = 0.008;

    private readonly IGraphics m_Graphics;
    private readonly Display m_Display;
    private readonly SceneList m_Scenes;
    private readonly VertexBatch m_Batch = new();
    private readonly Shape m_Whole = new();
    private readonly List<Camera> m_Cameras = [];
    private readonly List<Renderer> m_Renderers = [];
    private readonly HashSet<Texture> m_PlaceTextures = [];

    /// <summary>Textures of this place that were uploaded before the player came here.</summary>
    private readonly HashSet<Texture> m_EarlyTextures = [];

    /// <summary>Textures of the place from which the player has gone on a short visit, kept after the return.</summary>
    private readonly HashSet<Texture> m_HomeTextures = [];

    /// <summary>Textures uploaded for the next place.</summary>
    private readonly HashSet<Texture> m_NextPlaceTextures = [];

    /// <summary>Textures to be uploaded, each with the number of the picture before which that happens.</summary>
    private readonly List<(Texture Texture, int Picture)> m_Ahead = [];

    private UInt128[] m_Keys = [];
    private Renderer[] m_Seen = [];
    private int m_SeenCount;
    private int m_Entries;
    private int m_Groups;
    private int m_Pictures;

    internal Drawing(IGraphics graphics, Display display, SceneList scenes)
    {
        m_Graphics = graphics;
        m_Display = display;
        m_Scenes = scenes;
    }

    /// <summary>The first enabled camera whose object is tagged "MainCamera", in scene order.</summary>
    public Camera? MainCamera
    {
        get
        {
            Camera? first = null;
            foreach (var camera in m_Cameras)
            {
                if (IsMain(camera) && (first is null || m_Scenes.IsBefore(camera.SceneObject, first.SceneObject)))
                    first = camera;
            }
            // While a scene is loading its camera is not enabled yet, but can be found.
            return first is null ? m_Scenes.FindAll<Camera>().Find(IsMain) : first;
        }
    }

    /// <summary>Default values for shader parameters; those of a material override them.</summary>
    public Dictionary<ShaderValue, float> CommonValues { get; } = [];

    /// <summary>Set while nobody sees the picture: frames run without drawing.</summary>
    public bool IsSuspended { get; set; }

    /// <summary>Set while an opaque overlay covers the screen: cameras are not drawn.</summary>
    public bool IsCovered { get; set; }

    /// <summary>
    /// Whether large textures that were loaded but not shown stay on the graphics card when the player goes elsewhere.
    /// </summary>
    public bool KeepsUnshown { get; set; } = true;

    /// <summary>
    /// Set before the player changes places. The textures of a place that is left for a short visit stay on the graphics
    /// card, and freeing the memory waits until the player leaves it for longer.
    /// </summary>
    public Journey Journey { get; set; }

    /// <summary>Returns the picture of the last frame.</summary>
    public Picture TakePicture() => m_Graphics.TakePicture();

    /// <summary>Uploads a texture to the graphics card now, so that its first use does not delay a frame.</summary>
    internal void Load(Texture texture) => m_Graphics.Load(texture);

    /// <summary>
    /// Uploads a texture a little later, unless it is drawn before. Behind the loading screen, at once.
    /// </summary>
    internal void LoadAhead(Texture texture)
    {
        if (IsCovered)
            Load(texture);
        else
            m_Ahead.Add((texture, m_Pictures + UploadDelay));
    }

    /// <summary>
    /// Uploads a texture while the player is still elsewhere, a part in each frame. It is kept until the player leaves
    /// the next place.
    /// </summary>
    public void LoadForNextPlace(Texture texture)
    {
        if (texture.OnCard is not null || m_PlaceTextures.Contains(texture))
            return;
        m_NextPlaceTextures.Add(texture);
        m_Ahead.RemoveAll(next => next.Texture == texture);
        var later = m_Ahead.FindIndex(next => next.Picture > m_Pictures);
        m_Ahead.Insert(later < 0 ? m_Ahead.Count : later, (texture, m_Pictures));
    }

    /// <summary>True when the texture is on the graphics card or queued for it.</summary>
    internal bool HasLoaded(Texture texture) =>
        texture.OnCard is not null || m_Ahead.Exists(next => next.Texture == texture);

    /// <summary>Keeps the texture on the graphics card, from its first use until <see cref="LeavePlace"/>.</summary>
    internal void AddToPlace(Texture texture) => m_PlaceTextures.Add(texture);

    /// <summary>
    /// Called when all scenes have been unloaded: frees the textures on the graphics card that only they used. A
    /// texture that is drawn again is uploaded again.
    /// </summary>
    internal void LeavePlace()
    {
        if (Journey == Journey.Again)
            return;
        if (Journey == Journey.Visit)
            m_HomeTextures.UnionWith(m_PlaceTextures);
        if (Journey != Journey.Farther)
        {
            m_PlaceTextures.ExceptWith(m_HomeTextures);
            TakePlaceOffCard();
            return;
        }
        m_PlaceTextures.UnionWith(m_HomeTextures);
        m_HomeTextures.Clear();
        if (m_PlaceTextures.Count == 0)
            return;
        m_PlaceTextures.UnionWith(m_EarlyTextures);
        TakePlaceOffCard();
        m_EarlyTextures.Clear();
        m_EarlyTextures.UnionWith(m_NextPlaceTextures);
        m_NextPlaceTextures.Clear();
        m_Graphics.Tidy(KeepsUnshown);
    }

    private void TakePlaceOffCard()
    {
        m_Ahead.RemoveAll(next => m_PlaceTextures.Contains(next.Texture));
        foreach (var texture in m_PlaceTextures)
            texture.TakeOffCard();
        m_PlaceTextures.Clear();
    }

    /// <summary>
    /// Uploads all textures of the loaded scenes and creates their mipmaps. Otherwise this would delay the frame in
    /// which each is first shown, or first shown small.
    /// </summary>
    /// <param name="icons">Also uploaded: code chooses sprites from it later.</param>
    public void PrepareTextures(SpriteAtlas? icons)
    {
        while (m_Ahead.Count > 0)
            LoadNext();
        foreach (var texture in m_PlaceTextures)
        {
            if (!texture.IsGone)
                Load(texture);
        }
        foreach (var texture in icons == null ? [] : icons.Textures)
            Load(texture);
        LoadShown();
        m_Graphics.PrepareSmallCopies();
    }

    /// <summary>
    /// Uploads textures that an earlier place had loaded and that were freed since, but that objects here show, such as
    /// those in pools.
    /// </summary>
    private void LoadShown()
    {
        foreach (var renderer in m_Scenes.FindAll<SpriteRenderer>(withInactive: true))
            LoadFreed(renderer.Sprite);
        foreach (var image in m_Scenes.FindAll<Image>(withInactive: true))
            LoadFreed(image.Sprite);

        void LoadFreed(Sprite? sprite)
        {
            if (sprite != null && sprite.Texture is { IsGone: false, OnCard: null } texture)
                Load(texture);
        }
    }

    /// <summary>
    /// Uploads the textures of the figures below an object that will be shown soon, or keeps them on the card.
    /// </summary>
    public void PrepareFigures(SceneObject root)
    {
        var textures = root.FindAllBelow<SkeletonRenderer>()
            .SelectMany(static figure => figure.Data == null ? [] : figure.Data.Skins)
            .SelectMany(static skin => skin.Pictures)
            .Select(static picture => picture.Sprite?.Texture)
            .Distinct();
        foreach (var texture in textures)
        {
            if (texture != null && (IsCovered || texture.OnCard is { IsReduced: true } || !HasLoaded(texture)))
                LoadAhead(texture);
        }
    }

    internal void Add(Camera camera) => m_Cameras.Add(camera);

    internal void Remove(Camera camera) => m_Cameras.Remove(camera);

    internal void Add(Renderer renderer)
    {
        if (renderer.EntryNumber == 0)
            renderer.EntryNumber = ++m_Entries;
        renderer.Place = m_Renderers.Count;
        m_Renderers.Add(renderer);
        m_Groups += renderer is SortingGroup ? 1 : 0;
    }

    internal void Remove(Renderer renderer)
    {
        var last = m_Renderers[^1];
        m_Renderers[renderer.Place] = last;
        last.Place = renderer.Place;
        m_Renderers.RemoveAt(m_Renderers.Count - 1);
        renderer.Place = -1;
        m_Groups -= renderer is SortingGroup ? 1 : 0;
    }

    internal bool HasInView(Renderer renderer)
    {
        foreach (var camera in m_Cameras)
        {
            if (renderer.IsSeenBy(camera) && IsInView(renderer.Bounds, camera.View.FromWorld))
                return true;
        }
        return renderer.IsSeenBy(null) && IsInView(renderer.Bounds, m_Display.View.FromWorld);
    }

    internal void Draw()
    {
        m_Pictures++;
        if (m_Ahead is [var next, ..] && next.Picture <= m_Pictures)
            LoadNextPart();
        m_Graphics.Begin(m_Display.Size.Width, m_Display.Size.Height);
        m_Cameras.Sort(static (a, b) =>
            (a.Target is null, a.Depth, a.Id).CompareTo((b.Target is null, b.Depth, b.Id)));
        foreach (var camera in m_Cameras)
        {
            if (!IsCovered || camera.Target is not null)
                Draw(camera);
        }
        Draw(null, m_Display.View);
    }

    /// <summary>Does nothing when the target texture was destroyed.</summary>
    internal void Draw(Camera camera)
    {
        if (camera.Target is { IsGone: true })
            return;
        var view = camera.View;
        if (camera.Effect == null)
        {
            Draw(camera, view);
            return;
        }
        var unchanged = camera.Unchanged;
        var whole = new Rect(0, 0, unchanged.Width, unchanged.Height);
        Draw(camera, view with { Area = whole, Background = view.Background ?? Colour.Clear, Target = unchanged });

        view = view with { FromWorld = Matrix4x4.Identity, Background = null };
        m_Batch.Clear(view);
        m_Whole.Clear();
        m_Whole.Use(camera.Effect, unchanged);
        m_Whole.AddRectangle(new Rect(-1, -1, 2, 2), new Rect(0, 0, 1, 1), Colour.White);
        m_Batch.Add(m_Whole, Matrix4x4.Identity, Colour.White);
        m_Graphics.Draw(view, m_Batch);
    }

    /// <summary>Draws something apart from the cameras, on the view's target.</summary>
    internal void Draw(in View view, VertexBatch batch) => m_Graphics.Draw(view, batch);

    /// <summary>
    /// Only textures for the next place are uploaded in parts: others would still be waiting when the player leaves.
    /// </summary>
    private void LoadNextPart()
    {
        var texture = m_Ahead[0].Texture;
        if (texture.IsGone || !m_NextPlaceTextures.Contains(texture))
            LoadNext();
        else if (m_Graphics.LoadPart(texture, LongestUpload))
            m_Ahead.RemoveAt(0);
    }

    private void LoadNext()
    {
        var texture = m_Ahead[0].Texture;
        m_Ahead.RemoveAt(0);
        if (!texture.IsGone)
            Load(texture);
    }

    /// <summary>Returns the sorting key of a renderer. Greater ones are drawn later.</summary>
    /// <param name="camera">Null for overlays, where only order and entry number count.</param>
    internal static UInt128 KeyOf(Renderer renderer, Camera? camera, in Matrix4x4 fromWorld)
    {
        if (camera is null)
            return KeyOf(default, renderer.SortingOrder, 0, renderer.EntryNumber);
        var distance = camera.SortingDistance(renderer.SortingPoint, fromWorld);
        return KeyOf(renderer.SortingLayer, renderer.SortingOrder, distance, renderer.EntryNumber);
    }

    /// <param name="camera">Null for the overlays, which are drawn last.</param>
    private void Draw(Camera? camera, in View view)
    {
        var seen = Sort(camera, view.FromWorld);
        if (camera is null && seen.IsEmpty)
            return;
        m_Batch.Clear(view);
        foreach (var renderer in seen)
        {
            if (renderer is Canvas { HidesRest: true })
                m_Batch.Clear(view);
            renderer.Draw(m_Batch);
        }
        // References that remain here would keep a whole unloaded scene in memory.
        seen.Clear();
        m_Graphics.Draw(view, m_Batch);
    }

    /// <summary>Returns the renderers that a camera can see, from back to front.</summary>
    private Span<Renderer> Sort(Camera? camera, in Matrix4x4 fromWorld)
    {
        if (m_Keys.Length < m_Renderers.Count)
        {
            m_Keys = new UInt128[m_Renderers.Capacity];
            m_Seen = new Renderer[m_Renderers.Capacity];
        }
        m_SeenCount = 0;
        foreach (var renderer in m_Renderers)
        {
            if (renderer.IsSeenBy(camera))
                Enter(renderer, camera, fromWorld);
        }
        Array.Sort(m_Keys, m_Seen, 0, m_SeenCount);
        return m_Seen.AsSpan(0, m_SeenCount);
    }

    /// <summary>Adds a renderer to its sorting group. The group itself is listed with its first member.</summary>
    private void Enter(Renderer renderer, Camera? camera, in Matrix4x4 fromWorld)
    {
        var key = KeyOf(renderer, camera, fromWorld);
        var group = m_Groups > 0 ? SortingGroup.Around(renderer) : null;
        if (group is null)
        {
            m_Keys[m_SeenCount] = key;
            m_Seen[m_SeenCount++] = renderer;
        }
        else if (group.Take(renderer, key))
        {
            Enter(group, camera, fromWorld);
        }
    }

    /// <summary>Sorts by layer, then order, then distance (far ones first), then entry number.</summary>
    internal static UInt128 KeyOf(SortingLayer layer, int order, float distance, int entry)
    {
        var nearness = -(int)MathF.Round(distance / DepthStep);
        return new UInt128(
            (ulong)layer.Place << 32 | Ascending(order), (ulong)Ascending(nearness) << 32 | (uint)entry);
    }

    private static bool IsInView(in Box bounds, in Matrix4x4 fromWorld)
    {
        var seen = bounds.Transform(fromWorld);
        return seen.Min.X < 1 && seen.Max.X > -1 && seen.Min.Y < 1 && seen.Max.Y > -1;
    }

    /// <summary>Maps signed numbers to unsigned ones in the same order.</summary>
    private static uint Ascending(int number) => (uint)number ^ 0x8000_0000;

    private static bool IsMain(Camera camera) =>
        camera.IsEnabled && camera.SceneObject.Tag == MainCameraTag && camera.SceneObject.IsActiveInTree
        && !IsEnding(camera);

    private static bool IsEnding(Camera camera)
    {
        var isEnding = camera.IsDoomed;
        for (var o = camera.SceneObject; o != null && !isEnding; o = o.Parent)
            isEnding = o.IsDoomed;
        return isEnding;
    }
}
