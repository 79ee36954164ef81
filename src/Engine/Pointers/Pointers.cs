using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Dispatches touches, mouse and wheel to the objects under them.</summary>
public sealed class Pointers
{
    /// <summary>Longest movement that still counts as a click, in canvas units.</summary>
    private const float LongestClick = 10;

    private readonly Input m_Input;
    private readonly Display m_Display;
    private readonly List<RayCaster> m_Casters = [];
    private readonly List<Finger> m_Fingers = [];
    private readonly Finger m_Wheel;

    internal Pointers(Input input, Display display)
    {
        m_Input = input;
        m_Display = display;
        m_Wheel = new Finger(0, this);
    }

    /// <summary>The last pressed object, if it has a selection hook.</summary>
    public SceneObject? Selected { get; private set; }

    /// <summary>
    /// True when the finger was over a canvas element at the start of this frame, even if that has disappeared since.
    /// </summary>
    public bool IsOverCanvas(int finger)
    {
        foreach (var known in m_Fingers)
        {
            if (known.Number == finger)
                return known.IsOverCanvas;
        }
        return false;
    }

    /// <summary>Returns the target at this point without calling any hooks.</summary>
    public RayHit? FindAt(Vector2 point)
    {
        var finger = new Finger(0, this);
        finger.Look(point, m_Casters);
        return finger.Event.Hit;
    }

    /// <summary>Clicks on what is at this point now.</summary>
    public void Click(Vector2 point)
    {
        var finger = new Finger(-1, this);
        foreach (var phase in (ReadOnlySpan<TouchPhase>)[TouchPhase.Began, TouchPhase.Ended])
        {
            finger.Look(point, m_Casters);
            finger.Tell(phase, LongestClick);
        }
    }

    public void Select(SceneObject? target)
    {
        if (Selected == target)
            return;
        var before = Selected;
        Selected = target;
        PointerHook.Deselected.Tell(before);
        if (Selected == target)
            PointerHook.Selected.Tell(target);
    }

    internal void Add(RayCaster caster) => m_Casters.Add(caster);

    internal void Remove(RayCaster caster) => m_Casters.Remove(caster);

    internal void Run()
    {
        foreach (var finger in m_Fingers)
            finger.IsOverCanvas = false;
        foreach (var touch in m_Input.Touches)
        {
            if (!touch.IsFromWheel)
                FingerOf(touch).Look(touch.Position, m_Casters);
        }
        foreach (var touch in m_Input.Touches)
        {
            if (!touch.IsFromWheel)
                FingerOf(touch).Tell(touch.Phase, LongestClick * Canvas.CommonScaleOf(m_Display));
        }
        if (m_Input.Wheel != default)
            TurnWheel();
    }

    /// <summary>Over a canvas the wheel belongs to the canvas, whether anything there scrolls or not.</summary>
    private void TurnWheel()
    {
        m_Wheel.IsOverCanvas = false;
        m_Wheel.Look(m_Input.Pointer.Position, m_Casters);
        if (!m_Wheel.IsOverCanvas)
            return;
        var steps = m_Wheel.Event.Wheel = m_Input.TakeWheel();
        PointerHook.WheelTurned.Tell(
            PointerHook.WheelTurned.FindTaker(m_Wheel.Event.Hit?.Target, steps), m_Wheel.Event);
        m_Wheel.Forget();
    }

    private Finger FingerOf(Touch touch)
    {
        foreach (var known in m_Fingers)
        {
            if (known.Number == touch.Finger)
                return known;
        }
        var finger = new Finger(touch.Finger, this);
        m_Fingers.Add(finger);
        return finger;
    }
}
