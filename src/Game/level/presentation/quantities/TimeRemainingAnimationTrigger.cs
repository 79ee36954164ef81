/*
 * Switches an animator between states as a countdown runs down. The first frame after enabling
 * looks for a timed entity, registers there as listener and shows the current time; later times
 * arrive through OnTimeRemaining. Disabling unregisters and lets the next enabling search again.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays an animator state according to the remaining time of a countdown.</summary>
public sealed class TimeRemainingAnimationTrigger : Component, ITimeRemainingListener
{
    /// <summary>
    /// Triggers with a threshold this high or higher are left out of the choice.
    /// </summary>
    private const float Never = 99999;

    [Authored] internal Animator m_Animator;
    [Authored] internal TimeRemainingAnimationNamePair[] m_Triggers = [];
    [Authored] internal string m_DefaultAnimationName = "";

    private string m_ActiveAnimationName = "";
    private GameContextPublisher? m_Publisher;
    private bool m_ListenerAdded;

    public void OnTimeRemaining(GameEntity entity, float time) => UpdateAnimation(time);

    /// <summary>Plays the animation of the lowest threshold that the time has reached.</summary>
    public void UpdateAnimation(float timeRemaining)
    {
        // With thresholds 10 and 5, a time of 12 gives the default, 7 gives the animation of 10,
        // and 4 fits both and gives that of 5, the lower one.
        var name = m_Triggers.Where(trigger => trigger.TimeRemaining >= timeRemaining && trigger.TimeRemaining < Never)
            .MinBy(trigger => trigger.TimeRemaining)?.AnimationName ?? m_DefaultAnimationName;
        // An empty name leaves the current state playing, and a repeated name does not restart it.
        if (name == "" || name == m_ActiveAnimationName)
            return;
        m_ActiveAnimationName = name;
        m_Animator.Play(name);
    }

    protected override void Frame()
    {
        if (!m_ListenerAdded)
            AddListener();
    }

    protected override void Disabled()
    {
        if (!m_ListenerAdded)
            return;
        m_ListenerAdded = false;
        if (m_Publisher?.Get() is { hasTimeRemainingListener: true } timed)
            timed.RemoveTimeRemainingListener(this);
        m_Publisher = null;
    }

    private static bool IsTimed(GameEntity? entity) =>
        entity is { hasCountdown: true } or { hasTimeRemaining: true };

    private void AddListener()
    {
        // Set before the search, so there is one search per enabling, whatever it finds.
        m_ListenerAdded = true;
        var context = Contexts.sharedInstance.game;
        var timed = GameEntityLink.LinkEntity(SceneObject);
        // An object without a timer of its own uses that of the entity at its location.
        if (!IsTimed(timed) && timed.hasLocationEntity)
            timed = context.GetEntityWithId(timed.locationEntity.locationEntityId);
        if (!IsTimed(timed))
            return;
        timed!.AddTimeRemainingListener(this);
        // Keeps the id of the entity actually used, which may be the location's, so that Disabled
        // unregisters from that one.
        m_Publisher = new GameContextPublisher(context) { PublisherId = timed.id.value };
        UpdateAnimation(CountdownSystem.GetTimeRemaining(timed));
    }

    public sealed class TimeRemainingAnimationNamePair
    {
        /// <summary>Seconds.</summary>
        public float TimeRemaining;

        public string AnimationName = "";
    }
}
