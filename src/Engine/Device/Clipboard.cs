namespace Marrowick.Engine;

/// <summary>The system's clipboard for text. Without a desktop, the game has its own.</summary>
public sealed class Clipboard
{
    private readonly IWindow? m_Window;
    private string m_Own = "";

    internal Clipboard(IWindow? window) => m_Window = window;

    public string Text
    {
        get => m_Window?.ClipboardText ?? m_Own;
        set
        {
            m_Own = value;
            if (m_Window is not null)
                m_Window.ClipboardText = value;
        }
    }
}
