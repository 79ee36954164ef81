using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>One act of the outro scene. <see cref="LevelOutroController"/> prepares all, then plays them one by one.</summary>
public abstract class Phase : Component, IComparable<Phase>
{
    /// <summary>The lowest comes first.</summary>
    [Authored] internal int m_PlayOrder;

    public bool IsWaitingForTap { get; protected set; }

    public int CompareTo(Phase? other) => other == null ? 0 : m_PlayOrder - other.m_PlayOrder;

    public abstract void PreloadPhase(Action preloadDoneCallback);

    /// <summary>Its object is active by now.</summary>
    public abstract void StartPhase(Action phaseFinishedCallback);

    /// <summary>Anywhere on the screen, or the back key. Never before the start.</summary>
    public abstract void OnScreenTap();
}
