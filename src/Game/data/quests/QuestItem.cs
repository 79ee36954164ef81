/*
 * Describes an item tied to a quest by questId, read once from the parser into readonly fields.
 */
namespace Marrowick.Game;

/// <summary>Item collected for a quest.</summary>
public sealed class QuestItem(DictParser parser)
    : ObjectWithIntIdAssets(parser.GetInt("id"), parser.GetAssets()), ILocalizable
{
    public static readonly Func<DictParser, QuestItem> Parse = parser => new(parser);

    public readonly int questId = parser.GetInt("questId");
    public readonly string locIdName = parser.GetOptString("locIdName", "");
    public readonly string locIdDescription = parser.GetOptString("locIdDescription", "");

    public string LocIdName => locIdName;
    public string LocIdDescription => locIdDescription;

    /// <summary>
    /// Compares assets by reference, so two items parsed separately from the same data are equal
    /// only if they share one assets instance.
    /// </summary>
    public override bool Equals(object? obj) =>
        obj is QuestItem other
        && ReferenceEquals(assets, other.assets)
        && (id, questId, locIdName, locIdDescription)
            == (other.id, other.questId, other.locIdName, other.locIdDescription);

    /// <summary>
    /// Equal items have equal ids, so the id alone suffices.
    /// </summary>
    public override int GetHashCode() => id;
}
