/*
 * Runs the rules of a shift as a list of systems that communicate through the shared contexts,
 * with the tap filter first, the clock and the ending in the middle, and guest hints and boosts
 * last.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Systems for the course of a shift: clocks, goals and pauses.</summary>
public sealed class LevelSystems_DinerHotel : Feature
{
    public LevelSystems_DinerHotel(Contexts contexts)
    {
        // Comes first so that a tap read by UISystems in the same frame is dropped before later
        // features of the venue can act on it.
        Add(new RemoveTappedIfLevelIsNotPlayingSystem(contexts));
        Add(new LevelClosedSystem(contexts));
        Add(new StartLevelSystem(contexts));
        Add(new EndLevelTimerSystem(contexts));
        Add(new WinConditionTrackerSystem(contexts));
        Add(new LevelStatsChangedNotifySystem(contexts));
        Add(new HighscoreTrackerSystem(contexts));

        Add(new CustomerLostTrackerSystem(contexts));

        Add(new CountdownSystem(contexts));
        // Follows the countdown, so a timer that expires in this frame can end the level in this
        // frame.
        Add(new TryToEndLevelSystem_DinerHotel(contexts));
        Add(new PerformEndLevelSystem(contexts));
        Add(new LevelOutroAnimationSystem(contexts));
        Add(new LevelEndWarningSystem(contexts));
        Add(new PauseLevelSystem(contexts));
        Add(new PlayTimeTrackerSystem(contexts));

        Add(new SayTapStationOnCustomerTappedSystem(contexts));
        Add(new ExplainGuestsSystem(contexts));
        Add(new AskForNoNeighboursSystem(contexts));
        Add(new FastServiceSystem(contexts));
        Add(new FastServiceTimerUpdateSystem(contexts));
        Add(new BriskoBoostSystem(contexts));
        Add(new FlameTrailSystem(contexts));
    }
}
