namespace Marrowick.Engine;

/// <summary>The window with its picture and events. The game also runs without one.</summary>
public interface IWindow : IDisposable
{
    /// <summary>Size of the picture in pixels.</summary>
    (int Width, int Height) Size { get; }

    /// <summary>Draws the picture that <see cref="Present"/> shows.</summary>
    IGraphics Graphics { get; }

    /// <summary>Enables text events; may open an on-screen keyboard.</summary>
    bool TakesText { get; set; }

    /// <summary>Area of the picture where typed text appears.</summary>
    Rect TypingArea { set { } }

    /// <summary>Null when there is no shared clipboard.</summary>
    string? ClipboardText { get => null; set { } }

    /// <summary>Refresh rate of the display, in Hz.</summary>
    float RefreshRate => 60;

    /// <summary>Reports all events since the last call, in order.</summary>
    void TakeEvents(Action<PlatformEvent> take);

    /// <summary>Shows the finished picture.</summary>
    void Present();

    /// <summary>Requests another <see cref="Size"/>; the desktop may refuse.</summary>
    void Resize(int width, int height) { }

    /// <summary>Brings the window to the front, if the desktop allows it.</summary>
    void ComeToFront() { }

    /// <summary>Opens a web page in the system's browser.</summary>
    /// <returns>False when there is none.</returns>
    bool OpenPage(Uri page) => false;
}
