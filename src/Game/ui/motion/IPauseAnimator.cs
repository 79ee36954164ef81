namespace Marrowick.Game;

/// <summary>Pauses all animations of one kind, and later resumes exactly those.</summary>
public interface IPauseAnimator
{
    void SetPaused(bool pausing);

    /// <summary>Forgets the paused objects without resuming them.</summary>
    void Clear();
}
