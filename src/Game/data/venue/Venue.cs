/*
 * Holds a venue's settings and chapters, and is completed in two steps. Parse builds it from its
 * own row, with the neighborhood known just by id. DoPostProcessing then needs the whole static
 * configuration, because it finds the neighborhood there and passes the chapters a context with
 * that configuration and this venue. Until it has run, neighborhood and GetStarCurrency give null,
 * while the chapter queries read the table that the constructor filled.
 */
namespace Marrowick.Game;

/// <summary>Restaurant in town with its chapters.</summary>
public sealed class Venue : ObjectWithIntId, IPostProcessableObject<StaticConfig>
{
    public static readonly Func<DictParser, Venue> Parse = parser => new Venue(parser);

    public readonly int initialQueueSize;
    public readonly int maxQueueSize;
    public readonly int helperBoostCooldownDurationInSeconds;
    public readonly string locIdName;
    public readonly string locIdDescription;
    public readonly Dictionary<int, Chapter> chapters;
    public readonly float inQueueHappinessDecayModifier;
    public readonly bool isHappinessDecayInQueue;
    public readonly int neighborhoodId;
    public readonly int vipCustomers;
    public readonly int vipTimedSeconds;

    /// <summary>0 for no teaser.</summary>
    public readonly int contentTeaserId;
    public readonly bool isRestaurantRow;

    /// <summary>Coins for which it will be sold; 0 if it opens by itself.</summary>
    internal readonly int price;

    /// <summary>
    /// Set by DoPostProcessing, since neighborhoods live in the configuration and not in the
    /// venue's row.
    /// </summary>
    private Neighborhood? m_Neighborhood;

    private Venue(DictParser parser) : base(parser.GetInt("id"))
    {
        initialQueueSize = parser.GetInt("initialQueueSize");
        maxQueueSize = parser.GetInt("maxQueueSize");
        helperBoostCooldownDurationInSeconds = parser.GetOptInt("helperBoostCooldownDurationInSeconds", 0);
        locIdName = parser.GetString("locIdName");
        locIdDescription = parser.GetString("locIdDescription");
        inQueueHappinessDecayModifier = parser.GetOptFloat("inQueueHappinessDecayModifier", 0.5f);
        isHappinessDecayInQueue = parser.GetOptBool("isHappinessDecayInQueue", false);
        neighborhoodId = parser.GetInt("neighborhoodId");
        chapters = parser.GetParsedObjectsWithIntId("chapters", Chapter.Parse);
        vipCustomers = parser.GetOptInt("vipCustomers", 0);
        vipTimedSeconds = parser.GetOptInt("vipTimedSeconds", 0);
        // The data calls this entry "modalTeaser" and the next one "restaurantRow", so a search
        // for the field names will not find them there.
        contentTeaserId = parser.GetOptInt("modalTeaser", 0);
        isRestaurantRow = parser.GetOptBool("restaurantRow", false);
        price = parser.GetOptInt("price", 0);
    }

    public enum Archetype
    {
        Diner,
        Hotel,
        FoodTruck,
    }

    /// <summary>Null when the configuration lacks it.</summary>
    public Neighborhood? neighborhood => m_Neighborhood;

    public void DoPostProcessing(StaticConfig context)
    {
        // Runs before the neighborhood is set, so on the first pass chapter code that reads it
        // through the venue still gets null.
        ParseUtils.PostProcess(chapters, new Chapter.PostProcessContext(context, this));
        m_Neighborhood = context.neighborhoods.GetValueOrDefault(neighborhoodId);
    }

    /// <summary>
    /// Null before post-processing as well as for a neighborhoodId that the configuration lacks.
    /// </summary>
    public Currency? GetStarCurrency() => m_Neighborhood?.starCurrency;

    public Chapter? GetChapterWithId(int chapterId) => chapters.GetValueOrDefault(chapterId);

    /// <summary>
    /// None has no special meaning here, unlike in GetChaptersOfType: it matches just those
    /// chapters whose own type is None.
    /// </summary>
    public bool HasChaptersOfType(ChapterType type) => chapters.Values.Any(chapter => chapter.type == type);

    /// <summary>Replaces the content of the list. <see cref="ChapterType.None"/> includes all chapters.</summary>
    public void GetChaptersOfType(List<Chapter> outputChaptersList, ChapterType type)
    {
        // The caller owns the list and can reuse it; clearing keeps the results of an earlier call
        // out.
        outputChaptersList.Clear();
        // Reserves room for the case that all chapters match, so that the list need not grow in
        // the loop.
        outputChaptersList.EnsureCapacity(chapters.Count);
        foreach (var chapter in chapters.Values)
        {
            if (type == ChapterType.None || chapter.type == type)
                outputChaptersList.Add(chapter);
        }
    }

    /// <summary>
    /// Creates a new array on each call. Venue 3 with chapters 1 and 2 gives the paths 3/1 and 3/2.
    /// </summary>
    public ChapterPath[] AllocChapterPaths() => [.. chapters.Keys.Select(chapterId => new ChapterPath(id, chapterId))];

    /// <summary>
    /// Goes through StringManager for the name, whereas Station and Supply print the raw locIdName.
    /// </summary>
    public override string ToString() => $"id={id}, name={StringManager.Instance.GetString(locIdName)}";
}
