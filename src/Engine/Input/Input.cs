using System.Numerics;
using System.Runtime.InteropServices;

namespace Marrowick.Engine;

/// <summary>
/// State of keyboard, mouse and touches. It changes between frames only, and each key or finger changes at most once
/// per frame; further changes wait for the next one. So even the shortest press is seen exactly once.
/// </summary>
public sealed class Input
{
    private static readonly Key[] s_Keys = Enum.GetValues<Key>();

    private readonly bool[] m_KeyIsHeld = new bool[s_Keys.Length];
    private readonly bool[] m_KeyHasChanged = new bool[s_Keys.Length];

    /// <summary>
    /// Keys that were pressed while an <see cref="ITextTaker"/> had the keyboard. The game does not see them until they
    /// are released.
    /// </summary>
    private readonly bool[] m_KeyIsTyped = new bool[s_Keys.Length];
    private readonly List<Touch> m_Touches = [];
    private readonly WheelPinch m_Pinch = new();
    private List<PlatformEvent> m_Waiting = [];
    private List<PlatformEvent> m_Reading = [];
    private Vector2 m_PointerPosition;

    internal Input() { }

    /// <summary>All current touches in the order in which they began. Valid for this frame only.</summary>
    public ReadOnlySpan<Touch> Touches => CollectionsMarshal.AsSpan(m_Touches);

    public Pointer Pointer
    {
        get
        {
            var index = IndexOf(finger: 0);
            return index < 0
                ? new Pointer(m_PointerPosition, false, false, false)
                : new Pointer(
                    m_PointerPosition,
                    m_Touches[index].IsDown,
                    m_Touches[index].Phase == TouchPhase.Began,
                    !m_Touches[index].IsDown);
        }
    }

    /// <summary>Wheel steps since the last frame; y is positive away from the player.</summary>
    public Vector2 Wheel { get; private set; }

    /// <summary>
    /// Turns wheel steps that nothing else uses into a two-finger pinch around the pointer. Set by a scene while it can
    /// be zoomed.
    /// </summary>
    public bool WheelPinches { get; set; }

    /// <summary>
    /// Receiver of the keyboard input, if any. The game only sees the key presses that it does not want.
    /// </summary>
    public ITextTaker? TextTaker { get; set; }

    public bool IsHeld(Key key) => m_KeyIsHeld[(int)key];

    public bool WentDown(Key key) => m_KeyHasChanged[(int)key] && m_KeyIsHeld[(int)key];

    public bool WentUp(Key key) => m_KeyHasChanged[(int)key] && !m_KeyIsHeld[(int)key];

    /// <summary>True when the key is held, whether the game or an <see cref="ITextTaker"/> got it.</summary>
    internal bool IsDown(Key key) => m_KeyIsHeld[(int)key] || m_KeyIsTyped[(int)key];

    /// <summary>Returns the wheel steps and clears them, so that nothing else scrolls.</summary>
    public Vector2 TakeWheel()
    {
        var steps = Wheel;
        Wheel = default;
        return steps;
    }

    internal void Take(PlatformEvent happened) => m_Waiting.Add(happened);

    /// <summary>Applies the events since the last frame.</summary>
    internal void Read()
    {
        if (WheelPinches && Wheel.Y != 0)
            m_Pinch.Turn(Wheel.Y, m_PointerPosition);
        Wheel = default;
        Array.Clear(m_KeyHasChanged);
        m_Touches.RemoveAll(static touch => !touch.IsDown || touch.IsFromWheel);
        for (var i = 0; i < m_Touches.Count; i++)
            m_Touches[i] = m_Touches[i] with { Phase = TouchPhase.Stationary };

        (m_Reading, m_Waiting) = (m_Waiting, m_Reading);
        foreach (var happened in m_Reading)
            ShowOrKeep(happened);
        m_Reading.Clear();
        m_Pinch.AddTo(m_Touches, mustEnd: !WheelPinches || m_Touches.Count > 0);
    }

    private void ShowOrKeep(PlatformEvent happened)
    {
        var isShown = happened.Kind switch
        {
            PlatformEventKind.PointerMoved => ShowTouch(happened, TouchPhase.Moved),
            PlatformEventKind.PointerDown => ShowTouch(happened, TouchPhase.Began),
            PlatformEventKind.PointerUp => ShowTouch(happened, TouchPhase.Ended),
            PlatformEventKind.PointerCancelled => ShowTouch(happened, TouchPhase.Cancelled),
            PlatformEventKind.KeyDown => ShowKey(happened, goesDown: true),
            PlatformEventKind.KeyUp => ShowKey(happened, goesDown: false),
            _ => true,
        };
        if (!isShown)
            m_Waiting.Add(happened);

        switch (happened.Kind)
        {
            case PlatformEventKind.Wheel:
                Wheel += happened.Amount;
                m_PointerPosition = happened.Position;
                break;
            case PlatformEventKind.Text or PlatformEventKind.TextComposed:
                GiveToTaker(happened);
                break;
            case PlatformEventKind.FocusLost or PlatformEventKind.Minimised:
                LetGo();
                break;
        }
    }

    /// <summary>Returns false when the finger has already begun or ended in this frame.</summary>
    private bool ShowTouch(PlatformEvent happened, TouchPhase phase)
    {
        var index = IndexOf(happened.Finger);
        if (index >= 0 && m_Touches[index].Phase is not (TouchPhase.Moved or TouchPhase.Stationary))
            return false;

        if (happened.Finger == 0)
            m_PointerPosition = happened.Position;
        if (index >= 0 && phase != TouchPhase.Began)
            m_Touches[index] = new Touch(happened.Finger, happened.Position, phase);
        else if (index < 0 && phase == TouchPhase.Began)
            m_Touches.Add(new Touch(happened.Finger, happened.Position, phase));
        return true;
    }

    /// <summary>Returns false when the key has already changed in this frame.</summary>
    private bool ShowKey(PlatformEvent happened, bool goesDown)
    {
        var key = (int)happened.Key;
        if (m_KeyHasChanged[key])
            return false;
        // A key whose press went to the game is also released there, whoever has the keyboard by then.
        if (!m_KeyIsHeld[key] && (m_KeyIsTyped[key] || Live.Exists(TextTaker) && TextTaker.WantsKey(happened.Key)))
        {
            m_KeyIsTyped[key] = goesDown;
            GiveToTaker(happened);
            return true;
        }

        m_KeyHasChanged[key] = m_KeyIsHeld[key] != goesDown;
        m_KeyIsHeld[key] = goesDown;
        return true;
    }

    private void GiveToTaker(PlatformEvent typed)
    {
        if (Live.Exists(TextTaker))
            Guard.Run(TextTaker, taker => taker.TakeTyping(typed));
    }

    /// <summary>Releases everything, since releases are not reported while another window has the focus.</summary>
    private void LetGo()
    {
        Array.Clear(m_KeyIsTyped);
        for (var i = 0; i < m_Touches.Count; i++)
        {
            var touch = m_Touches[i];
            ShowOrKeep(new PlatformEvent(PlatformEventKind.PointerCancelled, touch.Finger, touch.Position));
        }
        foreach (var key in s_Keys)
        {
            if (m_KeyIsHeld[(int)key] || m_KeyHasChanged[(int)key])
                ShowOrKeep(new PlatformEvent(PlatformEventKind.KeyUp, Key: key));
        }
    }

    private int IndexOf(int finger)
    {
        for (var i = 0; i < m_Touches.Count; i++)
        {
            if (m_Touches[i].Finger == finger)
                return i;
        }
        return -1;
    }
}
