using System.Numerics;

namespace Marrowick.Engine;

/// <summary>What the picture is shown on. Without a window it has the size of an ordinary one.</summary>
public sealed class Display
{
    private readonly IWindow? m_Window;

    internal Display(IWindow? window)
    {
        m_Window = window;
        Size = window?.Size ?? (1280, 720);
    }

    /// <summary>Pixels. Changes between two frames only.</summary>
    public (int Width, int Height) Size { get; private set; }

    /// <summary>The part that nothing of the device covers: all of it.</summary>
    public Rect SafeArea => new(0, 0, Size.Width, Size.Height);

    /// <summary>Pictures a second that the display can show.</summary>
    public float RefreshRate => m_Window?.RefreshRate ?? 60;

    /// <summary>The window gets that size in one of the next frames, if the desktop allows it.</summary>
    public void AskForSize(int width, int height) => m_Window?.Resize(width, height);

    /// <summary>The whole picture in its own pixels, drawn over what is there.</summary>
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
