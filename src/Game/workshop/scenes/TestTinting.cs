/*
 * Gives the sprites of each table the material for the table's colour, and disables them when the
 * colour is None. Started applies the authored colours, and CycleTintColors moves every table one
 * colour on and applies them again. Setting a table's colour does not change its sprites until
 * RefreshSpriteTints runs.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Assigns shared materials to groups of sprites.</summary>
public sealed class TestTinting : Component
{
    /// <summary>
    /// Counts None too, so it is 8 + 1 = 9. This relies on Purple staying the last value.
    /// </summary>
    private const int Colours = (int)TintColor.Purple + 1;

    [Authored] internal Table[] m_Tables = [];

    /// <summary>One per colour, starting with red.</summary>
    [Authored] internal Material[] m_ColorMaterials = [];

    public enum TintColor
    {
        None,
        Red,
        Green,
        Blue,
        Yellow,
        Magenta,
        Cyan,
        Orange,
        Purple,
    }

    /// <summary>
    /// Wraps around: Purple gives (8 + 1) % 9 = 0, which is None, and the next step is Red.
    /// </summary>
    public static TintColor GetNextTintColor(TintColor color) => (TintColor)(((int)color + 1) % Colours);

    public void CycleTintColors()
    {
        foreach (var table in m_Tables)
            table.Color = GetNextTintColor(table.Color);
        RefreshSpriteTints();
    }

    public void RefreshSpriteTints()
    {
        foreach (var table in m_Tables)
        {
            foreach (var sprite in table.TintableSprites.Where(Live.Exists))
            {
                sprite.IsEnabled = table.Color != TintColor.None;
                // None has no material and would give index -1. Red (1) uses material 0 and Purple
                // (8) uses material 7.
                if (sprite.IsEnabled)
                    sprite.Material = m_ColorMaterials[(int)table.Color - 1];
            }
        }
    }

    protected override void Started() => RefreshSpriteTints();

    /// <summary>Sprites that share a colour.</summary>
    public sealed class Table
    {
        [Authored] internal SpriteRenderer[] m_TintableSprites = [];
        [Authored] internal TintColor m_TintColor;

        public SpriteRenderer[] TintableSprites => m_TintableSprites;

        public TintColor Color
        {
            get => m_TintColor;
            set => m_TintColor = value;
        }
    }
}
