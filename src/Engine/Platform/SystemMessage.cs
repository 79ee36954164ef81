using SDL;
using static SDL.SDL3;

namespace Marrowick.Engine;

/// <summary>Shows a message box when the game cannot start, for players who started it without a console.</summary>
public static class SystemMessage
{
    /// <summary>Returns when the player has closed the box. Does nothing without a desktop.</summary>
    public static unsafe void Show(string title, string text)
    {
        try
        {
            using var quiet = new QuietConsole();
            // Adds line breaks, as not every system wraps the text.
            var lines = text.Replace(". ", ".\n").Replace(": ", ":\n");
            SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, lines, null);
        }
        catch (DllNotFoundException)
        {
            // The missing desktop may be the very reason for the message.
        }
    }
}
