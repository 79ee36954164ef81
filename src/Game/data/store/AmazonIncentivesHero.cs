/*
 * Adds promotion progress, a time limit, an unlock level and texts to an ordinary store tile. The
 * base tile gets a fixed id, name and order plus one placeholder package; the rest comes from the
 * parser.
 */
namespace Marrowick.Game;

/// <summary>First tile of the store during a promotion in which a partner rewards players.</summary>
public sealed class AmazonIncentivesHero : GlobalStoreTile
{
    /// <summary>
    /// Id of the only package handed to the base tile.
    /// </summary>
    private const int PlaceholderPackage = 123456789;

    /// <summary>
    /// Hides the parser inherited from GlobalStoreTile; calling that one instead builds a plain
    /// tile without the promotion fields.
    /// </summary>
    public static new readonly Func<DictParser, AmazonIncentivesHero> Parse = parser => new(parser);

    public readonly QuestState state;
    public readonly int currentProgress;
    public readonly int totalProgress;
    public readonly DateTime timeLimitEndDate;
    public readonly LevelPath unlockLevel;
    public readonly string locIdTitle1;
    public readonly string locIdTitle2;
    public readonly string locIdTitle3;
    public readonly string locIdDescription;
    public readonly string globalStoreHeroImage;
    public readonly float usdAmount;

    private AmazonIncentivesHero(DictParser parser)
        : base(0, "heroAmazonMoments", parser.GetString("locIdTitle1"), [new StorePackage(PlaceholderPackage)], 0)
    {
        state = QuestStateUtils.Parse(parser.GetOptString("state", ""));
        currentProgress = parser.GetOptInt("currentProgress", 0);
        totalProgress = parser.GetOptInt("totalProgress", 0);
        // A missing end date is read as 0, which gives the Unix epoch and not an empty value.
        timeLimitEndDate =
            DateTimeUtils.GetDateTimeFromUnixTimeInMilliseconds(parser.GetOptLong("timeLimitEndDate", 0));
        unlockLevel = parser.GetOptParsedObject("unlockLevel", LevelPath.Parse);
        // The base constructor has already stored the first title, so it is not parsed again.
        locIdTitle1 = locIdTitle;
        locIdTitle2 = parser.GetString("locIdTitle2");
        locIdTitle3 = parser.GetString("locIdTitle3");
        locIdDescription = parser.GetString("locIdDescription");
        globalStoreHeroImage = parser.GetOptString("globalStoreHeroImage", "");
        usdAmount = parser.GetFloat("usdAmount");
    }
}
