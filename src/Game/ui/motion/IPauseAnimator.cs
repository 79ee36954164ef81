namespace Marrowick.Game;

/// <summary>Freezes all that moves in one way, and lets exactly that go on again.</summary>
public interface IPauseAnimator
{
    void SetPaused(bool pausing);

    /// <summary>What is frozen stays so.</summary>
    void Clear();
}
