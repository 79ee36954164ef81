using System.Drawing;

namespace Marrowick.Engine;

/// <summary>What the picture is shown on. Without a window it has the size of an ordinary one.</summary>
public sealed class Display
{
    private readonly IWindow? m_Window;

    internal Display(IWindow? window) => m_Window = window;

    /// <summary>Pixels.</summary>
    public (int Width, int Height) Size => m_Window?.Size ?? (1280, 720);

    /// <summary>The part that nothing of the device covers: all of it.</summary>
    public Rectangle SafeArea => new(0, 0, Size.Width, Size.Height);

    /// <summary>Pictures a second that the display can show.</summary>
    public float RefreshRate => m_Window?.RefreshRate ?? 60;
}
