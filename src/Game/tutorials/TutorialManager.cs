namespace Marrowick.Game;

/// <summary>The tutorials. There are none yet.</summary>
public sealed partial class TutorialManager : ASingleton<TutorialManager>
{
    public readonly TutorialOverrideLevelFinishStatsSession m_LevelFinishStatsSession;

    public bool InTutorialMode => false;

    public bool AllowAndroidBackButton => true;

    /// <summary>Nothing may start a tutorial: an answer that brings new ones is on its way.</summary>
    public bool IsLocked { get; private set; }

    public void Lock() => SetLocked(true);

    public void Unlock() => SetLocked(false);

    /// <summary>The player's tutorials, in place of those before.</summary>
    public void InitializeTutorialConfigs(TutorialConfig[]? tutorialConfigs) => AddTutorialConfigs(tutorialConfigs);

    /// <summary>Unlocks when their steps are there, so at once when there are none. Null changes nothing.</summary>
    public void AddTutorialConfigs(TutorialConfig[]? tutorialConfigs)
    {
        if (tutorialConfigs is not null)
            Unlock();
    }

    public void RefreshTutorials() { }

    /// <summary>Something has happened that may begin a tutorial.</summary>
    public void Trigger(TutorialTrigger trigger) { }

    /// <summary>The player, or the game, has done what a step may wait for.</summary>
    public void PerformTutorialAction(TutorialActionType actionType, params string[] actionParams) { }

    /// <summary>While a tutorial runs, only what it names can be tapped.</summary>
    public bool AllowsTap(string objectName) => true;

    private void SetLocked(bool isLocked)
    {
        IsLocked = isLocked;
        OnTutorialLockStatusChangedEvent.Post(isLocked);
    }
}
