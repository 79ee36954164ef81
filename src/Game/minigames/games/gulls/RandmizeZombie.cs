using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A hole out of which somebody looks, and after a while somebody else. The first child is who is there.</summary>
public sealed class RandmizeZombie : Component
{
    /// <summary>Frames from one hit to the next.</summary>
    private const int TapTimeInterval = 60;

    private const string Idle = "Idle";

    [Authored] internal MG2ZombieController m_Mg2ZombieController = null!;

    /// <summary>They point at whom to hit and whom to spare, until the player has got it.</summary>
    [Authored] internal SceneObject? ArrowObj;
    [Authored] internal SceneObject? RedArrowObj;

    private SceneObject m_ZombieObj = null!;
    private int m_TapTime;
    private bool m_GameStarted, m_CanShowArrow = true;

    private bool IsEnemy
    {
        get
        {
            var handler = m_ZombieObj.GetComponent<MapItemHandler>();
            return handler != null && handler.Enemy;
        }
    }

    public void PlayTapAnimation(SceneObject occupant)
    {
        if (m_TapTime < TapTimeInterval)
            return;
        m_TapTime = 0;
        ResetArrow();
        var handler = occupant.GetComponent<MapItemHandler>();
        if (handler == null)
            return;
        Play(handler, "Tap", isLooped: false);
        m_Mg2ZombieController.CheckScoreAndHealth(handler);
    }

    /// <summary>Somebody else takes the place.</summary>
    public void ProcessZombie(string animationName)
    {
        var next = m_Mg2ZombieController.DrawOccupant(IsEnemy);
        m_ZombieObj.DestroyNow();
        m_ZombieObj = next.CopyUnder(SceneObject);
        Play(m_ZombieObj.GetComponent<MapItemHandler>()!, Idle, isLooped: true);
        EnableOrDisableArrow(true, IsEnemy);
    }

    /// <summary>The player knows what to do here.</summary>
    public void ResetArrow()
    {
        m_CanShowArrow = false;
        EnableOrDisableArrow(false, false);
    }

    public void EnableOrDisableArrow(bool show, bool enemy)
    {
        SceneNodeView.SetActive(ArrowObj, false);
        SceneNodeView.SetActive(RedArrowObj, false);
        if (m_CanShowArrow)
            SceneNodeView.SetActive(enemy && RedArrowObj != null ? RedArrowObj : ArrowObj, show);
    }

    protected override void Started()
    {
        m_ZombieObj = SceneObject.Children[0];
        ProcessZombie(Idle);
        EnableOrDisableArrow(false, false);
    }

    protected override void Frame()
    {
        m_TapTime++;
        var isPlaying = MiniGameplayManager.IsPlaying;
        m_ZombieObj.GetComponent<MapItemHandler>()!.AnimationState(isPlaying ? 1 : 0);
        if (!isPlaying || m_GameStarted)
            return;
        m_GameStarted = true;
        EnableOrDisableArrow(true, IsEnemy);
    }

    /// <summary>When it has done so once, it makes room.</summary>
    private void Play(MapItemHandler handler, string movement, bool isLooped)
    {
        var occupant = handler.SceneObject;
        SkeletonUtils.Play(handler.Anim, movement, isLooped, name =>
        {
            // Somebody who is hit while looking out ends both movements at once.
            if (occupant == m_ZombieObj)
                ProcessZombie(name);
        });
    }
}
