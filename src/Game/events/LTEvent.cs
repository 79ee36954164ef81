namespace Marrowick.Game;

/// <summary>A limited-time event; <see cref="LTEventInstance"/> is one run of it.</summary>
public sealed class LTEvent(DictParser parser)
    : ObjectWithIntIdAssets(parser.GetInt("id"), parser.GetAssets()), IPostProcessableObject<StaticConfig>
{
    public static readonly Func<DictParser, LTEvent> Parse = parser => new(parser);

    public readonly string locIdTitle = parser.GetString("locIdTitle");
    public readonly string locIdDescription = parser.GetOptString("locIdDescription", "");

    /// <summary>Its points.</summary>
    public readonly int currencyId = parser.GetInt("currencyId");

    public readonly int starCurrencyId = parser.GetInt("starCurrencyId");
    public readonly LTEventCutscene[] cutscenes = parser.GetParsedObjects("cutscenes", LTEventCutscene.Parse);
    public readonly LTEventType type = EnumUtils.Parse(parser.GetOptString("type", ""), LTEventType.unknown, true);
    public readonly int[] stageIds = [1, 2, 3, 4];

    public Currency? currency { get; private set; }

    public void DoPostProcessing(StaticConfig staticConfig) =>
        currency = staticConfig.currencies.GetValueOrDefault(currencyId);

    public AssetInfo? GetPPIconInGame() => GetAsset("in_game_ui_nip_pp_icon");

    /// <summary>A scene that tells what earns points.</summary>
    public AssetInfo? GetPPInfoModal() => GetAsset("pp_info_modal");

    /// <summary>What flies to the goal when points are earned.</summary>
    public AssetInfo? GetFlyingPPInGame() => GetAsset("in_game_ui_nip_flying_pp");

    public LTEventInstance? GetCurrentInstance() => LTEventManager.Instance.GetInstanceForEventWithId(id);

    public bool WasPreviouslyPlayed() =>
        PlayerDataController.Instance.Player is { } player && player.EventsPlayed.Contains(id);

    /// <summary>Whoever has played the event before may do so again.</summary>
    public bool IsUnlocked() =>
        WasPreviouslyPlayed() || GetCurrentInstance() is { } instance && instance.IsUnlockLevelReached();

    /// <summary>The banner under which its levels begin.</summary>
    public AssetInfo? GetLevelStartOverlay() => GetAsset("level_start_overlay");
}
