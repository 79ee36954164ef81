using System.Globalization;
using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// A list of simulated inputs that are sent to a running game frame by frame. Positions are pixels from the lower left
/// corner of the window.
/// <code>
/// wait 1.5                      seconds
/// tap 400 300
/// point 400 300                 moves the mouse without a press
/// press 400 300                 and keep holding
/// release
/// drag 400 300 100 300 0.5      from, to, seconds
/// circle 400 300 100 90 -30 0.5 centre, radius, start and end in degrees counter-clockwise from the right, seconds
/// key Escape
/// type Nell                     into the selected text field
/// wheel 400 300 -2              steps, positive away from the player
/// pinch 400 300 200 100 0.5     centre, first and last distance of the two fingers, seconds
/// away                          another window takes the focus
/// back
/// </code>
/// </summary>
public sealed class InputScript
{
    private static readonly Dictionary<string, Key> s_Keys = Enum.GetValues<Key>().ToDictionary(key => key.ToString());

    private readonly List<(int Frame, PlatformEvent Event)> m_Events = [];
    private Vector2 m_Place;
    private int m_Length;
    private int m_Frame;
    private int m_Next;

    /// <param name="steps">One step per item.</param>
    public InputScript(IEnumerable<string> steps)
    {
        foreach (var step in steps)
            Add(step);
    }

    /// <param name="steps">One step per line; empty lines are ignored.</param>
    public InputScript(string steps)
        : this(steps.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)) { }

    public bool IsDone => m_Frame >= m_Length;

    /// <summary>Plays the remaining steps, running the engine for the frames that they take.</summary>
    public void Play(EngineHost host)
    {
        while (!IsDone && !host.HasEnded)
        {
            SendNext(host);
            host.Step();
        }
    }

    /// <summary>Sends the events of the next frame. Call it once before each frame.</summary>
    public void SendNext(EngineHost host)
    {
        for (; m_Next < m_Events.Count && m_Events[m_Next].Frame == m_Frame; m_Next++)
            host.Send(m_Events[m_Next].Event);
        m_Frame++;
    }

    private void Add(string step)
    {
        var words = step.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var numbers = new List<float>();
        foreach (var word in words.Skip(1))
        {
            if (float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var number))
                numbers.Add(number);
        }

        switch (words, numbers)
        {
            case (["wait", _], [>= 0 and var seconds]):
                m_Length += Frames(seconds);
                break;
            case (["tap", _, _], [var x, var y]):
                Press(x, y);
                Release();
                break;
            case (["point", _, _], [var x, var y]):
                m_Place = new Vector2(x, y);
                AddFrame(new PlatformEvent(PlatformEventKind.PointerMoved, Position: m_Place));
                break;
            case (["press", _, _], [var x, var y]):
                Press(x, y);
                break;
            case (["release"], []):
                Release();
                break;
            case (["drag", _, _, _, _, _], [var x, var y, var toX, var toY, >= 0 and var seconds]):
                Press(x, y);
                Drag(new Vector2(toX, toY), Math.Max(1, Frames(seconds)));
                Release();
                break;
            case (["circle", ..], [var x, var y, var radius, var from, var to, >= 0 and var seconds]):
                Circle(new Vector2(x, y), radius, from, to, Math.Max(1, Frames(seconds)));
                break;
            case (["key", var name], _) when s_Keys.TryGetValue(name, out var key):
                AddFrame(new PlatformEvent(PlatformEventKind.KeyDown, Key: key));
                AddFrame(new PlatformEvent(PlatformEventKind.KeyUp, Key: key));
                break;
            case (["type", _, ..], _):
                AddFrame(new PlatformEvent(PlatformEventKind.Text, Text: step.TrimStart()[5..]));
                break;
            case (["wheel", _, _, _], [var x, var y, var steps]):
                AddFrame(new PlatformEvent(
                    PlatformEventKind.Wheel, Position: new Vector2(x, y), Amount: new Vector2(0, steps)));
                break;
            case (["pinch", _, _, _, _, _], [var x, var y, var gap, var toGap, >= 0 and var seconds]):
                Pinch(new Vector2(x, y), gap, toGap, Math.Max(1, Frames(seconds)));
                break;
            case (["away" or "back"], []):
                AddFrame(new PlatformEvent(
                    words[0] == "away" ? PlatformEventKind.FocusLost : PlatformEventKind.FocusGained));
                break;
            default:
                throw new FormatException($"\"{step}\" is no step that a player could take.");
        }
    }

    private void Press(float x, float y)
    {
        m_Place = new Vector2(x, y);
        AddFrame(new PlatformEvent(PlatformEventKind.PointerDown, Position: m_Place));
    }

    private void Release() => AddFrame(new PlatformEvent(PlatformEventKind.PointerUp, Position: m_Place));

    private void Drag(Vector2 to, int frames)
    {
        var from = m_Place;
        for (var i = 1; i <= frames; i++)
        {
            m_Place = Vector2.Lerp(from, to, i / (float)frames);
            AddFrame(new PlatformEvent(PlatformEventKind.PointerMoved, Position: m_Place));
        }
    }

    private void Circle(Vector2 centre, float radius, float from, float to, int frames)
    {
        var start = PlaceAt(from);
        Press(start.X, start.Y);
        for (var i = 1; i <= frames; i++)
            Drag(PlaceAt(float.Lerp(from, to, i / (float)frames)), 1);
        Release();

        Vector2 PlaceAt(float angle) => centre + radius * new Vector2(
            MathF.Cos(float.DegreesToRadians(angle)), MathF.Sin(float.DegreesToRadians(angle)));
    }

    private void Pinch(Vector2 centre, float from, float to, int frames)
    {
        Both(PlatformEventKind.PointerDown, from);
        for (var i = 1; i <= frames; i++)
            Both(PlatformEventKind.PointerMoved, float.Lerp(from, to, i / (float)frames));
        Both(PlatformEventKind.PointerUp, to);

        void Both(PlatformEventKind kind, float gap)
        {
            m_Events.Add((m_Length, new PlatformEvent(kind, 0, centre - new Vector2(gap / 2, 0))));
            AddFrame(new PlatformEvent(kind, 1, centre + new Vector2(gap / 2, 0)));
        }
    }

    private void AddFrame(PlatformEvent happened) => m_Events.Add((m_Length++, happened));

    private static int Frames(float seconds) => (int)MathF.Round(seconds * Clock.FrameRate);
}
