namespace Marrowick.Game;

/// <summary>A limited-time event; <see cref="LTEventInstance"/> is one run of it.</summary>
public sealed class LTEvent(DictParser parser)
    : ObjectWithIntIdAssets(parser.GetInt("id"), parser.GetAssets()), IPostProcessableObject<StaticConfig>
{
    public static readonly Func<DictParser, LTEvent> Parse = parser => new(parser);

    public readonly string locIdTitle = parser.GetString("locIdTitle");
    public readonly string locIdDescription = parser.GetOptString("locIdDescription", "");

    /// <summary>Currency of the event's points.</summary>
    public readonly int currencyId = parser.GetInt("currencyId");

    public readonly int starCurrencyId = parser.GetInt("starCurrencyId");
    public readonly LTEventCutscene[] cutscenes = parser.GetParsedObjects("cutscenes", LTEventCutscene.Parse);
    public readonly LTEventType type = EnumUtils.Parse(parser.GetOptString("type", ""), LTEventType.unknown, true);
    public readonly int[] stageIds = [1, 2, 3, 4];

    public Currency? currency { get; private set; }

    public void DoPostProcessing(StaticConfig staticConfig) =>
        currency = staticConfig.currencies.GetValueOrDefault(currencyId);

    public Currency? GetCurrency() => StaticConfigController.Instance.GetCurrencyById(currencyId);

    public Currency? GetStarCurrency() => StaticConfigController.Instance.GetCurrencyById(starCurrencyId);

    public AssetInfo? GetEventBannerSprite(string tag) => GetAsset("event_banner", tag);

    public AssetInfo? GetEventComingSoonBannerSprite() => GetEventBannerSprite("coming_soon");

    public AssetInfo? GetIntroOutroModalImage(string tag) => GetAsset("intro_outro_modal_image", tag);

    /// <param name="number">1 to 3.</param>
    public AssetInfo? GetEventInfoImage(int number) =>
        number is >= 1 and <= 3 ? GetAsset($"event_info{number}") : null;

    public AssetInfo? GetStreakInfoImage() => GetAsset("streak_info_ppimage");

    public AssetInfo? GetPPIcon() => GetAsset("pp_icon");

    public AssetInfo? GetStarIcon() => GetAsset("star_icon");

    public AssetInfo? GetPPIconInGame() => GetAsset("in_game_ui_nip_pp_icon");

    /// <summary>Prefab that flies to the goal when points are earned.</summary>
    public AssetInfo? GetPPFlyingPrefab() => GetAsset("in_game_ui_nip_flying_pp");

    /// <summary>Level select scene, when the event has its own.</summary>
    public AssetInfo? GetLevelSelectModal() => GetAsset("level_select_modal");

    /// <summary>Banner shown when one of its levels begins.</summary>
    public AssetInfo? GetLevelStartOverlay() => GetAsset("level_start_overlay");

    /// <summary>Icon of the energy that its levels cost.</summary>
    public AssetInfo? GetEnergyIcon() => GetAsset("energy_icon");

    /// <summary>Scene that explains what earns points.</summary>
    public AssetInfo? GetPPInfoModal() => GetAsset("pp_info_modal");

    public LTEventInstance? GetCurrentInstance() => LTEventManager.Instance.GetInstanceForEventWithId(id);

    public bool WasPreviouslyPlayed() =>
        PlayerDataController.Instance.Player is { } player && player.EventsPlayed.Contains(id);

    /// <summary>Always true for a player who has played the event before.</summary>
    public bool IsUnlocked() =>
        WasPreviouslyPlayed() || GetCurrentInstance() is { } instance && instance.IsUnlockLevelReached();
}
