/*
 * Pauses the components of one kind in the loaded scenes and remembers which ones the subclass's
 * Pause accepted, so that only these reach Resume.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <typeparam name="T">Component that animates.</typeparam>
public abstract class APauseAnimator<T> : IPauseAnimator where T : Component
{
    private List<T> m_Controllers = [];

    public void SetPaused(bool pausing)
    {
        if (pausing)
        {
            m_Controllers = Runtime.Scenes.FindAll<T>();
            // Drops those that were not running, which must not start on resuming.
            m_Controllers.RemoveAll(controller => !Pause(controller));
            return;
        }
        foreach (var controller in m_Controllers)
        {
            if (controller != null)
                Resume(controller);
        }
        // Comes after the loop, as Resume may need data that an override of Clear discards.
        Clear();
    }

    public virtual void Clear() => m_Controllers = [];

    /// <returns>Whether it was running.</returns>
    protected abstract bool Pause(T controller);

    /// <returns>Whether it was paused.</returns>
    protected abstract bool Resume(T controller);
}
