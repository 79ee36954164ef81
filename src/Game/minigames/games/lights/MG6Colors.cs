using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Colours of the board and the target colour, kept between plays.</summary>
internal sealed class MG6Colors
{
    private const float Tolerance = 1e-10f;

    /// <summary>Transparent before the first choice.</summary>
    public Colour CurrentColor;

    /// <summary>Colours of the tiles.</summary>
    public readonly List<Colour> RandomColors = [];

    public static MG6Colors Shared => GameState.Of<MG6Colors>();

    public static bool AreSame(Colour a, Colour b)
    {
        var (r, g, blue, alpha) = (a.R - b.R, a.G - b.G, a.B - b.B, a.A - b.A);
        return r * r + g * g + blue * blue + alpha * alpha < Tolerance;
    }
}
