namespace Marrowick.Engine;

public sealed record WindowOptions
{
    public string Title { get; init; } = "";

    /// <summary>Of the picture, in the units of the desktop. Without one the window takes a good part of the screen.</summary>
    public (int Width, int Height)? Size { get; init; }

    /// <summary>Draws into memory: needs no desktop, and nobody sees it.</summary>
    public bool IsOffscreen { get; init; }
}
