/*
 * Holds the window's last shape as one line of three numbers, such as "1600 1000 0" for width,
 * height and whether it is maximized. Apply puts them into the start options and Keep writes them.
 * Both go through Read, which yields null for a file that is absent, unreadable or malformed, so
 * the options then stay as they were.
 */
using System.Globalization;
using Marrowick.Engine;

namespace Marrowick.Desktop;

/// <summary>Keeps the size of the window from one start to the next.</summary>
internal sealed class WindowMemory(Folders folders)
{
    private readonly string m_File = Path.Combine(folders.Persistent, "window");

    public WindowOptions Apply(WindowOptions options) => Read() is var (width, height, isMaximized)
        ? options with { Size = (width, height), IsMaximized = isMaximized }
        : options;

    public void Keep(SdlWindow window)
    {
        // With "1600 1000 0" on file, a maximized window is stored as "1600 1000 1", so the normal
        // size outlives it.
        var (width, height, isMaximized) = window.Shape;
        // The size before it was maximized is not known.
        if (isMaximized && Read() is { } last)
            (width, height) = (last.Width, last.Height);
        try
        {
            File.WriteAllText(
                m_File, string.Create(CultureInfo.InvariantCulture, $"{width} {height} {(isMaximized ? 1 : 0)}"));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The size of the window cannot be saved: {fault.Message}");
        }
    }

    private (int Width, int Height, bool IsMaximized)? Read()
    {
        try
        {
            // A piece that is no integer becomes -1, which no pattern below accepts, so one bad
            // piece discards the whole line.
            var numbers = File.ReadAllText(m_File).Split(' ')
                .Select(text => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : -1);
            return numbers.ToArray() is [> 0 and var width, > 0 and var height, (0 or 1) and var isMaximized]
                ? (width, height, isMaximized == 1)
                : null;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // The first start.
            return null;
        }
    }
}
