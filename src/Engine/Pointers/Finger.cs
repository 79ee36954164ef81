/*
 * Turns the touches of one finger into calls of pointer hooks. Look must run before Tell: it casts
 * the rays and stores position, movement and foremost hit in Event. Tell then acts on that state
 * by phase: GoOver reports leaving and entering, Press chooses the objects to press, click and
 * drag, Drag moves the dragged one, and Release lets go of them. These choices stay in fields from
 * frame to frame.
 */
using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Follows one finger and calls the pointer hooks of the objects under it.</summary>
internal sealed class Finger(int number, Pointers pointers)
{
    private readonly List<RayHit> m_Hits = [];

    /// <summary>The foremost target and its ancestors.</summary>
    private List<SceneObject> m_Over = [];
    /// <summary>
    /// Spare list that GoOver swaps with m_Over instead of creating a new one; empty between calls.
    /// </summary>
    private List<SceneObject> m_WasOver = [];

    private SceneObject? m_Pressed;
    private SceneObject? m_Clicked;
    private SceneObject? m_Dragged;

    public int Number => number;

    public PointerEvent Event { get; } = new(number);

    /// <summary>State at the start of this frame, before any hooks ran.</summary>
    public bool IsOverCanvas { get; set; }

    /// <summary>Finds the objects under the finger.</summary>
    public void Look(Vector2 position, List<RayCaster> casters)
    {
        Event.Movement = position - Event.Position;
        Event.Position = position;
        Event.Hit = null;
        for (var i = 0; i < casters.Count; i++)
        {
            Guard.Run((Caster: casters[i], Finger: this),
                static cast => cast.Caster.Cast(cast.Finger.Event, cast.Finger.m_Hits));
            foreach (var hit in m_Hits)
            {
                // Counts hits behind the foremost one too.
                IsOverCanvas |= hit.Caster is CanvasRayCaster;
                if (Event.Hit is not { } foremost || hit.IsInFrontOf(foremost))
                    Event.Hit = hit;
            }
            m_Hits.Clear();
        }
    }

    /// <param name="longestClick">In pixels; a longer movement is a drag.</param>
    public void Tell(TouchPhase phase, float longestClick)
    {
        // A hook may have destroyed or disabled the target since the start of the frame. The event is not passed on to
        // what lies behind it.
        if (Event.Hit is { IsValid: false })
            Event.Hit = null;
        switch (phase)
        {
            case TouchPhase.Began:
                // Look measured from where this finger last was: lifted at (100, 100) and set down
                // at (500, 300), it would report a movement of (400, 200).
                Event.Movement = default;
                GoOver(Event.Hit?.Target);
                Press();
                break;
            case TouchPhase.Moved or TouchPhase.Stationary:
                GoOver(Event.Hit?.Target);
                Drag(longestClick);
                break;
            case TouchPhase.Ended:
                GoOver(Event.Hit?.Target);
                // The last movement may still turn the press into a drag, which must be settled
                // before Release decides about the click.
                Drag(longestClick);
                Release();
                GoOver(null);
                Forget();
                break;
            case TouchPhase.Cancelled:
                GoOver(null);
                // Otherwise Release could report a click. It still sends Up and DragEnded.
                m_Clicked = null;
                Release();
                Forget();
                break;
        }
    }

    /// <summary>Drops its references, which would keep destroyed objects in memory.</summary>
    public void Forget() => Event.Hit = Event.PressHit = null;

    /// <summary>
    /// Moving between two buttons of one panel tells Left to the first and Entered to the second,
    /// but nothing to the panel, which is in both lists.
    /// </summary>
    private void GoOver(SceneObject? target)
    {
        (m_Over, m_WasOver) = (m_WasOver, m_Over);
        m_Over.Clear();
        for (var o = target; o is not null; o = o.Parent)
            m_Over.Add(o);
        foreach (var left in m_WasOver)
        {
            if (!m_Over.Contains(left))
                PointerHook.Left.Tell(left, Event);
        }
        foreach (var entered in m_Over)
        {
            if (!m_WasOver.Contains(entered))
                PointerHook.Entered.Tell(entered, Event);
        }
        m_WasOver.Clear();
    }

    private void Press()
    {
        Event.PressPosition = Event.Position;
        Event.PressHit = Event.Hit;
        Event.IsPressTaken = false;
        var target = Event.Hit?.Target;
        m_Dragged = PointerHook.Dragged.FindTaker(target);
        // Tells the ancestors with a drag hook as well, since the direction that decides between
        // them is not known yet.
        for (var o = m_Dragged; o is not null; o = PointerHook.Dragged.FindTaker(o.Parent))
            PointerHook.DragPossible.Tell(o, Event);
        // m_Dragged stays set, so a drag can still start.
        if (Event.IsPressTaken)
            return;
        // Null when nothing here has the selection hook, which deselects the former object.
        pointers.Select(PointerHook.Selected.FindTaker(target));
        m_Clicked = PointerHook.Clicked.FindTaker(target);
        m_Pressed = PointerHook.Down.FindTaker(target) ?? m_Clicked;
        PointerHook.Down.Tell(m_Pressed, Event);
    }

    private void Drag(float longestClick)
    {
        if (m_Dragged is null || Event.Movement == default)
            return;
        if (!Event.IsDragging)
        {
            var way = Event.Position - Event.PressPosition;
            if (way.Length() < longestClick || Event.PressHit is { Caster.IsOn: false })
                return;
            // Pressed at (100, 100) with a limit of 10 and now at (130, 140), way is (30, 40) with
            // length 50, so the origin is (106, 108).
            Event.DragOrigin = Event.PressPosition + way * (longestClick / way.Length());
            Event.IsDragging = true;
            m_Dragged = PointerHook.Dragged.FindTaker(m_Dragged, way);
            m_Clicked = null;
            if (!ReferenceEquals(m_Pressed, m_Dragged))
            {
                PointerHook.Up.Tell(m_Pressed, Event);
                m_Pressed = null;
            }
            PointerHook.DragStarted.Tell(m_Dragged, Event);
        }
        PointerHook.Dragged.Tell(m_Dragged, Event);
    }

    private void Release()
    {
        PointerHook.Up.Tell(m_Pressed, Event);
        // Clicks only if the finger is still over the same click taker. Validity is checked again
        // because hooks have run since Tell checked it.
        if (m_Clicked is not null && Event.Hit is { IsValid: true } hit
            && ReferenceEquals(PointerHook.Clicked.FindTaker(hit.Target), m_Clicked))
            PointerHook.Clicked.Tell(m_Clicked, Event);
        if (Event.IsDragging)
            PointerHook.DragEnded.Tell(m_Dragged, Event);
        m_Pressed = m_Clicked = m_Dragged = null;
        Event.IsDragging = false;
    }
}
