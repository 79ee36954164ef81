namespace Marrowick.Engine;

public sealed record WindowOptions
{
    /// <summary>The name of the icon among the files that ship with the program.</summary>
    public const string IconFile = "icon.png";

    public string Title { get; init; } = "";

    /// <summary>In the units of the desktop. None: a good part of the screen.</summary>
    public (int Width, int Height)? Size { get; init; }

    /// <summary>Where no camera draws, and until there is one.</summary>
    public Colour Background { get; init; } = Colour.Black;

    /// <summary>Beside the picture, where a desktop forces a shape on the window that the picture cannot fill.</summary>
    public Colour Surround { get; init; } = Colour.Black;

    /// <summary>A PNG file. Without one, or when it cannot be read, the desktop shows an icon of its own.</summary>
    public string? Icon { get; init; }

    /// <summary>Draws into memory: needs no desktop, and nobody sees it.</summary>
    public bool IsOffscreen { get; init; }
}
