namespace Marrowick.Game;

/// <summary>Gift card that the player has earned.</summary>
public sealed class AmazonIncentivesReward(DictParser parser)
{
    public static readonly Func<DictParser, AmazonIncentivesReward> Parse = parser => new(parser);

    public readonly string id = parser.GetString("id");
    public readonly string locIdName = parser.GetString("locIdName");

    /// <summary>In dollars.</summary>
    public readonly float amount = parser.GetFloat("amount");

    public readonly DateTime expires = parser.GetDateTimeFromUnixTimeMs("expires");

    /// <summary>Null until the player has requested it.</summary>
    public string? gcClaimCode = parser.GetOptString("gcClaimCode", null);
}
