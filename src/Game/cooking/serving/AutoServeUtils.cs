/*
 * Tries to serve what lies on a feeder station and, only if none of it is accepted or awaited, a
 * newly created supply. The result tells the caller what happened, and a short effect on the
 * station marks a success.
 */
namespace Marrowick.Game;

/// <summary>Boost that serves finished dishes without a tap.</summary>
public static class AutoServeUtils
{
    private const float EffectSeconds = 1;

    public static OrderCollectorSendSupplyResult TryToAutoServe(
        GameContext gameContext, GameEntity stationDoingAutoServe, List<GameEntity> orderCollectorStationEnts,
        List<GameEntity> feederStationSupplyEnts)
    {
        var candidates = new List<GameEntity>();
        FlyToUtils.AddEachIfNotADestination(gameContext, feederStationSupplyEnts, candidates, ignoreFlyFinished: false);
        var result = OrderCollectorStationUtils.TrySendSuppliesToOrderCollectorStations(
            gameContext, orderCollectorStationEnts, candidates);
        // An empty candidate list also ends as Unacceptable and so gets here. CustomerBusy does
        // not: a guest already waits for a piece that exists, so no new one is made.
        if (result == OrderCollectorSendSupplyResult.Unacceptable
            && FeederStations.TrySendNewSupply(gameContext, stationDoingAutoServe, orderCollectorStationEnts))
            result = OrderCollectorSendSupplyResult.Acceptable;
        if (result != OrderCollectorSendSupplyResult.Acceptable)
            return result;
        AddFX(gameContext, stationDoingAutoServe);
        return result;
    }

    public static void AddFX(GameContext gameContext, GameEntity parent)
    {
        var effect = gameContext.CreateEntity();
        EntityAssetPoolerUtils.View(effect, AssetInBundle.kAutoServeFX);
        EntityGameObjectUtils.AddChild(parent, effect, gameContext, isResetPosition: true);
        effect.AddDelayedDestroy(EffectSeconds);
    }
}
