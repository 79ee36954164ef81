using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>A shift from its start to its end: clocks, goals, pauses.</summary>
public sealed class LevelSystems_DinerHotel : Feature
{
    public LevelSystems_DinerHotel(Contexts contexts)
    {
        Reserve("RemoveTappedIfLevelIsNotPlayingSystem");
        Reserve("LevelClosedSystem");
        Reserve("StartLevelSystem");
        Reserve("EndLevelTimerSystem");
        Reserve("WinConditionTrackerSystem");
        Reserve("LevelStatsChangedNotifySystem");
        Reserve("HighscoreTrackerSystem");

        Add(new CustomerLostTrackerSystem(contexts));

        Reserve("CountdownSystem");
        Reserve("TryToEndLevelSystem_DinerHotel");
        Reserve("PerformEndLevelSystem");
        Reserve("LevelOutroAnimationSystem");
        Reserve("LevelEndWarningSystem");
        Reserve("PauseLevelSystem");
        Reserve("PlayTimeTrackerSystem");

        Reserve("SayTapStationOnCustomerTappedSystem");
        Reserve("FastServiceSystem");
        Reserve("FastServiceTimerUpdateSystem");
        Reserve("BriskoBoostSystem");
        Reserve("FlameTrailSystem");
    }
}
