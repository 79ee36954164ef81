using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// Shows a part of something larger and lets the player move that. Fingers reach it through the elements on its object
/// and below.
/// </summary>
public partial class ScrollView : CanvasComponent
{
    private const float Hair = 0.01f;

    /// <summary>What is moved.</summary>
    public CanvasTransform? Content;

    /// <summary>Through which one sees it; none: the rectangle of this object.</summary>
    public CanvasTransform? Viewport;

    public bool MovesHorizontally;
    public bool MovesVertically = true;

    /// <summary>The content can be drawn beyond its borders, and is pulled back.</summary>
    public bool IsElastic = true;

    /// <summary>The content glides on when it is let go.</summary>
    public bool HasInertia = true;

    /// <summary>Units for a step of the wheel.</summary>
    public float WheelStep = 80;

    /// <summary>With the new <see cref="Position"/>, once a frame while that or a size changes.</summary>
    public EventList<Vector2> Moved = new();

    private (Vector2 Place, Vector2 Size, Vector2 View)? m_Told;

    /// <summary>
    /// Which part is seen, 0 to 1 from left to right and from bottom to top. Content that fits in reads as 0 and 1.
    /// Setting it counts where the player can move the content.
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

    /// <summary>How much larger the content is than the view; negative where it is smaller.</summary>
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

    /// <summary>One part of <see cref="Position"/>, whether the player can move the content that way or not.</summary>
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

    /// <summary>Puts the content where code wants it. It stays there if it lies within the borders.</summary>
    public void MoveContentTo(Vector2 anchoredPosition)
    {
        Velocity = default;
        MoveContent(anchoredPosition);
    }

    /// <summary>
    /// Puts the content in its place. Drags, gliding, the pull of the border, the wheel and <see cref="Position"/> all
    /// come by here, so that a derived view can decide what a movement means.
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
        Moved.Raise(Position);
    }

    private void Move(Vector2 way)
    {
        if (Content != null && way != Vector2.Zero)
            MoveContent(Content.AnchoredPosition + way);
    }

    /// <summary>How far beyond its borders the content would lie after a movement, where it can be moved.</summary>
    private Vector2 BeyondAfter(Vector2 way)
    {
        var hidden = Hidden;
        var corner = ContentRect.Min + way;
        // What is smaller than the view has one place: the upper left.
        var least = View.Rect.Min - new Vector2(Math.Max(hidden.X, 0), hidden.Y);
        var most = View.Rect.Min - new Vector2(0, Math.Min(hidden.Y, 0));
        return AsMoved(Round(corner - Vector2.Clamp(corner, least, most)));
    }

    /// <summary>What is left of a way where the content can be moved.</summary>
    private Vector2 AsMoved(Vector2 way) => new(MovesHorizontally ? way.X : 0, MovesVertically ? way.Y : 0);

    /// <summary>What is less than a hair comes from rounding, and would never come to rest.</summary>
    private static Vector2 Round(Vector2 length) =>
        new(Math.Abs(length.X) < Hair ? 0 : length.X, Math.Abs(length.Y) < Hair ? 0 : length.Y);
}
