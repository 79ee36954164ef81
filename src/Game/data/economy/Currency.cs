/*
 * Describes a countable item and sorts it into families. Most family checks compare the start of
 * the name with a constant prefix, while the soft currency is recognised by its id. Renaming a
 * currency in the configuration can therefore change its family.
 */
namespace Marrowick.Game;

/// <summary>Currency or other countable item. The prefix of its name defines its family.</summary>
public sealed class Currency(DictParser parser) : ObjectWithIntIdAssets(parser.GetInt("id"), parser.GetAssets())
{
    public const string STAR_CURRENCY_NAME_PREFIX = "stars_neighborhood";
    public const string NIP_PP_CURRENCY_NAME_PREFIX = "nip_";
    public const string NIP_STAR_CURRENCY_NAME_PREFIX = "stars_nip";
    public const string TICKETS_CURRENCY_NAME_PREFIX = "tickets";
    public const string EPISODE_CURRENCY_NAME_PREFIX = "currency_episode";
    public const string EPISODE_CURRENCY_NAME_GENERIC = "episode_generic";

    /// <summary>Tag of the asset for loot on a table.</summary>
    public const string LootDropPrefabTag = "drop_loot";

    /// <summary>Tag of the asset that flies to the HUD.</summary>
    public const string FlyingCurrencyPrefabTag = "flying_currency";

    public static readonly Func<DictParser, Currency> Parse = parser => new(parser);

    public readonly string name = parser.GetString("name");
    public readonly string locIdNameSingular = parser.GetString("locIdNameSingular");
    public readonly string locIdNamePlural = parser.GetString("locIdNamePlural");

    public int GetCurrencyType() => id;

    public bool IsSoftCurrency() => id == (int)StaticConfig.CurrencyType.kCoins;

    public bool IsTicketsCurrency() => Begins(TICKETS_CURRENCY_NAME_PREFIX);

    public bool IsNeighborhoodStarCurrency() => Begins(STAR_CURRENCY_NAME_PREFIX);

    /// <summary>
    /// The two star prefixes part after "stars_n", so "stars_nip_2" counts here and not as a
    /// neighborhood star.
    /// </summary>
    public bool IsNIPCurrency() => Begins(NIP_PP_CURRENCY_NAME_PREFIX) || Begins(NIP_STAR_CURRENCY_NAME_PREFIX);

    /// <summary>
    /// The generic name lacks the "currency_episode" prefix and so needs its own test, which is an
    /// exact match.
    /// </summary>
    public bool IsEpisodeCurrency() => Begins(EPISODE_CURRENCY_NAME_PREFIX) || name == EPISODE_CURRENCY_NAME_GENERIC;

    public bool IsVenueCurrency() => IsNeighborhoodStarCurrency() || IsNIPCurrency();

    /// <summary>
    /// Ordinal comparison is case-sensitive and independent of the device's language, so "Tickets"
    /// does not match "tickets".
    /// </summary>
    private bool Begins(string prefix) => name.StartsWith(prefix, StringComparison.Ordinal);
}
