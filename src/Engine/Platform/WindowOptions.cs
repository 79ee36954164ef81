namespace Marrowick.Engine;

public sealed record WindowOptions
{
    public string Title { get; init; } = "";

    /// <summary>In the units of the desktop. None: a good part of the screen.</summary>
    public (int Width, int Height)? Size { get; init; }

    /// <summary>Where no camera draws, and until there is one.</summary>
    public Colour Background { get; init; } = Colour.Black;

    /// <summary>Draws into memory: needs no desktop, and nobody sees it.</summary>
    public bool IsOffscreen { get; init; }
}
