namespace Marrowick.Engine;

public sealed record WindowOptions
{
    /// <summary>File name of the icon, which ships with the program.</summary>
    public const string IconFile = "icon.png";

    public string Title { get; init; } = "";

    /// <summary>In desktop units. Null for most of the screen.</summary>
    public (int Width, int Height)? Size { get; init; }

    /// <summary>Fills the screen. <see cref="Size"/> then holds for when the player makes it smaller again.</summary>
    public bool IsMaximized { get; init; }

    /// <summary>Colour where no camera draws.</summary>
    public Colour Background { get; init; } = Colour.Black;

    /// <summary>Colour beside the picture, where the window has a shape that the picture cannot fill.</summary>
    public Colour Surround { get; init; } = Colour.Black;

    /// <summary>Path of a PNG file. If it is missing or unreadable, the desktop shows a default icon.</summary>
    public string? Icon { get; init; }

    /// <summary>Draws into memory; needs no desktop.</summary>
    public bool IsOffscreen { get; init; }
}
