using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Shows the activity of an oven, whose station state does not change while baking. The dish inside is part of the
/// animation.
/// </summary>
public sealed class OvenView : AStationStateListener
{
    public const string kEmpty = "empty";
    public const string kBaking = "baking";
    public const string kReady = "ready";

    /// <summary>The dish is ready, but burns unless somebody comes.</summary>
    public const string kSmoking = "smoking";
    public const string kBurnt = "burnt";

    [Authored] internal FlashAnimController m_Player = null!;

    /// <summary>Sign for a dish that is done and cannot burn any more, so that it has no clock.</summary>
    [Authored] internal SceneObject m_Saved = null!;

    private string m_Shown = "";

    protected override void Show(StationState state, GameEntity station) { }

    protected override void Frame()
    {
        if (Station is not { } station)
            return;
        var label = GetLabel(station);
        m_Saved.IsActive = label == kReady && !station.hasRuinTimer;
        if (label == m_Shown)
            return;
        m_Shown = label;
        m_Player.Play(label);
    }

    private static string GetLabel(GameEntity station)
    {
        var context = Contexts.sharedInstance.game;
        if (!GameNodeUtils.HasMinChildren(StationUtils.FindSupplyProcessingSlot(station, context), 1, context))
            return kEmpty;
        if (station is { hasCountdown: true, hasRuinTimer: false })
            return kBaking;
        return station switch
        {
            { hasStationState: true, stationState.value: StationState.Ruining } =>
                CountDownTimerUtils.IsFreshlyDone(station) ? kReady : kSmoking,
            { hasStationState: true, stationState.value: StationState.Ruined } => kBurnt,
            _ => kReady,
        };
    }
}
