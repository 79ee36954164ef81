using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The effects of an activity station, by what goes on in it.</summary>
public sealed class ActivityStationAnimator
{
    public int m_StarterSpriteStationId;
    public SpriteRenderer? m_StarterSpriteRenderer;
    public ActivityState m_State;

    public enum ActivityState
    {
        None,
        Idle,
        Waiting,
        Processing,
    }
}
