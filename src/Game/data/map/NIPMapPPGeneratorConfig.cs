namespace Marrowick.Game;

/// <summary>Town design that produces event points for a while after the player has paid to start it.</summary>
public sealed class NIPMapPPGeneratorConfig(DictParser parser) : IPostProcessableObject<MapItemPostProcessContext>
{
    public static readonly Func<DictParser, NIPMapPPGeneratorConfig> Parse = parser => new(parser);

    public readonly int nipEventId = parser.GetInt("eventTemplateId");
    public readonly int regenerationPerMinute = parser.GetInt("regenerationPerMinute");

    /// <summary>Maximum number of uncollected points.</summary>
    public readonly int regenerationCap = parser.GetInt("regenerationCap");

    public readonly int activationCostId = parser.GetOptInt("activationCostId", 0);
    public readonly ItemQuantity[] activationCost = parser.GetParsedObjects("activationCost", ItemQuantity.Parse);
    public readonly int activationDurationInMinutes = parser.GetInt("activationDurationInMinutes");

    public LTEvent? ltEvent { get; private set; }

    public void DoPostProcessing(MapItemPostProcessContext context) =>
        ltEvent = context.staticConfig.ltEvents.GetValueOrDefault(nipEventId);
}
