/*
 * Follows a finger from the bottom of a station to its top and drives the pin, the mat and the
 * station's flags with it. LinkBottomAndTop must run first, since UpdateSwipe does nothing without
 * a context and a station. Each update turns the finger position into raw progress, smooths it in
 * SmoothableProgress and hands the smoothed values to the animations.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Swipe from the bottom of a station to its top that rolls a mat: flattening at first, rolling up once it is filled.
/// </summary>
public sealed class UpwardSwipe
{
    public BottomOrTopOfSwipe m_Bottom;
    public BottomOrTopOfSwipe m_Top;
    public RollingPin m_RollingPin;
    public RollingMat m_RollingMat;

    private readonly SmoothableProgress m_SmoothableProgress = new();
    private GameContext? m_Context;
    private ServableModOutput m_ServableModOutput;

    public GameEntity? ModStationEntity { get; private set; }

    public static bool EntitiesAreEqualAndEnabled(GameEntity? a, GameEntity? b) => a is { isEnabled: true } && a == b;

    /// <summary>
    /// Sets the component again with the same touched entity, or null if there was none, so the
    /// link to the finger is kept.
    /// </summary>
    public static void SwipeEntity(GameEntity entityToSwipe) =>
        entityToSwipe.ReplaceSwiped(entityToSwipe.hasSwiped ? entityToSwipe.swiped.touchedEntity : null);

    public void LinkBottomAndTop(GameEntity linkedModStationEntity, GameContext context)
    {
        (ModStationEntity, m_Context) = (linkedModStationEntity, context);
        m_Bottom.LinkSwipeableEntity(this);
        m_Top.LinkSwipeableEntity(this);
        m_RollingMat.InterpolateAnimatorToProgress(0);
    }

    public void UpdateSwipe(float deltaTime)
    {
        // The smoothing divides by the delta time, so zero must not get past this point.
        if (deltaTime <= 0 || m_Context is null || ModStationEntity is not { hasModStation: true, modStation: var station })
            return;
        station.readyToFinish = ModStationUtils.GetIsStationReadyToFinish(ModStationEntity, m_Context);
        // A station that is not ready counts as progress 0, so a rolled mat unrolls smoothly. At 4
        // per second, progress 0.5 released with frames of 0.05 s goes to 0.3, 0.1 and then 0.
        m_SmoothableProgress.UpdateSmoothing(station.readyToFinish ? InterpolateProgress() : 0, deltaTime);
        if (m_SmoothableProgress.FinishedThisUpdate && m_Top.swipeableEntity is { isEnabled: true } top)
            SwipeEntity(top);
        m_RollingPin.UpdateSpin(m_SmoothableProgress.DeltaAnimatedProgress);
        var wouldServe = m_ServableModOutput.WouldStationServe(m_Context, station);
        station.allCookflowHighlightsDisabled = wouldServe;
        m_RollingMat.InterpolateSkeletonAnimation(wouldServe, m_SmoothableProgress.AnimatedProgress);
        // Idle means that progress did not change, so the animator can stay where it is.
        // UpdateSpin must have run before, or this would test the spin of the previous frame.
        if (m_RollingPin.currentSpin != Spin.Idle)
            m_RollingMat.InterpolateAnimatorToProgress(m_SmoothableProgress.AnimatedProgress);
    }

    /// <summary>Returns the progress of a finger that started at the bottom, from 0 to 1.</summary>
    public float InterpolateProgress()
    {
        // Only a touch in phase Began on an enabled bottom entity counts; anything else gives 0,
        // which makes the mat unroll.
        if (m_Bottom.swipeableEntity is not { isEnabled: true, hasSwiped: true, swiped.touchedEntity: { } touched }
            || touched.touchPhase != TouchPhase.Began)
            return 0;
        var finger = touched.parentTarget.fingerPosition;
        var height = m_Top.verticalEndPoint - m_Bottom.verticalEndPoint;
        // With the bottom at -2 and the top at 2, a finger at 1 gives 3 / 4 = 0.75. A height of
        // zero is caught before the division, and a finger outside the top's side boundaries gives
        // 0.
        return height == 0 || finger.X < m_Top.leftBoundary || finger.X > m_Top.rightBoundary
            ? 0
            : Math.Clamp((finger.Y - m_Bottom.verticalEndPoint) / height, 0, 1);
    }

    /// <summary>Returns whether one finger has moved from the bottom to the top.</summary>
    public bool IsSwipeFinished(GameEntity currentlySwipedEntity) => m_SmoothableProgress.FinishedThisUpdate
        || EntitiesAreEqualAndEnabled(m_Top.swipeableEntity, currentlySwipedEntity)
        && currentlySwipedEntity is
        {
            // The touch on the top must lead back to one that began on the bottom entity, so a
            // touch that started elsewhere does not finish the swipe.
            hasSwiped: true, swiped.touchedEntity.previouslyTouchedEntity: { touchPhase: TouchPhase.Began } start,
        }
        && EntitiesAreEqualAndEnabled(m_Bottom.swipeableEntity, start.entity);
}
