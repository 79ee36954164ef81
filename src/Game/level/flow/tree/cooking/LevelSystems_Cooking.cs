/*
 * Runs the rules of a shift at a counter. The first fifteen systems match those of
 * LevelSystems_DinerHotel in order, apart from the one that tries to end the level, so a change to
 * one list usually concerns the other. In place of the guests' hints, this list has cooking
 * highlights and music.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Systems for the course of a shift in a cooking venue.</summary>
public sealed class LevelSystems_Cooking : Feature
{
    public LevelSystems_Cooking(Contexts contexts)
    {
        Add(new RemoveTappedIfLevelIsNotPlayingSystem(contexts));
        Add(new LevelClosedSystem(contexts));
        Add(new StartLevelSystem(contexts));
        Add(new EndLevelTimerSystem(contexts));
        Add(new WinConditionTrackerSystem(contexts));
        Add(new LevelStatsChangedNotifySystem(contexts));
        Add(new HighscoreTrackerSystem(contexts));
        Add(new CustomerLostTrackerSystem(contexts));
        Add(new CountdownSystem(contexts));
        // The test for the end differs by kind of venue, but PerformEndLevelSystem follows it in
        // both.
        Add(new TryToEndLevelSystem_Cooking(contexts));
        Add(new PerformEndLevelSystem(contexts));
        Add(new LevelOutroAnimationSystem(contexts));
        Add(new LevelEndWarningSystem(contexts));
        Add(new PauseLevelSystem(contexts));
        Add(new PlayTimeTrackerSystem(contexts));
        Add(new CookflowHighlightSystem(contexts));
        Add(new FastServiceSystem(contexts));
        Add(new FastServiceTimerUpdateSystem(contexts));
        Add(new BriskoBoostSystem(contexts));
        Add(new FlameTrailSystem(contexts));
        Add(new CookingMusicSystem(contexts));
    }
}
