namespace Marrowick.Game;

/// <summary>
/// Pauses the venue's animations with the level, except before the start, when characters are already moving.
/// </summary>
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
