using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Keeps taps from afar that come too early, and repeats them as soon as they have an effect. Drops those that were meant
/// for guests who have just lost patience, since they would seat the next ones.
/// </summary>
public sealed class EarlyTapSystem(Contexts contexts) : IExecuteSystem
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Tapped = contexts.game.GetGroup(GameMatcher.Tapped);
    private readonly Group<GameEntity> m_Kept = contexts.game.GetGroup(GameMatcher.EarlyTap);

    public void Execute()
    {
        var hasSeated = false;
        // Any tap would end the selection of a guest.
        foreach (var station in m_Context.hasCustomerSelectionMode ? [] : m_Kept.GetEntities())
        {
            var isFree = CustomerStationUtils.IsOccupiable(station, m_Context);
            // The first free table takes the guests at the front, and the others wait for the next ones.
            if (isFree && hasSeated || EarlyTapUtils.IsTooEarly(station, m_Context))
                continue;
            hasSeated |= isFree;
            if (station.earlyTap.taps > 1)
                station.ReplaceEarlyTap(station.earlyTap.taps - 1);
            else
                station.RemoveEarlyTap();
            DestinationUtils.TryHidePin(station.id.value, m_Context);
            station.isTapped = true;
        }
        foreach (var station in m_Tapped.GetEntities())
        {
            if (EarlyTapUtils.IsForWhoHasJustLeft(station, m_Context))
            {
                station.isTapped = false;
                continue;
            }
            if (!EarlyTapUtils.IsTooEarly(station, m_Context))
                continue;
            station.isTapped = false;
            if (CustomerUtils.CanExpediteLeavingFromStation(station, m_Context))
                CustomerUtils.ExpediteLeavingFromStation(station, m_Context);
            EarlyTapUtils.Keep(station, EarlyTapUtils.CountUses(station, m_Context));
        }
    }
}
