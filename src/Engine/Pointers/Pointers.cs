using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Tells objects what the fingers of the player do to them.</summary>
public sealed class Pointers
{
    /// <summary>The longest way of a finger that still clicks, in units of a canvas.</summary>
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

    /// <summary>What was pressed last, if it wants to know.</summary>
    public SceneObject? Selected { get; private set; }

    /// <summary>
    /// Whether a finger was over something on a canvas when this frame began; it stays so when that has vanished since.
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

    /// <summary>What a finger would meet there now. Nobody is told.</summary>
    public RayHit? FindAt(Vector2 point)
    {
        var finger = new Finger(0, this);
        finger.Look(point, m_Casters);
        return finger.Event.Hit;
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

    /// <summary>Over a canvas the wheel is the canvas's, whether anything there scrolls or not.</summary>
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
