namespace Marrowick.Game;

/// <summary>The venue stands still with its level; but not before the start, where all are seen breathing.</summary>
public sealed class PausedLevelAnimatorView : APauseAnimatorView
{
    protected override void AddListener() => PauseLevelSystem.OnLevelStarted += AddPauseListener;

    protected override void RemoveListener()
    {
        PauseLevelSystem.OnLevelStarted -= AddPauseListener;
        PauseLevelSystem.OnLevelPaused -= SetPaused;
    }

    private void AddPauseListener()
    {
        PauseLevelSystem.OnLevelPaused -= SetPaused;
        PauseLevelSystem.OnLevelPaused += SetPaused;
    }
}
