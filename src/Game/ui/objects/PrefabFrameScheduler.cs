using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Copies one template a frame, so that a heavy screen does not make the game stutter.</summary>
public sealed class PrefabFrameScheduler
{
    [Authored] internal SceneObject?[] m_PrefabsScheduledByFrame = [];

    /// <summary>The tick that makes the first copy.</summary>
    [Authored] internal int m_FirstFrame = 2;

    private int m_FrameNumber;

    public bool Complete { get; set; }

    public SceneObject? Parent { get; set; }

    /// <summary>The next tick, and the copy that it has made.</summary>
    public SceneObject? TryInstantiate()
    {
        if (Complete)
            return null;
        m_FrameNumber++;
        var index = m_FrameNumber - m_FirstFrame;
        if (index < 0)
            return null;
        Complete = index >= m_PrefabsScheduledByFrame.Length;
        if (Complete || m_PrefabsScheduledByFrame[index] is var template && template == null)
            return null;
        return Parent == null ? template.Copy() : template.CopyUnder(Parent);
    }

    /// <summary>The next tick makes the first copy.</summary>
    public void Restart()
    {
        Complete = false;
        m_FrameNumber = m_FirstFrame - 1;
    }
}
