using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// Shows a part of its content and lets the player scroll. Receives pointer events through the elements on its object
/// and below.
/// </summary>
public partial class ScrollView : CanvasComponent
{
    private const float Hair = 0.01f;

    /// <summary>The object that is moved.</summary>
    public CanvasTransform? Content;

    /// <summary>The visible area; null for the rectangle of this object.</summary>
    public CanvasTransform? Viewport;

    public bool MovesHorizontally;
    public bool MovesVertically = true;

    /// <summary>Lets the player drag the content beyond its borders; it springs back.</summary>
    public bool IsElastic = true;

    /// <summary>Lets the content glide on after a drag.</summary>
    public bool HasInertia = true;

    /// <summary>Units per wheel step.</summary>
    public float WheelStep = 80;

    /// <summary>
    /// Distance from the edges of the view over which the content fades out where more of it is hidden, if the view has a
    /// <see cref="ClipRectangle"/>.
    /// </summary>
    public float Fade;

    /// <summary>
    /// Raised with the new <see cref="Position"/>, at most once a frame, when that or a size has changed.
    /// </summary>
    public EventList<Vector2> Moved = new();

    private (Vector2 Place, Vector2 Size, Vector2 View)? m_Told;

    /// <summary>
    /// Visible part of the content: 0 to 1 from left to right and from bottom to top. When all of it fits, this is (0,
    /// 1). Setting it affects only the directions in which the player can scroll.
    /// </summary>
    public Vector2 Position
    {
        get
        {
            var (hidden, way) = (Hidden, View.Rect.Min - ContentRect.Min);
            return new Vector2(hidden.X > 0 ? way.X / hidden.X : 0, hidden.Y > 0 ? way.Y / hidden.Y : 1);
        }
        set
        {
            if (MovesHorizontally)
                SetPosition(Axis.Horizontal, value.X);
            if (MovesVertically)
                SetPosition(Axis.Vertical, value.Y);
        }
    }

    private CanvasTransform View => Viewport != null ? Viewport : Transform;

    /// <summary>Size of the content minus that of the view; negative where the content is smaller.</summary>
    private Vector2 Hidden => Round(ContentRect.Size - View.Size);

    /// <summary>In the space of the view.</summary>
    private Rect ContentRect
    {
        get
        {
            if (Content == null)
                return default;
            Span<Vector3> corners = stackalloc Vector3[4];
            Content.GetCorners(corners, View);
            var size = corners[2] - corners[0];
            return new Rect(corners[0].X, corners[0].Y, size.X, size.Y);
        }
    }

    /// <summary>Sets one axis of <see cref="Position"/>, even if the player cannot scroll along it.</summary>
    public void SetPosition(Axis axis, float position)
    {
        var hidden = Hidden[(int)axis];
        if (hidden <= 0)
            position = axis == Axis.Horizontal ? 0 : 1;
        var way = Vector2.Zero;
        way[(int)axis] = (View.Rect.Min - ContentRect.Min)[(int)axis] - hidden * position;
        m_WheelWay = default;
        Move(way);
    }

    /// <summary>Moves the content, and stops it. It stays there if that is within the borders.</summary>
    public void MoveContentTo(Vector2 anchoredPosition)
    {
        Velocity = default;
        MoveContent(anchoredPosition);
    }

    /// <summary>
    /// Moves the content. Called for drags, gliding, the spring, the wheel and <see cref="Position"/>, so that
    /// subclasses can change how it moves.
    /// </summary>
    protected virtual void MoveContent(Vector2 anchoredPosition)
    {
        if (Content != null)
            Content.AnchoredPosition = anchoredPosition;
    }

    protected internal override void LateFrame()
    {
        if (Content == null)
            return;
        Glide(SceneObject.Host.Clock.UnscaledFrameTime);
        var now = (Content.AnchoredPosition, Content.Size, View.Size);
        if (m_Told == now)
            return;
        m_Told = now;
        FadeEdges();
        Moved.Raise(Position);
    }

    private void FadeEdges()
    {
        if (Fade <= 0 || View.GetComponent<ClipRectangle>() is not { } clip)
            return;
        var (content, view) = (ContentRect, View.Rect);
        // Shapes would fade over their whole size if the distance were only a rounding error.
        var (low, high) = (AsMoved(Round(view.Min - content.Min)), AsMoved(Round(content.Max - view.Max)));
        clip.Fade = new Edges(FadeFor(low.X), FadeFor(low.Y), FadeFor(high.X), FadeFor(high.Y));

        float FadeFor(float hidden) => Math.Clamp(hidden, 0, Fade);
    }

    private void Move(Vector2 way)
    {
        if (Content != null && way != Vector2.Zero)
            MoveContent(Content.AnchoredPosition + way);
    }

    /// <summary>Distance beyond the borders after a movement, in the directions that can scroll.</summary>
    private Vector2 BeyondAfter(Vector2 way)
    {
        var hidden = Hidden;
        var corner = ContentRect.Min + way;
        // Content smaller than the view stays at the upper left.
        var least = View.Rect.Min - new Vector2(Math.Max(hidden.X, 0), hidden.Y);
        var most = View.Rect.Min - new Vector2(0, Math.Min(hidden.Y, 0));
        return AsMoved(Round(corner - Vector2.Clamp(corner, least, most)));
    }

    /// <summary>Removes the directions in which the content cannot scroll.</summary>
    private Vector2 AsMoved(Vector2 way) => new(MovesHorizontally ? way.X : 0, MovesVertically ? way.Y : 0);

    /// <summary>Drops rounding errors, which would keep the content moving for ever.</summary>
    private static Vector2 Round(Vector2 length) =>
        new(Math.Abs(length.X) < Hair ? 0 : length.X, Math.Abs(length.Y) < Hair ? 0 : length.Y);
}
