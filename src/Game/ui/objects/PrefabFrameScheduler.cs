using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Instantiates one template per frame, so that a complex screen does not cause a delay.</summary>
public sealed class PrefabFrameScheduler
{
    [Authored] internal SceneObject?[] m_PrefabsScheduledByFrame = [];

    /// <summary>Number of the update that creates the first copy.</summary>
    [Authored] internal int m_FirstFrame = 2;

    private int m_FrameNumber;

    public bool Complete { get; set; }

    public SceneObject? Parent { get; set; }

    /// <summary>Advances by one update and returns the copy it has created, if any.</summary>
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

    /// <summary>Starts again; the next update creates the first copy.</summary>
    public void Restart()
    {
        Complete = false;
        m_FrameNumber = m_FirstFrame - 1;
    }
}
