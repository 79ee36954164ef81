/*
 * Translates each SDL event into one PlatformEvent, or null when the engine has no use for it.
 * Read chooses by event type; cases whose condition fails end in the default. The reader remembers
 * which pointers are down and whether the window is minimised, so a window needs a single reader
 * that gets its events in order. Mouse and touch share the finger numbers, and WindowArea converts
 * the positions of both into those of the picture.
 */
using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Marrowick.Engine;

/// <summary>Converts SDL events into <see cref="PlatformEvent"/>s.</summary>
internal sealed class SdlEventReader
{
    /// <summary>
    /// Marks a finger number that is free.
    /// </summary>
    private const long NoFinger = -1;
    /// <summary>
    /// Marks number 0 while the left mouse button holds it.
    /// </summary>
    private const long Mouse = -2;

    /// <summary>SDL finger id for each finger number. Number 0 is also the mouse.</summary>
    private readonly List<long> m_Fingers = [NoFinger];

    /// <summary>
    /// Lets Read tell a return from the minimised state from other size changes.
    /// </summary>
    private bool m_IsMinimised;

    /// <summary>
    /// The area must match the window at the time of the event, as positions and the new size are
    /// taken from it.
    /// </summary>
    public PlatformEvent? Read(in SDL_Event happened, WindowArea area)
    {
        switch (happened.Type)
        {
            // Silent while a touching finger holds number 0, because the pointer would otherwise
            // jump between finger and mouse.
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION
                when !IsTouch(happened.motion.which) && m_Fingers[0] is NoFinger or Mouse:
                return new PlatformEvent(PlatformEventKind.PointerMoved,
                    Position: area.ToPicture(happened.motion.x, happened.motion.y));
            // Nothing in the window is under the mouse any more.
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE when m_Fingers[0] is NoFinger:
                // The point (-1, -1) lies outside the picture. It is not sent while the button is
                // held, so a drag is not torn away to there.
                return new PlatformEvent(PlatformEventKind.PointerMoved, Position: new Vector2(-1));
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP
                when !IsTouch(happened.button.which) && happened.button.Button == SDLButton.SDL_BUTTON_LEFT:
                return ReadButton(happened.button, area);
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                return new PlatformEvent(PlatformEventKind.Wheel,
                    Position: area.ToPicture(happened.wheel.mouse_x, happened.wheel.mouse_y),
                    Amount: new Vector2(happened.wheel.x, happened.wheel.y));

            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                return ReadFinger(PlatformEventKind.PointerDown, happened.tfinger, area);
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                return ReadFinger(PlatformEventKind.PointerMoved, happened.tfinger, area);
            case SDL_EventType.SDL_EVENT_FINGER_UP:
                return ReadFinger(PlatformEventKind.PointerUp, happened.tfinger, area);
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                return ReadFinger(PlatformEventKind.PointerCancelled, happened.tfinger, area);

            // The key follows its place on the keyboard, the text the user's layout. Repeats of a
            // held key are not filtered and arrive as further KeyDown events.
            case SDL_EventType.SDL_EVENT_KEY_DOWN when KeyOf(happened.key.scancode) is var key and not Key.None:
                return new PlatformEvent(PlatformEventKind.KeyDown, Key: key, Text: LetterOf(happened.key.key));
            case SDL_EventType.SDL_EVENT_KEY_UP when KeyOf(happened.key.scancode) is var key and not Key.None:
                return new PlatformEvent(PlatformEventKind.KeyUp, Key: key);
            case SDL_EventType.SDL_EVENT_TEXT_INPUT when happened.text.GetText() is { Length: > 0 } text:
                return new PlatformEvent(PlatformEventKind.Text, Text: text);
            // Unlike typed text, an empty composition is passed on, because it tells that the
            // composition has ended.
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                return new PlatformEvent(PlatformEventKind.TextComposed, Text: happened.edit.GetText() ?? "");

            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                return new PlatformEvent(PlatformEventKind.Resized, Amount: new Vector2(area.Width, area.Height));
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                return new PlatformEvent(PlatformEventKind.FocusGained);
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                return new PlatformEvent(PlatformEventKind.FocusLost);
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                m_IsMinimised = true;
                return new PlatformEvent(PlatformEventKind.Minimised);
            // SDL also sends this after a window was maximised, which is no return.
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED when m_IsMinimised:
                // Cleared so that only the first such event counts: after minimising and
                // restoring, a later maximising yields null.
                m_IsMinimised = false;
                return new PlatformEvent(PlatformEventKind.Restored);
            // Sent after the window was closed, and alone when the system ends the session.
            case SDL_EventType.SDL_EVENT_QUIT:
                return new PlatformEvent(PlatformEventKind.CloseAsked);
            default:
                return null;
        }
    }

    /// <summary>SDL also simulates a mouse for touches, which would be counted twice.</summary>
    private static bool IsTouch(SDL_MouseID mouse) => mouse == SDL_TOUCH_MOUSEID;

    private PlatformEvent? ReadButton(in SDL_MouseButtonEvent button, WindowArea area)
    {
        // A press needs number 0 to be free, and a release needs the mouse to hold it. If a finger
        // holds it during a click, both press and release are dropped, even when the finger is
        // lifted in between, so no PointerUp comes without its PointerDown.
        if (m_Fingers[0] != (button.down ? NoFinger : Mouse))
            return null;
        m_Fingers[0] = button.down ? Mouse : NoFinger;
        return new PlatformEvent(button.down ? PlatformEventKind.PointerDown : PlatformEventKind.PointerUp,
            Position: area.ToPicture(button.x, button.y));
    }

    private PlatformEvent? ReadFinger(PlatformEventKind kind, in SDL_TouchFingerEvent touch, WindowArea area)
    {
        var id = (long)touch.fingerID;
        if (kind == PlatformEventKind.PointerDown)
        {
            // A new finger takes the lowest free number, and the list grows only when none is
            // free. With two fingers down as 0 and 1, lifting the first and touching again gives
            // 0, while the other stays 1. While the mouse button is held, the first finger gets 1.
            if (!m_Fingers.Contains(NoFinger))
                m_Fingers.Add(NoFinger);
            m_Fingers[m_Fingers.IndexOf(NoFinger)] = id;
        }
        var finger = m_Fingers.IndexOf(id);
        // The finger's press was not read, or its number has already been freed.
        if (finger < 0)
            return null;
        // Freed only after the lookup, so that this last event still carries the finger's number.
        if (kind is PlatformEventKind.PointerUp or PlatformEventKind.PointerCancelled)
            m_Fingers[finger] = NoFinger;
        // SDL reports touch positions as fractions of the window.
        var units = new Vector2(area.WindowWidth, area.WindowHeight) / area.Density;
        // The result has the units of SDL's mouse positions, which ToPicture expects. With a
        // window width of 2000 and a density of 2, a touch at 0.5 becomes 500.
        return new PlatformEvent(kind, finger, area.ToPicture(touch.x * units.X, touch.y * units.Y));
    }

    /// <summary>Returns "" for keys without a letter. A French keyboard has "a" where others have "q".</summary>
    private static string LetterOf(SDL_Keycode code) =>
        code is >= SDL_Keycode.SDLK_A and <= SDL_Keycode.SDLK_Z ? ((char)code).ToString() : "";

    /// <summary>
    /// The ranges rely on both enums listing these keys in the same unbroken order: the scancode of
    /// 3 is two after that of 1, and Digit1 + 2 is Digit3. Zero is separate because SDL places it
    /// after 9, but Key places it before 1. Left and right modifiers give the same key. Read drops
    /// everything that ends as None.
    /// </summary>
    private static Key KeyOf(SDL_Scancode place) => place switch
    {
        >= SDL_Scancode.SDL_SCANCODE_A and <= SDL_Scancode.SDL_SCANCODE_Z =>
            Key.A + (place - SDL_Scancode.SDL_SCANCODE_A),
        >= SDL_Scancode.SDL_SCANCODE_1 and <= SDL_Scancode.SDL_SCANCODE_9 =>
            Key.Digit1 + (place - SDL_Scancode.SDL_SCANCODE_1),
        >= SDL_Scancode.SDL_SCANCODE_F1 and <= SDL_Scancode.SDL_SCANCODE_F12 =>
            Key.F1 + (place - SDL_Scancode.SDL_SCANCODE_F1),
        SDL_Scancode.SDL_SCANCODE_0 => Key.Digit0,
        SDL_Scancode.SDL_SCANCODE_ESCAPE => Key.Escape,
        SDL_Scancode.SDL_SCANCODE_RETURN or SDL_Scancode.SDL_SCANCODE_KP_ENTER => Key.Enter,
        SDL_Scancode.SDL_SCANCODE_SPACE => Key.Space,
        SDL_Scancode.SDL_SCANCODE_BACKSPACE => Key.Backspace,
        SDL_Scancode.SDL_SCANCODE_DELETE => Key.Delete,
        SDL_Scancode.SDL_SCANCODE_TAB => Key.Tab,
        SDL_Scancode.SDL_SCANCODE_LEFT => Key.Left,
        SDL_Scancode.SDL_SCANCODE_RIGHT => Key.Right,
        SDL_Scancode.SDL_SCANCODE_UP => Key.Up,
        SDL_Scancode.SDL_SCANCODE_DOWN => Key.Down,
        SDL_Scancode.SDL_SCANCODE_HOME => Key.Home,
        SDL_Scancode.SDL_SCANCODE_END => Key.End,
        SDL_Scancode.SDL_SCANCODE_PAGEUP => Key.PageUp,
        SDL_Scancode.SDL_SCANCODE_PAGEDOWN => Key.PageDown,
        SDL_Scancode.SDL_SCANCODE_LSHIFT or SDL_Scancode.SDL_SCANCODE_RSHIFT => Key.Shift,
        SDL_Scancode.SDL_SCANCODE_LCTRL or SDL_Scancode.SDL_SCANCODE_RCTRL => Key.Control,
        // macOS uses the Command key for what other systems do with Control.
        SDL_Scancode.SDL_SCANCODE_LGUI or SDL_Scancode.SDL_SCANCODE_RGUI when OperatingSystem.IsMacOS() => Key.Control,
        SDL_Scancode.SDL_SCANCODE_LALT or SDL_Scancode.SDL_SCANCODE_RALT => Key.Alt,
        _ => Key.None,
    };
}
