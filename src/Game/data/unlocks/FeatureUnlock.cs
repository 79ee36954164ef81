namespace Marrowick.Game;

/// <summary>Feature that is unlocked by owning the item with this id.</summary>
public sealed class FeatureUnlock(int id, FeatureUnlockType type, LevelPath unlockPath) : ObjectWithIntId(id)
{
    public static readonly Func<DictParser, FeatureUnlock> Parse = parser => new FeatureUnlock(
        parser.GetInt("id"),
        FeatureUnlockTypeUtils.Parse(parser.GetString("name")),
        parser.GetOptParsedObject("forcedAtVenueChapterLevel", LevelPath.Parse, LevelPath.Undefined));

    public readonly FeatureUnlockType type = type;

    /// <summary>Level by which the feature is granted at the latest.</summary>
    public readonly LevelPath unlockPath = unlockPath;

    public override string ToString() => $"FeatureUnlock({id}: {type}) - {unlockPath}";
}
