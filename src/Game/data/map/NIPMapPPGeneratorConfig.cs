namespace Marrowick.Game;

/// <summary>Some looks make points of a limited event for a while, once they are started for a price.</summary>
public sealed class NIPMapPPGeneratorConfig(DictParser parser) : IPostProcessableObject<MapItemPostProcessContext>
{
    public static readonly Func<DictParser, NIPMapPPGeneratorConfig> Parse = parser => new(parser);

    public readonly int nipEventId = parser.GetInt("eventTemplateId");
    public readonly int regenerationPerMinute = parser.GetInt("regenerationPerMinute");

    /// <summary>No more points than that wait to be collected.</summary>
    public readonly int regenerationCap = parser.GetInt("regenerationCap");

    public readonly int activationCostId = parser.GetOptInt("activationCostId", 0);
    public readonly ItemQuantity[] activationCost = parser.GetParsedObjects("activationCost", ItemQuantity.Parse);
    public readonly int activationDurationInMinutes = parser.GetInt("activationDurationInMinutes");

    public LTEvent? ltEvent { get; private set; }

    public void DoPostProcessing(MapItemPostProcessContext context) =>
        ltEvent = context.staticConfig.ltEvents.GetValueOrDefault(nipEventId);
}
