/*
 * Selects whether and in which direction a row is sorted by SortOrder.
 */
namespace Marrowick.Game;

public enum HudItemSortMode
{
    None,
    Ascending,
    Descending,
}
