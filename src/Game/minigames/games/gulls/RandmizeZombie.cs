using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Hole with changing characters. The first child is the current one.</summary>
public sealed class RandmizeZombie : Component
{
    /// <summary>
    /// Seconds of play between two hits: as long as the animation of a hit, so that nobody is hit twice, and the next
    /// one can be hit at once.
    /// </summary>
    private const float TapTimeInterval = 2;

    /// <summary>Seconds in which a click on an enemy was meant for whoever was there before.</summary>
    private const float SecondsToSeeEnemy = 0.4f;

    private const string Idle = "Idle";

    [Authored] internal MG2ZombieController m_Mg2ZombieController = null!;

    /// <summary>Arrows that show whom to hit and whom to spare. Hidden once the player has understood it.</summary>
    [Authored] internal SceneObject ArrowObj;
    [Authored] internal SceneObject RedArrowObj;

    private SceneObject m_ZombieObj = null!;
    private float m_TapTime = TapTimeInterval, m_SecondsShown;
    private bool m_GameStarted, m_CanShowArrow = true;

    /// <summary>Whether the current character was hit. Set at first, when nobody has aimed yet.</summary>
    private bool m_IsHit = true;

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
        if (m_TapTime < TapTimeInterval || IsEnemy && m_SecondsShown < SecondsToSeeEnemy)
            return;
        m_TapTime = 0;
        ResetArrow();
        var handler = occupant.GetComponent<MapItemHandler>();
        if (handler == null)
            return;
        m_IsHit = true;
        Play(handler, "Tap", isLooped: false);
        m_Mg2ZombieController.CheckScoreAndHealth(handler);
    }

    /// <summary>Replaces the character.</summary>
    public void ProcessZombie(string animationName)
    {
        // An enemy never takes the place of somebody whom the player is aiming at.
        var next = m_Mg2ZombieController.DrawOccupant(IsEnemy, mayBeEnemy: m_IsHit || IsEnemy);
        m_IsHit = false;
        m_ZombieObj.DestroyNow();
        m_ZombieObj = next.CopyUnder(SceneObject);
        m_SecondsShown = 0;
        Play(m_ZombieObj.GetComponent<MapItemHandler>()!, Idle, isLooped: true);
        EnableOrDisableArrow(true, IsEnemy);
    }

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
            SceneNodeView.SetActive(enemy ? RedArrowObj : ArrowObj, show);
    }

    protected override void Started()
    {
        m_ZombieObj = SceneObject.Children[0];
        ProcessZombie(Idle);
        EnableOrDisableArrow(false, false);
    }

    protected override void Frame()
    {
        var isPlaying = MiniGameplayManager.IsPlaying;
        m_ZombieObj.GetComponent<MapItemHandler>()!.AnimationState(isPlaying ? 1 : 0);
        if (!isPlaying)
            return;
        m_SecondsShown += Runtime.Clock.FrameTime;
        m_TapTime += Runtime.Clock.FrameTime;
        if (m_GameStarted)
            return;
        m_GameStarted = true;
        EnableOrDisableArrow(true, IsEnemy);
    }

    /// <summary>Plays an animation. A character that does not loop is replaced afterwards.</summary>
    private void Play(MapItemHandler handler, string movement, bool isLooped)
    {
        var occupant = handler.SceneObject;
        SkeletonUtils.Play(handler.Anim, movement, isLooped, name =>
        {
            // A hit during the entrance ends both animations at once.
            if (occupant == m_ZombieObj)
                ProcessZombie(name);
        });
    }
}
