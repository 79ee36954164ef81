using System.Numerics;

namespace Marrowick.Engine;

/// <summary>The picture's size and the display's properties. Without a window, it has a standard size.</summary>
public sealed class Display
{
    private readonly IWindow? m_Window;

    internal Display(IWindow? window)
    {
        m_Window = window;
        Size = window?.Size ?? (1280, 720);
    }

    /// <summary>In pixels. Changes between frames only.</summary>
    public (int Width, int Height) Size { get; private set; }

    /// <summary>Always the whole picture, since nothing covers a part of it on a desktop.</summary>
    public Rect SafeArea => new(0, 0, Size.Width, Size.Height);

    /// <summary>Refresh rate of the display, in Hz.</summary>
    public float RefreshRate => m_Window?.RefreshRate ?? 60;

    /// <summary>Requests a new window size, which may take a few frames or be refused by the desktop.</summary>
    public void AskForSize(int width, int height) => m_Window?.Resize(width, height);

    /// <summary>View for overlays, in pixels of the picture.</summary>
    internal View View
    {
        get
        {
            var toView = Matrix4x4.CreateScale(2f / Size.Width, 2f / Size.Height, 1);
            toView.Translation = new Vector3(-1, -1, 0);
            return new View(toView, new Rect(0, 0, Size.Width, Size.Height), null);
        }
    }

    internal void Resize(Vector2 size) => Size = (Math.Max(1, (int)size.X), Math.Max(1, (int)size.Y));
}
