namespace Marrowick.Engine.Bench;

/// <summary>Window that passes its frames to OpenGL and does not wait until they are drawn.</summary>
internal sealed class HastyWindow : IWindow
{
    private readonly SdlWindow m_Window = new(new WindowOptions { IsOffscreen = true });

    public (int Width, int Height) Size => m_Window.Size;

    public IGraphics Graphics => m_Window.Graphics;

    public bool TakesText { get; set; }

    public void TakeEvents(Action<PlatformEvent> take) { }

    public void Present() { }

    public void Wait() => m_Window.Present();

    public void Dispose() => m_Window.Dispose();
}
