namespace Marrowick.Game;

/// <summary>A feature that opens when the player owns the item with this id.</summary>
public sealed class FeatureUnlock(int id, FeatureUnlockType type, LevelPath unlockPath) : ObjectWithIntId(id)
{
    public static readonly Func<DictParser, FeatureUnlock> Parse = parser => new FeatureUnlock(
        parser.GetInt("id"),
        FeatureUnlockTypeUtils.Parse(parser.GetString("name")),
        parser.GetOptParsedObject("forcedAtVenueChapterLevel", LevelPath.Parse, LevelPath.Undefined));

    public readonly FeatureUnlockType type = type;

    /// <summary>The level that grants it at the latest.</summary>
    public readonly LevelPath unlockPath = unlockPath;

    public override string ToString() => $"FeatureUnlock({id}: {type}) - {unlockPath}";
}
