namespace Marrowick.Engine;

/// <summary>The window with its picture and its events. Without one the game runs all the same.</summary>
public interface IWindow : IDisposable
{
    /// <summary>Size of the picture in pixels.</summary>
    (int Width, int Height) Size { get; }

    /// <summary>Pictures a second that the display can show.</summary>
    float RefreshRate => 60;

    /// <summary>Hands over what has happened since the last call, in order.</summary>
    void TakeEvents(Action<PlatformEvent> take);

    /// <summary>Shows the finished picture.</summary>
    void Present();
}
