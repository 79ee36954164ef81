namespace Marrowick.Engine;

/// <summary>The window with its picture and its events. Without one the game runs all the same.</summary>
public interface IWindow : IDisposable
{
    /// <summary>Size of the picture in pixels.</summary>
    (int Width, int Height) Size { get; }

    /// <summary>Draws the picture that <see cref="Present"/> shows.</summary>
    IGraphics Graphics { get; }

    /// <summary>Typed text is reported while this is on; a keyboard on the screen may come up with it.</summary>
    bool TakesText { get; set; }

    /// <summary>Where on the picture the text comes out that is being typed.</summary>
    Rect TypingArea { set { } }

    /// <summary>Null: there is no clipboard that others share.</summary>
    string? ClipboardText { get => null; set { } }

    /// <summary>Pictures a second that the display can show.</summary>
    float RefreshRate => 60;

    /// <summary>Hands over what has happened since the last call, in order.</summary>
    void TakeEvents(Action<PlatformEvent> take);

    /// <summary>Shows the finished picture.</summary>
    void Present();

    /// <summary>Changes <see cref="Size"/>, as far as the desktop allows it.</summary>
    void Resize(int width, int height) { }

    /// <summary>Puts the window in front of all others, as far as the desktop allows it.</summary>
    void ComeToFront() { }

    /// <summary>Shows a page of the web in the browser of the desktop.</summary>
    /// <returns>False when there is none.</returns>
    bool OpenPage(Uri page) => false;
}
