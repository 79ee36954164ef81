namespace Marrowick.Game;

/// <summary>An item that changes a shift when the player takes it along.</summary>
public sealed class Boost : ObjectWithIntIdAssets, IConsumableInLevel, ILocalizable
{
    public static readonly Func<DictParser, Boost> Parse = parser => new(parser);

    public readonly string name = "";
    public readonly string locIdName;
    public readonly string locIdDescription = "";
    public readonly int venueId;

    /// <summary>Bought and used in the middle of a shift, never taken along.</summary>
    public readonly bool isMicro;
    public readonly int unlockVenueId;
    public readonly int unlockChapterId;
    public readonly int unlockLevelId;
    public readonly BoostEffect[] effects;

    /// <summary>A boost of one effect for all venues that no configuration knows.</summary>
    public Boost(BoostEffect.Type effectType, int value) : base(-1, null)
    {
        locIdName = effectType.ToString();
        effects = [new BoostEffect(effectType, value)];
    }

    private Boost(DictParser parser) : base(parser.GetInt("id"), parser.GetAssets())
    {
        name = parser.GetString("name");
        locIdName = parser.GetString("locIdName");
        locIdDescription = parser.GetString("locIdDescription");
        effects = parser.GetParsedObjects("effects", BoostEffect.Parse);
        venueId = parser.GetInt("venueId");
        isMicro = parser.GetBool("isMicro");
        unlockVenueId = parser.GetOptInt("unlockVenueId", 0);
        unlockChapterId = parser.GetOptInt("unlockChapterId", 0);
        unlockLevelId = parser.GetOptInt("unlockLevelId", 0);
    }

    public string LocIdName => locIdName;
    public string LocIdDescription => locIdDescription;
    public ChapterPath UnlockChapterPath => new(unlockVenueId, unlockChapterId);
    public LevelPath UnlockLevelPath => new(unlockVenueId, unlockChapterId, unlockLevelId);
}
