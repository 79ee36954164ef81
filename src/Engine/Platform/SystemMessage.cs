using SDL;
using static SDL.SDL3;

namespace Marrowick.Engine;

/// <summary>Tells a player why there is no game, should he have started it without a console.</summary>
public static class SystemMessage
{
    /// <summary>Waits until he has read it. Without a desktop nothing is shown.</summary>
    public static unsafe void Show(string title, string text)
    {
        try
        {
            using var quiet = new QuietConsole();
            // Not every system breaks the lines, and the box would be wider than the screen.
            var lines = text.Replace(". ", ".\n").Replace(": ", ":\n");
            SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, lines, null);
        }
        catch (DllNotFoundException)
        {
            // The message may be about that.
        }
    }
}
