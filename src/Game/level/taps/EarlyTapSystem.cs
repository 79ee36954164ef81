using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Keeps taps from afar that come too early, and repeats them as soon as they have an effect. Drops those that were meant
/// for guests who have just lost patience or for coins that have just been collected, since they would seat the next guests,
/// and those for a free table that a guest has just taken without help, since they would serve him.
/// </summary>
public sealed class EarlyTapSystem(Contexts contexts) : IExecuteSystem
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Tapped = contexts.game.GetGroup(GameMatcher.Tapped);
    private readonly Group<GameEntity> m_Kept = contexts.game.GetGroup(GameMatcher.EarlyTap);
    private readonly Group<GameEntity> m_Rooms =
        contexts.game.GetGroup(GameMatcher.AllOf(GameMatcher.RoomStyleStation, GameMatcher.CheckedCountInQueue));
    private readonly Group<GameEntity> m_Parties = contexts.game.GetGroup(GameMatcher.CustomerParty);
    private readonly Dictionary<int, double> m_CollectedAt = [];

    public void Execute()
    {
        // Visits planned before the guests had all they wanted. The cleaner need not wait for the heroine.
        foreach (var room in m_Rooms.GetEntities())
        {
            if (EarlyTapUtils.IsAboutToPay(room, m_Context) && DestinationUtils.Forget(room, m_Context))
                EarlyTapUtils.Keep(room);
        }
        var hasSeated = false;
        // Any tap would end the selection of a guest.
        foreach (var station in m_Context.hasCustomerSelectionMode ? [] : m_Kept.GetEntities())
        {
            var isFree = CustomerStationUtils.IsOccupiable(station, m_Context);
            // The first free table takes the guests at the front, and the others wait for the next ones.
            if (isFree && hasSeated || EarlyTapUtils.IsTooEarly(station, m_Context))
                continue;
            hasSeated |= isFree;
            station.isEarlyTap = false;
            if (InventoryFilterUtils.FoundAnySpawnedLoot(station, m_Context))
                m_CollectedAt[station.id.value] = Runtime.Clock.GameTime;
            DestinationUtils.TryHidePin(station.id.value, m_Context);
            station.isTapped = true;
        }
        foreach (var station in m_Tapped.GetEntities())
        {
            if (IsForCoinsJustCollected(station))
            {
                station.isTapped = false;
                continue;
            }
            if (CustomerStationUtils.HasJustBeenChosen(station))
            {
                station.isTapped = false;
                station.ReplaceNotifyStationStatus(StationStatusNotification.ActionDenied);
                HelperUtils.AddSpeechBubble(m_Context, AutoOccupyAbilitySystem.Explanation);
                continue;
            }
            if (EarlyTapUtils.IsForWhoHasJustLeft(station, m_Context))
            {
                station.isTapped = false;
                // The player may have meant them already.
                if (CustomerUtils.GetMovableCustomer(m_Parties.GetEntities()) is not null)
                    station.ReplaceNotifyStationStatus(StationStatusNotification.ActionDenied);
                continue;
            }
            if (!EarlyTapUtils.IsTooEarly(station, m_Context))
                continue;
            station.isTapped = false;
            // The same touch would collect coins that appear in this frame, and the kept tap would seat the next guests.
            if (station.hasSwiped)
                station.RemoveSwiped();
            if (CustomerUtils.CanExpediteLeavingFromStation(station, m_Context))
                CustomerUtils.ExpediteLeavingFromStation(station, m_Context);
            EarlyTapUtils.Keep(station);
        }
    }

    /// <summary>Returns whether a player could not see yet that an earlier tap has collected the coins.</summary>
    private bool IsForCoinsJustCollected(GameEntity station) =>
        m_CollectedAt.TryGetValue(station.id.value, out var time)
        && Runtime.Clock.GameTime - time is > 0 and < EarlyTapUtils.Reaction;
}
