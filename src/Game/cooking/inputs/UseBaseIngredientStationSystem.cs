using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Sends a tapped ingredient to the station that needs it most. If that is about to be emptied by an early tap, or another
/// ingredient is still flying there, this one follows then.
/// </summary>
public sealed class UseBaseIngredientStationSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    /// <summary>Seconds after an early tap was carried out, in which the same tap again is no mistake.</summary>
    private const double Repetition = 1;

    private readonly GameContext m_Context = contexts.game;

    /// <summary>Ingredients that were sent by an early tap, and when.</summary>
    private readonly Dictionary<GameEntity, double> m_Followed = [];

    private readonly Group<GameEntity> m_Kept =
        contexts.game.GetGroup(GameMatcher.AllOf(GameMatcher.BaseIngredientStation, GameMatcher.EarlyTap));

    /// <summary>Takes one piece from a station with a limited stock.</summary>
    public static void TakeOne(GameEntity station)
    {
        if (station is { hasQuantity: true, quantity.amount: > 0 and var amount })
            station.ReplaceQuantity(amount - 1);
    }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Tapped.Added(), GameMatcher.StationState.Added());

    protected override bool Filter(GameEntity entity) => entity.hasBaseIngredientStation
        ? entity.isTapped
        : m_Kept.Count > 0 && entity is { hasSupplyInputStation: true, isEarlyTap: false };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in entities.Where(static entity => entity.hasBaseIngredientStation)
            .Union(m_Kept.GetEntities()).ToArray())
        {
            if (!StationUtils.IsOutOfStock(station) && TryUse(station))
                TakeOne(station);
        }
    }

    private bool TryUse(GameEntity station)
    {
        var supplyId = station.baseIngredientStation.supplyId;
        if (SupplyUtils.IsHelperOrder(supplyId))
        {
            HelperRequests.Add(m_Context, station, supplyId, 1);
            return true;
        }
        var (inputs, answers) = (new List<GameEntity>(), new List<InputStationUtils.AcceptSupplyResult>());
        InputStationUtils.GetStationsForSupplyId(m_Context, supplyId, inputs);
        var input = InputStationUtils.GetAvailableStationForSupplyId(m_Context, supplyId, inputs, answers);
        var shouldFollow = InputStationUtils.ShouldFollowFlight(m_Context, supplyId, inputs, input);
        if (input is not null && !shouldFollow
            && InputStationUtils.SendSupplyFromBaseIngredientToInputStation(m_Context, station, input))
        {
            if (station.isEarlyTap)
                m_Followed[station] = Runtime.Clock.GameTime;
            station.isEarlyTap = false;
            return true;
        }
        var wasKept = station.isEarlyTap;
        station.isEarlyTap = shouldFollow || inputs.Exists(static input => input.isEarlyTap);
        if (wasKept || station.isEarlyTap
            || m_Followed.TryGetValue(station, out var time) && Runtime.Clock.GameTime - time < Repetition)
            return false;
        // No need to report what one station lacks when another has accepted the ingredient.
        if (!InputStationUtils.TryToShowSpeechBubbleForInvalidAcceptSupplyResults(m_Context, answers))
            InputStationUtils.TryToShowSpeechBubbleForSameSupplyExistsResults(m_Context, answers);
        return false;
    }
}
