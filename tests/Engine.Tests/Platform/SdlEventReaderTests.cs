/*
 * Tests how raw SDL events become the engine's own. Button, Finger and Window build events, and
 * Read passes them in order through one reader and lists what comes out, leaving out those the
 * reader answers with null. The reader remembers pressed pointers and a minimised window, so the
 * order within a test matters. xUnit makes a new instance of the class, and so a new reader, for
 * each test.
 */
using SDL;

namespace Marrowick.Engine.Tests;

public class SdlEventReaderTests
{
    private static readonly WindowArea s_Area = new(1000, 500, Density: 1);

    private readonly SdlEventReader m_Reader = new();

    [Fact]
    public void Mouse_and_fingers_get_numbers_of_their_own()
    {
        // A pointer gets the lowest free number: the mouse comes first and takes 0, fingers 70 and
        // 71 take 1 and 2, and finger 72 gets 1 again once 70 is up. Heights are turned to count
        // from the bottom: 10 from the top of 500 becomes 500 - 1 - 10 = 489.
        Assert.Equal(
            [
                "PointerDown 0 at 10 489", "PointerDown 1 at 500 249", "PointerDown 2 at 250 249",
                "PointerUp 1 at 500 249", "PointerDown 1 at 100 249", "PointerUp 0 at 10 489",
                "PointerCancelled 2 at 250 249",
            ],
            Read(
                Button(down: true),
                Finger(SDL_EventType.SDL_EVENT_FINGER_DOWN, 70, 0.5f),
                Finger(SDL_EventType.SDL_EVENT_FINGER_DOWN, 71, 0.25f),
                Finger(SDL_EventType.SDL_EVENT_FINGER_UP, 70, 0.5f),
                Finger(SDL_EventType.SDL_EVENT_FINGER_DOWN, 72, 0.1f),
                Button(down: false),
                Finger(SDL_EventType.SDL_EVENT_FINGER_CANCELED, 71, 0.25f)));
    }

    /// <summary>
    /// SDL also sends mouse events for touches, marked with SDL_TOUCH_MOUSEID. Taken as real, they
    /// would report each touch twice.
    /// </summary>
    [Fact]
    public void The_mouse_that_a_touched_screen_plays_is_not_heard()
    {
        Assert.Equal(
            ["PointerDown 0 at 500 249", "PointerUp 0 at 500 249"],
            Read(
                Finger(SDL_EventType.SDL_EVENT_FINGER_DOWN, 70, 0.5f), Button(down: true, SDL3.SDL_TOUCH_MOUSEID),
                Finger(SDL_EventType.SDL_EVENT_FINGER_UP, 70, 0.5f), Button(down: false, SDL3.SDL_TOUCH_MOUSEID)));
    }

    [Fact]
    public void Only_a_minimised_window_is_restored()
    {
        // Restoring a window that was not minimised gives nothing, while maximising a minimised
        // one counts as restoring it.
        Assert.Equal(
            ["Minimised", "Restored"],
            Read(
                Window(SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED), Window(SDL_EventType.SDL_EVENT_WINDOW_RESTORED),
                Window(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED), Window(SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED)));
    }

    [Theory]
    [InlineData(SDL_Scancode.SDL_SCANCODE_Z, Key.Z)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_0, Key.Digit0)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_9, Key.Digit9)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_F12, Key.F12)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_RCTRL, Key.Control)]
    public void Knows_keys_by_their_place(SDL_Scancode place, Key key)
    {
        var pressed = new SDL_Event
        {
            key = new SDL_KeyboardEvent { type = SDL_EventType.SDL_EVENT_KEY_DOWN, scancode = place },
        };

        Assert.Equal(new PlatformEvent(PlatformEventKind.KeyDown, Key: key), m_Reader.Read(pressed, s_Area));
    }

    private static SDL_Event Button(bool down, SDL_MouseID mouse = default) => new()
    {
        button = new SDL_MouseButtonEvent
        {
            type = down ? SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN : SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP,
            which = mouse, button = (byte)SDLButton.SDL_BUTTON_LEFT, down = down, x = 10, y = 10,
        },
    };

    /// <summary>
    /// SDL gives finger places as fractions of the window, so an x of 0.25 on a width of 1000 is
    /// 250.
    /// </summary>
    private static SDL_Event Finger(SDL_EventType type, ulong id, float x) => new()
    {
        tfinger = new SDL_TouchFingerEvent { type = type, fingerID = (SDL_FingerID)id, x = x, y = 0.5f },
    };

    private static SDL_Event Window(SDL_EventType type) => new() { window = new SDL_WindowEvent { type = type } };

    private List<string> Read(params SDL_Event[] happened)
    {
        var known = new List<string>();
        foreach (var one in happened)
        {
            // The comparison relies on the order of the enum: the pointer kinds stand before
            // Wheel, and their number and place are written out too.
            if (m_Reader.Read(one, s_Area) is { } e)
                known.Add(e.Kind
                    + (e.Kind < PlatformEventKind.Wheel ? $" {e.Finger} at {e.Position.X} {e.Position.Y}" : ""));
        }
        return known;
    }
}
