/*
 * Orders rarities from Common to Epic, with Other as default.
 */
namespace Marrowick.Game;

public enum Rarity
{
    Other,
    Common,
    Uncommon,
    Rare,
    Epic,
}
