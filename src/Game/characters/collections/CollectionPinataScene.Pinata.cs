/*
 * Lets the player hit the fish until it breaks. A physics body on a joint does the swinging, and
 * FollowPinata copies its place and angle to the drawn fish. BeginSwiping resets the count and
 * allows touches, OnPinataHit counts them, and the last one calls Break, which shows the prize and
 * blocks touches again. m_AllowingPinataInteraction gates both the hits and the swipe hint.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Paper fish on its rope. It hangs in a physics world at a hundredth of the screen's scale.</remarks>
public sealed partial class CollectionPinataScene
{
    private const float UnitsPerPhysicsUnit = 100;

    /// <summary>Final animation, after which the fish stays broken.</summary>
    private const string LastTap = "Tap5";

    [Authored] internal SkeletonGraphic m_PinataAnimation;
    [Authored] internal PhysicsTouch m_PhysicsObject;
    [Authored] internal RigidBody m_PhysicsPinata;
    [Authored] internal DistanceJoint m_PhysicsJoint;

    /// <summary>Resting position of the fish.</summary>
    [Authored] internal SceneObject m_PhysObj1;

    /// <summary>Anchor of the rope.</summary>
    [Authored] internal SceneObject m_PhysObj2;

    [Authored] internal SceneObject m_HandSwipeContainer;
    [Authored] internal Animator m_HandSwipeAnimator;
    [Authored] internal int m_NumHits = 3;
    [Authored] internal float m_NumSecondsBeforeShowingHandSwipe = 5;

    private ParticleAtLocation? m_ParticleSpawner;
    /// <summary>
    /// Hits since BeginSwiping. It also picks the animations, so the skeleton needs a numbered Tap
    /// animation for each hit.
    /// </summary>
    private int m_Taps;
    private bool m_AllowingPinataInteraction;
    private float m_NumSecondsWithNoInteraction;

    public static Vector3 PhysicsToUICoordinates(Vector3 place) => place * UnitsPerPhysicsUnit;

    public static Vector3 UIToPhysicsCoordinates(Vector3 place) => place / UnitsPerPhysicsUnit;

    /// <param name="touchPosition">In physics coordinates.</param>
    public void OnPinataHit(Vector3 touchPosition)
    {
        if (!m_AllowingPinataInteraction)
            return;
        m_NumSecondsWithNoInteraction = 0;
        Burst(PhysicsToUICoordinates(touchPosition));
        // Counted before the comparison: with 3 hits, the first two make the character cheer and
        // the third breaks the fish. The animation below uses the new number, starting at Tap1.
        m_Taps++;
        if (m_Taps < m_NumHits)
        {
            m_CharacterContainer.OnPinataHit();
            if (TutorialUtils.IsCollectionsTutorialActive())
                PlayTutorialSwipeAnimation();
        }
        else
        {
            Break();
        }
        SkeletonUtils.Play(m_PinataAnimation, $"Tap{m_Taps}", false, OnPinataAnimationComplete);
        Audio.PlaySound(Sounds + "collections_pinata_swipe_multisound");
    }

    public void AllowPinataInteraction(bool isAllowed)
    {
        m_AllowingPinataInteraction = isAllowed;
        UpdatePinataTouch();
        SceneNodeView.SetActive(m_TutorialText, isAllowed);
        // The close button is hidden for as long as the fish can be hit.
        m_CloseButton.SceneObject.IsActive = !isAllowed;
        if (!isAllowed)
            return;
        // Starts the wait for the hint afresh. During the tutorial the hint is shown at once
        // instead.
        m_NumSecondsWithNoInteraction = 0;
        if (TutorialUtils.IsCollectionsTutorialActive())
            PlayTutorialSwipeAnimation();
    }

    /// <summary>Blocks touches while a panel covers the fish.</summary>
    public void UpdatePinataTouch() =>
        m_PhysicsObject.SetIsInteractable(m_AllowingPinataInteraction && !m_OddsModal.IsOpen);

    public void PlayTutorialSwipeAnimation() => m_HandSwipeAnimator.SetFlag("Showing", true);

    private static Vector2 Flat(Vector3 place) => new(place.X, place.Y);

    private void BeginSwiping()
    {
        // Has to be zero before touches are allowed, or the fish would break too early on the next
        // roll.
        m_Taps = 0;
        HideReward();
        HideBuyButtons();
        SceneNodeView.SetActive(m_DiscountBadgeContainer, false);
        AllowPinataInteraction(true);
        SkeletonUtils.Play(m_PinataAnimation, "Idle", false, null);
    }

    private void Break()
    {
        ShowReward();
        AllowPinataInteraction(false);
        // One burst for each hit that was needed, all at the place of the fish.
        for (var i = 0; i < m_NumHits; i++)
            Burst(m_PinataAnimation.Transform.LocalPosition);
        TutorialManager.Instance.PerformTutorialAction(TutorialActionType.PinataBroke);
        Audio.PlaySound(Sounds + "collections_pinata_break_open_flourish");
        m_CharacterContainer.OnPinataBreak();
    }

    private void OnPinataAnimationComplete(string animation)
    {
        if (animation == LastTap)
            return;
        // The idle animation matches the damage: after Tap2 comes Idle2. Only the intro leads to
        // the unnumbered one.
        var next = animation == "Intro" ? "Idle" : $"Idle{m_Taps}";
        SkeletonUtils.Play(m_PinataAnimation, next, false, null);
    }

    private void PlacePinata()
    {
        // Moves the body to its mark and stops its motion, so that no swing is left over. A mark
        // at Y 250 on the screen becomes 2.5 in the physics world.
        m_PhysicsPinata.Transform.LocalPosition = UIToPhysicsCoordinates(m_PhysObj1.Transform.LocalPosition);
        (m_PhysicsPinata.Rotation, m_PhysicsPinata.Velocity, m_PhysicsPinata.AngularVelocity) = (0, Vector2.Zero, 0);
        m_PhysicsJoint.ConnectedAnchor = Flat(UIToPhysicsCoordinates(m_PhysObj2.Transform.LocalPosition));
    }

    /// <summary>Keeps the rope straight.</summary>
    private void FollowPinata()
    {
        // Both worlds share the centre of the screen, and the physics camera must cover the same area as the canvas.
        m_PhysicsObject.m_PhysicsIdentityCamera.HalfHeight =
            m_PinataAnimation.SceneObject.FindAbove<Canvas>()!.Root.Transform.Size.Y / 2 / UnitsPerPhysicsUnit;
        var place = m_PhysicsPinata.Transform.LocalPosition;
        m_PinataAnimation.Transform.LocalPosition = PhysicsToUICoordinates(place);
        var rope = Flat(place) - m_PhysicsJoint.ConnectedAnchor;
        // Zero when the fish hangs straight below the anchor, and positive to the right: a rope of
        // (3, -3) gives 45 degrees. The length check matters because Atan2 can return 180 degrees
        // for a zero vector.
        var angle = rope.Length() < 1e-5f ? 0 : float.RadiansToDegrees(MathF.Atan2(rope.X, -rope.Y));
        m_PinataAnimation.Transform.LocalAngles = new Vector3(0, 0, angle);
    }

    private void WaitForSwipe()
    {
        if (!m_AllowingPinataInteraction)
            return;
        // Adds one frame's time, so it must be called once per frame for the wait to be right.
        m_NumSecondsWithNoInteraction += Runtime.Clock.FrameTime;
        if (m_NumSecondsWithNoInteraction < m_NumSecondsBeforeShowingHandSwipe)
            return;
        // Starting again from zero repeats the hint after each further wait without a hit.
        m_NumSecondsWithNoInteraction = 0;
        PlayTutorialSwipeAnimation();
    }

    private void Burst(Vector3 place)
    {
        if (m_ParticleSpawner != null)
            m_ParticleSpawner.PlayParticleAt(place.X, place.Y);
    }
}
