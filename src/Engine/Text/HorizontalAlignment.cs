/*
 * Offers three horizontal placements; Left is 0 and thus the default.
 */
namespace Marrowick.Engine;

public enum HorizontalAlignment
{
    Left,
    Centre,
    Right,
}
