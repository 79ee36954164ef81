/*
 * Maps exact lower-case names to rarities; other text, null included, becomes Other.
 */
namespace Marrowick.Game;

public static class RarityUtils
{
    public static Rarity Parse(string s) => s switch
    {
        "common" => Rarity.Common,
        "uncommon" => Rarity.Uncommon,
        "rare" => Rarity.Rare,
        "epic" => Rarity.Epic,
        _ => Rarity.Other,
    };
}
