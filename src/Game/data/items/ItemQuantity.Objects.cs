/*
 * Connects an item with the configured record that its type and refId point to. Typed getters such
 * as GetCurrency and GetBoost pass a lookup to GetTypeObject, which shares the single cache field
 * m_TypeObject with GetObject and AsFeatureUnlock. Records are found on demand, and a failed
 * lookup is tried again on the next call. The text methods build descriptions and effects from
 * such records.
 */
namespace Marrowick.Game;

/// <summary>Configured object to which an item refers, looked up once and then cached.</summary>
public sealed partial class ItemQuantity
{
    private static StaticConfigController Config => StaticConfigController.Instance;

    /// <param name="dereferenceGenericEpisodeCurrency">
    /// Return the current episode's currency instead of the generic placeholder.
    /// </param>
    public Currency? GetCurrency(bool dereferenceGenericEpisodeCurrency = false)
    {
        var currency = GetTypeObject(Config.GetCurrencyById);
        var isGeneric = currency?.id == (int)StaticConfig.CurrencyType.kGenericEpisodeCurrency;
        // Only the placeholder is cached. The active currency is asked for on each call, so the
        // result follows a change of episode; with no active one, the placeholder itself is
        // returned.
        return isGeneric && dereferenceGenericEpisodeCurrency
            ? CurrencyUtils.GetActiveEpisodeCurrency() ?? currency
            : currency;
    }

    /// <summary>
    /// This check and the next two test the currency as configured, without replacing the generic
    /// placeholder, and are false if none is found.
    /// </summary>
    public bool HasNeighborhoodStarCurrency() => GetCurrency() is { } currency && currency.IsNeighborhoodStarCurrency();

    public bool HasNIPCurrency() => GetCurrency() is { } currency && currency.IsNIPCurrency();

    public bool HasEpisodeCurrency() => GetCurrency() is { } currency && currency.IsEpisodeCurrency();

    /// <summary>
    /// Energy with a refId of 0 or less is the ordinary kind, which GetName calls LOC_ENERGY.
    /// </summary>
    public bool IsEventEnergy() => type == AwardableItemType.Energy && refId > 0;

    public Boost? GetBoost() => GetTypeObject(Config.GetBoostById);

    public FeatureUnlock? AsFeatureUnlock(IFeatureUnlockConfig? config = null)
    {
        if (type != AwardableItemType.FeatureUnlock || quantity < 1)
            return null;
        config ??= Config;
        // A cached unlock wins, so a config passed later has no effect once one was found.
        // Otherwise the loaded state of the config in use decides whether to search.
        return m_TypeObject as FeatureUnlock ?? GetTypeObject(config.GetFeatureUnlockById, config.IsConfigLoaded);
    }

    /// <summary>
    /// Returns whatever the cache holds, even if another getter filled it. Null is not kept, so an
    /// unsupported type logs its error on each call.
    /// </summary>
    public object? GetObject() => m_TypeObject ??= GetObject(type, refId);

    /// <summary>
    /// Unlike GetTypeObject, this looks the record up afresh each time and does not check whether
    /// the config is loaded.
    /// </summary>
    public static object? GetObject(AwardableItemType type, int refId)
    {
        switch (type)
        {
            case AwardableItemType.Currency:
                return Config.GetCurrencyById(refId);
            case AwardableItemType.AvatarItem:
                return Config.GetAvatarItemById(refId);
            case AwardableItemType.SuperHelperChefSkin:
                return SuperHelperChefUtil.GetSuperHelperChefSkin(refId);
            case AwardableItemType.Boost:
                return Config.GetBoostById(refId);
            default:
                DebugUtils.LogError(
                    $"ItemQuantity.GetObject: does not support type={type}. "
                    + "Feel free to add an implementation. Defaulting null.");
                return null;
        }
    }

    /// <summary>Empty for items without description.</summary>
    public string GetDescription() =>
        GetObject() is ILocalizable localizable ? StringManager.Instance.GetString(localizable.LocIdDescription) : "";

    /// <summary>
    /// Says what boosts, tickets and special currencies do, and where, and whose clothes these are. Empty for items that need
    /// no explanation.
    /// </summary>
    public string GetEffect() => type switch
    {
        AwardableItemType.Boost => TextOf(GetBoost(), static boost => boost.locIdDescription)
            + (GetBoost() is { isMicro: false } ? " " + StringManager.Instance.GetString("Awardable:Boost:Use") : ""),
        AwardableItemType.Totem => TextOf(Config.GetTotemBoostById(refId), static totem => totem.descLocId),
        AwardableItemType.LevelContinue => StringManager.Instance.GetString("Awardable:LevelContinue:Effect"),
        AwardableItemType.Currency when HasEpisodeCurrency() => StringManager.Instance.GetString(
            SecretMenuUtils.NeedsPass ? "Awardable:Lanterns:Effect:Pass" : "Awardable:Lanterns:Effect"),
        AwardableItemType.Currency => StringManager.Instance.GetStringOrEmpty($"currency:{refId}:effect"),
        AwardableItemType.CharacterSkin when Config.GetCharacterSkinById(refId) is { } clothes
            && Config.GetCharacterById(clothes.characterId) is { } guest =>
            StringManager.Instance.GetStringOrEmpty($"CharacterSkinEffect_{clothes.name}") is { Length: > 0 } effect
                ? effect
                : StringManager.Instance.GetString(
                    "Awardable:CharacterSkin:Effect", [TextOf(guest, static character => character.locIdName)]),
        AwardableItemType.AvatarItem => StringManager.Instance.GetString(
            "Awardable:CharacterSkin:Effect", [StringManager.Instance.GetString("LOC_ID_PIMSY_NAME")]),
        AwardableItemType.SuperHelperChefSkin when SuperHelperChefUtil.GetSuperHelperChefSkin(refId) is { } skin =>
            StringManager.Instance.GetString("superhelperchef:infomodal:skininfo", (int)skin.increaseInSpeed),
        _ => "",
    };

    /// <summary>Like <see cref="GetEffect"/>, but explains a boost only when the player gets it for the first time.</summary>
    public string GetEffectOfGift() =>
        type != AwardableItemType.Boost || LocalSaveManager.Instance.NeedsExplanation(refId) ? GetEffect() : "";

    private T? GetTypeObject<T>(Func<int, T?> find) where T : class => GetTypeObject(find, Config.IsConfigLoaded);

    /// <summary>
    /// The caller must pass the lookup that fits type, since refId alone does not say which kind of
    /// record it means.
    /// </summary>
    private T? GetTypeObject<T>(Func<int, T?> find, bool isConfigLoaded) where T : class
    {
        // A cached object of another class does not match T; the lookup below then replaces it.
        if (m_TypeObject is T known)
            return known;
        // Before the config is loaded, the result is null without a search. Null does not pass the
        // test above, so a later call tries again and can succeed once the config is there.
        var found = isConfigLoaded ? find(refId) : null;
        m_TypeObject = found;
        return found;
    }
}
