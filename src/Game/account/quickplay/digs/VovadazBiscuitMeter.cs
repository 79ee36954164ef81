/*
 * Animates the biscuit meter from the cached status to the current one. Created draws the ticks
 * and sets the old fill; Started and later status updates run DoMeterFill, whose tween ends by
 * posting BiscuitMeterFinishedEvent and spawning the "+n" effect. VovadazDigMeter waits for that
 * event and then has the cached status updated, so the cache must hold the old amounts until this
 * tween is done. Frame derives the edge position and the count from the fill, so both follow the
 * tween.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Biscuits collected for the next dig. It starts at the amount last seen and animates the difference.
/// </summary>
public sealed class VovadazBiscuitMeter : Component
{
    private const string CoinSound = "event:/sfx/general_ui/coin_fly1";

    /// <summary>Fills upwards.</summary>
    [Authored] internal Image m_MeterFill;

    /// <summary>Follows the top of the fill.</summary>
    [Authored] internal Image m_EdgeImg;

    /// <summary>Seconds.</summary>
    [Authored] internal float m_MeterFillSpeed = 0.5f;

    /// <summary>One per biscuit of a full meter.</summary>
    [Authored] internal SceneObject m_MeterTickPrefab;

    /// <summary>Shows the number of new biscuits.</summary>
    [Authored] internal SceneObject m_BalanceChangePrefab;

    /// <summary>Number of biscuits that the meter shows, and how many a dig takes.</summary>
    [Authored] internal Label? m_Count;

    /// <summary>
    /// Biscuits gained in the latest DoMeterFill, kept for the effect that appears when the tween
    /// ends.
    /// </summary>
    private int m_CachedLastIncrement;

    private static VovadazTreasureManager Treasure => VovadazTreasureManager.Instance;

    private static VovadazTreasureStatus? Status => Treasure.Status is { } status && status.IsValid() ? status : null;

    public void SetMeterTicks()
    {
        if (Treasure.Status is not { biscuitsTarget: > 0 and var target })
            return;
        var area = m_MeterFill.Transform.Rect;
        // Ticks run from one step above the bottom to the top: with a target of 4, a height of 200
        // and a lower edge at -100, they sit at -50, 0, 50 and 100.
        for (var i = 1; i <= target; i++)
        {
            var tick = m_MeterTickPrefab.CopyUnder(m_MeterFill.SceneObject);
            tick.Transform.LocalPosition = new Vector3(0, area.Min.Y + i * area.Height / target, 0);
        }
    }

    public void ResetMeterTicks()
    {
        // Works on a copy of the list, because destroying children may change it. It removes
        // everything below the fill image, so nothing but ticks should be placed there.
        foreach (var tick in m_MeterFill.SceneObject.Children.ToArray())
            tick.Destroy();
    }

    public void SetMeterFill()
    {
        if (Status is { } status)
            m_MeterFill.FillAmount = (Treasure.CachedStatus?.biscuits ?? 0) / (float)status.biscuitsTarget;
    }

    public void DoMeterFill()
    {
        if (Status is not { } status)
            return;
        BiscuitMeterStartedEvent.Post();
        // Without a cached status the current one is compared with itself, which gives an
        // increment of 0 and so no "+n" effect, though the fill still rises from 0.
        var before = Treasure.CachedStatus ?? status;
        // The meter has begun a new round if the count fell, or if it is equal but the dig number
        // rose. With a target of 10, going from 8 biscuits to 2 fills the meter to the top and
        // counts 10 - 8 = 2 new biscuits; the 2 of the new round are not shown yet.
        var hasStartedOver = before.biscuits > status.biscuits
            || before.biscuits == status.biscuits && before.dig < status.dig;
        var fill = hasStartedOver ? 1 : status.biscuits / (float)status.biscuitsTarget;
        m_CachedLastIncrement = (hasStartedOver ? status.biscuitsTarget : status.biscuits) - before.biscuits;
        if (hasStartedOver || fill > m_MeterFill.FillAmount)
            AudioManager.Instance.PlaySound(CoinSound);
        var meter = m_MeterFill;
        // The tween is named after the image, so a second update stops the running one instead of
        // both moving the fill.
        Runtime.Tweens.Kill(meter);
        meter.TweenFill(fill, GetMeterSpeed()).Named(meter).BoundTo(this).OnEnd(() =>
        {
            var isFull = meter.FillAmount >= 1;
            BiscuitMeterFinishedEvent.Post(isFull);
            SpawnBalanceChangeEffect(isFull);
        });
    }

    public float GetMeterSpeed() =>
        TutorialUtils.IsVovadazModeTutorialActive() ? VovadazDigMeter.TutorialFillTime : m_MeterFillSpeed;

    public void SpawnBalanceChangeEffect(bool didFillCompletely)
    {
        var parent = m_EdgeImg.SceneObject.Parent;
        if (parent == null || m_CachedLastIncrement < 1)
            return;
        var effect = m_BalanceChangePrefab.CopyUnder(parent);
        effect.Transform.Position = m_EdgeImg.Transform.Position;
        foreach (var text in effect.FindAllBelow<Label>(withInactive: true))
        {
            text.Text = StringUtils.FormatNumbers($"+{m_CachedLastIncrement}");
            text.Colour = new Colour(1, 235 / 255f, 4 / 255f);
            text.Transform.LocalScale *= 2;
        }
        AudioManager.Instance.PlaySound(
            didFillCompletely ? "event:/sfx/general_ui/tickets_fly3" : "event:/sfx/general_ui/tickets_fly2");
    }

    public void UpdateBiscuitIcon()
    {
        var height = m_MeterFill.Transform.Rect.Height;
        // Measured from the middle of the fill: a height of 200 at 0.75 gives 150 - 100 = 50.
        m_EdgeImg.Transform.LocalPosition = new Vector3(0, height * m_MeterFill.FillAmount - height / 2, 0);
        // The count is computed from the animated fill, so it climbs with it: 0.75 of a target of
        // 4 shows "3/4".
        if (m_Count != null && Status is { biscuitsTarget: var target })
            m_Count.Text = StringUtils.FormatNumbers($"{MathUtils.RoundFloat(m_MeterFill.FillAmount * target)}/{target}");
    }

    protected override void Created()
    {
        SetMeterTicks();
        SetMeterFill();
    }

    protected override void Started()
    {
        Treasure.OnDigStatusUpdated += OnDigStatusUpdated;
        DoMeterFill();
    }

    protected override void Frame() => UpdateBiscuitIcon();

    protected override void Destroyed()
    {
        // The manager may be gone before this component, for example at shutdown, hence
        // InstanceOrNull.
        if (VovadazTreasureManager.InstanceOrNull is { } treasure)
            treasure.OnDigStatusUpdated -= OnDigStatusUpdated;
    }

    private void OnDigStatusUpdated()
    {
        ResetMeterTicks();
        SetMeterTicks();
        DoMeterFill();
    }
}
