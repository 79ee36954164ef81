using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A hole out of which somebody looks, and after a while somebody else. The first child is who is there.</summary>
public sealed class RandmizeZombie : Component
{
    /// <summary>Frames from one hit to the next.</summary>
    private const int tapTimeInterval = 60;

    private const string Idle = "Idle";

    [Authored] internal MG2ZombieController m_Mg2ZombieController = null!;

    /// <summary>They point at whom to hit and whom to spare, until the player has got it.</summary>
    [Authored] internal SceneObject? ArrowObj;
    [Authored] internal SceneObject? RedArrowObj;

    private SceneObject zombieObj = null!;
    private int tapTime;
    private bool gameStarted, canShowArrow = true;

    private bool IsEnemy
    {
        get
        {
            var handler = zombieObj.GetComponent<MapItemHandler>();
            return handler != null && handler.Enemy;
        }
    }

    public void PlayTapAnimation(SceneObject occupant)
    {
        if (tapTime < tapTimeInterval)
            return;
        tapTime = 0;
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
        zombieObj.DestroyNow();
        zombieObj = next.CopyUnder(SceneObject);
        Play(zombieObj.GetComponent<MapItemHandler>()!, Idle, isLooped: true);
        EnableOrDisableArrow(true, IsEnemy);
    }

    /// <summary>The player knows what to do here.</summary>
    public void ResetArrow()
    {
        canShowArrow = false;
        EnableOrDisableArrow(false, false);
    }

    public void EnableOrDisableArrow(bool show, bool enemy)
    {
        SceneNodeView.SetActive(ArrowObj, false);
        SceneNodeView.SetActive(RedArrowObj, false);
        if (canShowArrow)
            SceneNodeView.SetActive(enemy && RedArrowObj != null ? RedArrowObj : ArrowObj, show);
    }

    protected override void Started()
    {
        zombieObj = SceneObject.Children[0];
        ProcessZombie(Idle);
        EnableOrDisableArrow(false, false);
    }

    protected override void Frame()
    {
        tapTime++;
        var isPlaying = MiniGameplayManager.IsPlaying;
        zombieObj.GetComponent<MapItemHandler>()!.AnimationState(isPlaying ? 1 : 0);
        if (!isPlaying || gameStarted)
            return;
        gameStarted = true;
        EnableOrDisableArrow(true, IsEnemy);
    }

    /// <summary>When it has done so once, it makes room.</summary>
    private void Play(MapItemHandler handler, string movement, bool isLooped)
    {
        var occupant = handler.SceneObject;
        SkeletonUtils.Play(handler.Anim, movement, isLooped, name =>
        {
            // Somebody who is hit while looking out ends both movements at once.
            if (occupant == zombieObj)
                ProcessZombie(name);
        });
    }
}
