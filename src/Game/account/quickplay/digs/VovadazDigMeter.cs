/*
 * Shows how far the chest is dug out, as a fill and a picture. Created starts from the cached dig
 * number, and the fill then waits for BiscuitMeterFinishedEvent, so that the two meters move one
 * after the other. DoMeterFill plays the effects, tweens to the current share, has the cached
 * status updated and posts DigMeterFinishedEvent at the end. A status update by itself changes
 * only the picture.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Progress of digging out the chest. It fills after the biscuit meter.</summary>
public sealed class VovadazDigMeter : Component
{
    /// <summary>Fill time in seconds during the tutorial, when the player is reading.</summary>
    internal const float TutorialFillTime = 2;

    private const string TutorialLocation = "cVovadazTutorialLocation";

    private static readonly AssetPath s_Sand = new("bundle_infinite_quick_play_art", "img_meter_vovadaz_dirt");

    [Authored] internal Image m_MeterFill;

    /// <summary>Picture of the chest at its current progress.</summary>
    [Authored] internal Image m_DigStateImg;

    /// <summary>Seconds.</summary>
    [Authored] internal float m_MeterFillSpeed = 0.5f;

    /// <summary>Has the animations "Idle" and "Full".</summary>
    [Authored] internal SkeletonGraphic m_MeterAnim;

    private static VovadazTreasureManager Treasure => VovadazTreasureManager.Instance;

    private static VovadazTreasureStatus? Status => Treasure.Status is { } status && status.IsValid() ? status : null;

    public void SetMeterFill()
    {
        if (Status is { } status)
            m_MeterFill.FillAmount = (Treasure.CachedStatus?.dig ?? 0) / (float)status.digTarget;
    }

    public void LoadStateImage()
    {
        if (Treasure.Status is not { dig: > 0 and var dig } status)
            return;
        // Dig 1 shows sand, and so does a later dig without an icon. At dig 0 the method has
        // already returned and the picture stays as it is.
        if (dig > 1 && status.GetDigStateIcon() is { } icon)
            IconUtils.LoadImage(m_DigStateImg, icon);
        else
            IconUtils.LoadImage(m_DigStateImg, s_Sand);
    }

    public void DoMeterFill()
    {
        if (Status is not { } status)
        {
            // Posted even though nothing moves, so observers that wait for the end still hear of
            // it.
            DigMeterFinishedEvent.Post(false);
            return;
        }
        // Read before the cached status is updated below, because the callback needs the old
        // number. -1 stands for no cached status.
        var previousDig = Treasure.CachedStatus?.dig ?? -1;
        // Has to be asked before the tween, since it compares the target with the fill shown now.
        if (WillFillMeter())
        {
            var isFull = WillFillMeterCompletely();
            PlayDigMeterFillAnim(isFull ? "Full" : "Idle");
            AudioManager.Instance.PlaySound(isFull
                ? "event:/sfx/store/reward_reveal_flourish_epic"
                : "event:/sfx/store/reward_reveal_flourish_common");
        }
        Runtime.Tweens.Kill(m_MeterFill);
        // Posts true for a full meter or a dig gained since the cached status. Of 5 digs, going
        // from 1 to 2 gives true, 2 without a cached status gives false, and 5 gives true either
        // way.
        m_MeterFill.TweenFill(GetFillAmount(), GetMeterSpeed()).Named(m_MeterFill).BoundTo(this).OnEnd(() =>
            DigMeterFinishedEvent.Post(status.dig >= status.digTarget || previousDig != -1 && previousDig < status.dig));
        // Both meters have read the old status by now. Done earlier, the biscuit meter would find
        // no difference to animate.
        Treasure.UpdateCachedStatus();
    }

    /// <summary>
    /// False once the fill has reached the current share, so a repeated event plays no sound or
    /// animation again.
    /// </summary>
    public bool WillFillMeter() => Status is { dig: not 0 } && m_MeterFill.FillAmount < GetFillAmount();

    public bool WillFillMeterCompletely() => Status is { dig: not 0 } status && status.dig >= status.digTarget;

    public float GetFillAmount() => Status is { dig: not 0 } status ? status.dig / (float)status.digTarget : 0;

    public float GetMeterSpeed() =>
        TutorialUtils.IsVovadazModeTutorialActive() ? TutorialFillTime : m_MeterFillSpeed;

    public void PlayDigMeterFillAnim(string label) => SkeletonUtils.Play(m_MeterAnim, label, isLooped: true, null);

    /// <summary>Shows the chest on the map.</summary>
    public void OnVovadazStateIconButtonPressed()
    {
        if (!TutorialUtils.IsVovadazModeTutorialActive())
        {
            Treasure.ShowCurrentChestLocationOnMap();
            return;
        }
        // The tutorial uses its own location, which is set before the map is asked to show the
        // next dig.
        MapVovadazTreasureManager.Instance.SetAsCurrentClientLocation(TutorialLocation);
        Treasure.ShowNextDigOnMap(null);
    }

    protected override void Created()
    {
        LoadStateImage();
        SetMeterFill();
    }

    protected override void Started()
    {
        GameEventManager.AddObserver<BiscuitMeterFinishedEvent>(OnBiscuitMeterFinished);
        Treasure.OnDigStatusUpdated += LoadStateImage;
    }

    protected override void Destroyed()
    {
        GameEventManager.RemoveObserver<BiscuitMeterFinishedEvent>(OnBiscuitMeterFinished);
        if (VovadazTreasureManager.InstanceOrNull is { } treasure)
            treasure.OnDigStatusUpdated -= LoadStateImage;
    }

    private void OnBiscuitMeterFinished(GameEvent gameEvent) => DoMeterFill();
}
