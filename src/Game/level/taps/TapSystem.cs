using System.Numerics;
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Marks touched entities as tapped and those under a moving finger as swiped. A system that handles a tap removes the
/// mark; all others are cleared at the end of the frame. Taps made before the shift begins, while "3, 2, 1" is shown, or
/// just as a lesson stops the shift, follow when play goes on.
/// </summary>
public sealed class TapSystem : IExecuteSystem, ICleanupSystem, ITearDownSystem
{
    /// <summary>
    /// Seconds between kept taps that follow in a kitchen. There, one often needs what the one before has sent on its way.
    /// </summary>
    private const double TimePerKitchenTap = 0.3;

    private readonly GameContext m_Context;
    private readonly Group<GameEntity> m_Tapped;
    private readonly ButtonRaycast m_ButtonRaycast = new();

    /// <summary>Taps made while the shift stood still, by players who saw it begin or go on.</summary>
    private readonly Queue<GameEntity> m_Early = [];

    private double m_NextRepeat;
    private bool m_HasBegun;

    public TapSystem(Contexts contexts)
    {
        m_Context = contexts.game;
        m_Tapped = m_Context.GetGroup(GameMatcher.Tapped);
        m_ButtonRaycast.OnTouchEnded += OnTouchEnded;
    }

    private bool IsBeforeStart => !m_HasBegun && m_Context.hasLevel;

    /// <summary>A tutorial that ends before the start also ends the pause, while boosts may still be presented.</summary>
    private bool StandsStill => m_Context.isPaused || IsBeforeStart;

    private bool IsAboutToPlay => m_Context.isCountingIn || IsBeforeStart || TutorialManager.Instance.WaitsForAnyTap;

    public void Execute()
    {
        // Play goes on a frame after the start.
        m_HasBegun |= m_Context is { isLevelStarted: true, isPaused: false };
        if (m_Context.isPaused && !IsAboutToPlay)
        {
            m_ButtonRaycast.ReleaseAll();
            return;
        }
        UpdateCurrentlyTappedEntities();
        // Taps made meanwhile wait their turn.
        if (StandsStill || m_Early.Count > 0)
            KeepTaps();
        if (StandsStill)
            return;
        if (m_Early.Count > 0)
            RepeatNext();
        else if (TutorialManager.Instance.TakeKeptTap() is var target && target != null)
            FollowKeptTap(target);
    }

    public void Cleanup()
    {
        foreach (var entity in m_Tapped.GetEntities())
            entity.isTapped = false;
    }

    public void TearDown()
    {
        m_ButtonRaycast.ReleaseAll();
        m_Early.Clear();
        (m_NextRepeat, m_HasBegun) = (0, false);
    }

    private static void OnTouchEnded(Vector3 position, TouchedTarget target)
    {
        if (target.touchedEntities is { } records)
        {
            foreach (var record in records)
            {
                if (record.entity.hasSwiped)
                    record.entity.RemoveSwiped();
            }
            records.Clear();
        }
        OnTapEvent.Post(position, target);
    }

    private void Mark(TouchedTarget target)
    {
        if (target.gameObject == null
            || GameEntityLink.GetLinkedEntity(target.gameObject) is not { isTapped: false } entity
            || !entity.hasTappable && !entity.hasSwipeable
            || VeskaAdsManager.Instance.AdIsShowing)
            return;
        // A bubble covers the screen once it has been noticed. Until then, taps beside it are meant for the shift.
        var isAhead = m_Context.isPaused && TutorialManager.Instance.WaitsForAnyTap;
        if (isAhead && TutorialManager.Instance.IsOnBubble(Runtime.Input.Pointer.Position))
            return;
        if (!isAhead && !TutorialManager.Instance.AllowsTap(target.gameObject.Name))
        {
            if (!target.isTapHold && entity.hasTappable)
                TutorialManager.Instance.KeepTap(target.gameObject);
            return;
        }

        var record = GetRecord(target, entity);
        if (!target.isTapHold && !record.tapConsumed)
            entity.isTapped = record.tapConsumed = true;
        // A finger that is still down when play goes on swipes or holds from then on.
        if (!entity.hasSwiped && !StandsStill)
        {
            if (!record.swipeConsumed)
                entity.AddSwiped(record);
            record.tapConsumed = record.swipeConsumed = true;
        }
        if (entity.isTapped)
            TutorialManager.Instance.OnRegisteredObjectTap(target.gameObject.Name);
    }

    /// <summary>Taps what lies at a place on the screen, after a click on a window that gives way to it.</summary>
    internal static void TapAt(Vector2 place)
    {
        if (FindAt(place) is var target && target != null && TutorialManager.Instance.AllowsTap(target.Name))
            GameEntityLink.GetLinkedEntity(target)!.isTapped = true;
    }

    /// <summary>Returns what a tap at a place on the screen would be on, if anything.</summary>
    internal static SceneObject? FindAt(Vector2 place)
    {
        var camera = Runtime.Drawing.MainCamera;
        return camera != null
            && Runtime.Physics.Cast(camera.ScreenToWorld(new Vector3(place, 0)).AsVector2(), Vector2.Zero) is { } hit
            && GameEntityLink.GetLinkedEntity(hit.Collider.SceneObject) is { hasTappable: true }
            ? hit.Collider.SceneObject
            : null;
    }

    private static void FollowKeptTap(SceneObject target)
    {
        if (GameEntityLink.GetLinkedEntity(target) is not { hasTappable: true } entity)
            return;
        entity.isTapped = true;
        TutorialManager.Instance.OnRegisteredObjectTap(target.Name);
    }

    private static TouchedEntity GetRecord(TouchedTarget target, GameEntity entity)
    {
        var records = target.touchedEntities ??= [];
        foreach (var record in records)
        {
            if (record.entity == entity)
                return record;
        }
        records.Add(new TouchedEntity
        {
            entity = entity,
            touchPhase = target.touchPhase,
            previouslyTouchedEntity = records.LastOrDefault(),
            parentTarget = target,
        });
        return records[^1];
    }

    private void KeepTaps()
    {
        foreach (var entity in m_Tapped.GetEntities())
        {
            entity.isTapped = false;
            if (DestinationUtils.TryIncrementCheckedCount(entity))
                m_Early.Enqueue(entity);
        }
    }

    private void RepeatNext()
    {
        var now = Runtime.Clock.GameTime;
        if (now < m_NextRepeat)
            return;
        m_NextRepeat = CookingUtils.IsInCookingLevel() ? now + TimePerKitchenTap : 0;
        Repeat(m_Early.Dequeue());
    }

    private void Repeat(GameEntity entity)
    {
        if (!entity.isEnabled || !entity.hasTappable)
            return;
        DestinationUtils.TryHidePin(entity.id.value, m_Context);
        var target = entity.hasView ? entity.view.gameObject : null;
        // A lesson may have begun with the shift.
        if (target != null && !TutorialManager.Instance.AllowsTap(target.Name))
            TutorialManager.Instance.KeepTap(target);
        else
            entity.isTapped = true;
    }

    private void UpdateCurrentlyTappedEntities()
    {
        m_ButtonRaycast.Update();
        var isTouched = false;
        foreach (var target in m_ButtonRaycast.GetTargets())
        {
            isTouched |= target.touchedDuringThisFrame;
            Mark(target);
        }
        m_Context.isTapDuringThisFrame = isTouched;
    }
}
