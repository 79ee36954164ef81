/*
 * Describes what an upgrade applies to, read from the data of an ItemQuantity. Ordering, equality
 * and hashing use the same three fields, so a new field that tells targets apart belongs in all of
 * them.
 */
namespace Marrowick.Game;

public sealed partial class ItemQuantity
{
    /// <summary>Target of an upgrade: a station, supply or character, with level and venue.</summary>
    public sealed class UpgradeItem(UpgradeCategory upgradeCategory, int venue, int level) : IComparable
    {
        public static readonly Func<DictParser, UpgradeItem> Parse = ParseImpl;

        public readonly UpgradeCategory upgradeCategory = upgradeCategory;
        public readonly int venue = venue;
        public readonly int level = level;

        /// <summary>
        /// Absent members are parsed as None or 0, so data that names no target gives an instance
        /// that counts as none, just like null.
        /// </summary>
        public static bool IsNullOrNone(UpgradeItem? item) =>
            item is null or { upgradeCategory: UpgradeCategory.None, venue: 0, level: 0 };

        /// <summary>
        /// Tuples compare by category, then venue, then level: (Station, 2, 1) sorts before
        /// (Supply, 1, 5).
        /// </summary>
        public int CompareTo(object? obj) =>
            obj is UpgradeItem other
                ? ((int)upgradeCategory, venue, level).CompareTo(((int)other.upgradeCategory, other.venue, other.level))
                : -1;

        public override bool Equals(object? obj) => obj is UpgradeItem && CompareTo(obj) == 0;

        public override int GetHashCode() => HashCode.Combine(upgradeCategory, venue, level);

        public override string ToString() =>
            $"UpgradeItem(upgradeCategory={upgradeCategory}, venue={venue}, level={level})";

        private static UpgradeItem ParseImpl(DictParser parser) => new(
            ParseUpgradeCategory(parser.GetOptString("category", "")),
            parser.GetOptInt("venue", 0),
            parser.GetOptInt("level", 0));
    }
}
