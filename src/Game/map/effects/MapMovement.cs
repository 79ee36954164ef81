/*
 * Runs a trip as a small state machine. Reset hides the object if the options ask for it and
 * starts a routine that waits, puts the object at the start of its segment and shows it; Frame
 * then advances Progress and moves the object until EndSegment. By default a trip has one segment
 * and EndSegment calls Reset, so trips repeat; derived classes supply Segment and can override the
 * hooks to chain several. Status ties the parts together: Frame moves nothing while it is
 * Inactive, and the sound follows it. BeginSegment has to run whenever Segment changes, because
 * the rate of progress depends on the segment's length.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Base of objects that cross the town repeatedly. They wait between trips, and start outside the player's view.
/// </summary>
public abstract class MapMovement : Component
{
    /// <summary>Share of the way at which the object starts to fade out.</summary>
    private const float LastPart = 0.9f;

    /// <summary>World units per second.</summary>
    [Authored] internal float speed;

    /// <summary>Seconds before each trip.</summary>
    [Authored] internal float delay = 10;

    /// <summary>Shortens the delay by a random amount, once at the start.</summary>
    [Authored] internal bool randomDelay;

    [Authored] internal bool onlyStartIfOffscreen = true;
    [Authored] internal bool fadeIn = true;
    [Authored] internal bool fadeOut = true;
    [Authored] internal bool autoStart = true;

    /// <summary>Played during a trip. Empty for none.</summary>
    [Authored] internal string movingSound = "";

    [Authored] internal float fadeTime = 2;

    private AudioEventInstance? m_MovingSoundInstance;
    private FadeInOut? m_Fade;
    private MapStreamingNode? m_Node;
    private Routine? m_Trip;
    /// <summary>
    /// Share of the segment covered per second. At speed 2, a segment of 10 units gives 0.2, so it
    /// takes 5 seconds.
    /// </summary>
    private float m_ProgressSpeed;

    public enum MovementStatus
    {
        /// <summary>Hidden until the next trip.</summary>
        Inactive,
        FadeIn,
        Default,
        /// <summary>
        /// Frame does not stop for this value by itself; only Inactive or a false CanMove holds the
        /// object still.
        /// </summary>
        Pause,
        FadeOut,
    }

    public MovementStatus Status { get; protected set; }

    /// <summary>
    /// Also true during Pause and both fades, so the moving sound goes on through them.
    /// </summary>
    public bool IsVisibleAndMoving => Status != MovementStatus.Inactive;

    /// <summary>Progress on the current segment, from 0 to 1.</summary>
    protected float Progress { get; private set; }

    protected abstract (Vector3 From, Vector3 To) Segment { get; }

    /// <summary>
    /// False holds the object in place without ending the trip: Progress is kept, and the sound is
    /// still updated.
    /// </summary>
    protected virtual bool CanMove => true;

    protected virtual bool CanBeHeard => true;

    protected virtual bool IsOnFirstSegment => true;

    protected virtual bool IsOnLastSegment => true;

    /// <summary>Restarts the trip after the delay.</summary>
    public void Reset()
    {
        Status = MovementStatus.Inactive;
        GoToFirstSegment();
        BeginSegment();
        // With neither option set, nothing is hidden here and the object stays as visible as it
        // was during the delay.
        var isHidden = fadeIn || onlyStartIfOffscreen;
        if (isHidden)
            ShowAtOnce(isShown: false);
        StartTrip(delay, isHidden && onlyStartIfOffscreen);
    }

    public abstract void SetPause(bool pause, bool immediate);

    protected override void Created()
    {
        if (randomDelay)
            delay = Runtime.Random.Range(0f, Math.Max(delay, 0));
        BeginSegment();
    }

    protected override void Enabled()
    {
        m_Node = GetComponent<MapStreamingNode>();
        if (m_Node != null)
            m_Node.OnDataLoaded += OnDataLoaded;
    }

    protected override void Started()
    {
        if (autoStart)
            Reset();
    }

    protected override void Frame()
    {
        UpdateSound();
        if (Status == MovementStatus.Inactive || !CanMove)
            return;
        Progress += Runtime.Clock.FrameTime * m_ProgressSpeed;
        // The status check keeps the fade from being started again in each frame after the
        // threshold.
        if (IsOnLastSegment && fadeOut && Status != MovementStatus.FadeOut && Progress > LastPart)
            Fade(MovementStatus.FadeOut);
        if (Progress >= 1)
            EndSegment();
        // Read after EndSegment, which may have changed the segment and set Progress back to 0.
        // The object then goes to the new start in this same frame.
        var (from, to) = Segment;
        Transform.Position = Vector3.Lerp(from, to, Math.Clamp(Progress, 0, 1));
    }

    protected override void Disabled()
    {
        if (m_Node != null)
            m_Node.OnDataLoaded -= OnDataLoaded;
        m_MovingSoundInstance?.DoStop();
        m_MovingSoundInstance = null;
    }

    protected virtual void GoToFirstSegment() { }

    protected virtual void EndSegment() => Reset();

    protected void BeginSegment()
    {
        var (from, to) = Segment;
        (Progress, m_ProgressSpeed) = (0, speed / Vector3.Distance(from, to));
    }

    protected void StartTrip(float delaySeconds, bool waitForOffscreen)
    {
        // An earlier routine that is still waiting would otherwise move and show the object in the
        // middle of the new trip.
        m_Trip?.Stop();
        m_Trip = StartRoutine(StartMoving(delaySeconds, waitForOffscreen));
    }

    protected void ShowAtOnce(bool isShown)
    {
        // A fade still in progress would compete with the immediate change.
        DropFade();
        var fade = SceneObject.AddComponent<FadeInOut>();
        fade.InstantChage(isShown, includeChildren: true, fade.DestroySelf);
    }

    private IEnumerator<Wait> StartMoving(float delaySeconds, bool waitForOffscreen)
    {
        if (delaySeconds > 0)
            yield return Wait.Seconds(delaySeconds);
        if (waitForOffscreen)
        {
            // Calculated once for the whole wait, since Frame does not move an Inactive object.
            var bounds = MapStreamingUtils.CalculateStreamingBounds(SceneObject);
            yield return Wait.Until(() => !MapCameraUtils.IsOnCamera(bounds));
        }
        Transform.Position = Segment.From;
        // A trip that starts on a later segment is shown at once instead. Movement begins together
        // with the fade, because Fade sets a status other than Inactive.
        if (fadeIn && IsOnFirstSegment)
        {
            Fade(MovementStatus.FadeIn);
            yield break;
        }
        ShowAtOnce(isShown: true);
        Status = MovementStatus.Default;
    }

    private void Fade(MovementStatus status)
    {
        DropFade();
        var isComing = status == MovementStatus.FadeIn;
        Status = status;
        m_Fade = SceneObject.AddComponent<FadeInOut>();
        m_Fade.Init(isComing, fadeTime, includeChildren: true, () =>
        {
            // The status may have moved on during the fade, and must not be set back to Default
            // then. After a fade-out it stays FadeOut until the trip is reset.
            if (isComing && Status == MovementStatus.FadeIn)
                Status = MovementStatus.Default;
            DropFade();
        });
    }

    private void DropFade()
    {
        if (m_Fade != null)
            m_Fade.DestroySelf();
        m_Fade = null;
    }

    private void UpdateSound()
    {
        if (movingSound.Length == 0 || !CanBeHeard)
            return;
        // A missing instance counts as not playing. Action is needed only when sound and status
        // disagree, which also restarts a sound that ended during the trip.
        var isPlaying = m_MovingSoundInstance?.IsPlaying() == true;
        if (isPlaying == IsVisibleAndMoving)
            return;
        if (isPlaying)
            m_MovingSoundInstance!.DoStop();
        else if (m_MovingSoundInstance is null)
            m_MovingSoundInstance = AudioManager.Instance.PlaySound(movingSound, obj: SceneObject);
        else
            m_MovingSoundInstance.Start();
    }

    /// <summary>Hides parts that were loaded while the object is waiting.</summary>
    private void OnDataLoaded(MapStreamingNode node)
    {
        if (Status == MovementStatus.Inactive && (fadeIn || onlyStartIfOffscreen))
            ShowAtOnce(isShown: false);
    }
}
