/*
 * Shows dig progress as a ring fill, a trail object turned to the end of that fill, and a biscuit
 * label. SetUIMeter sets all three at once, while AnimateUIMeterTo tweens fill and trail from
 * their present state, so the starting count has to be set first. On the last dig the reward
 * object must be hidden beforehand, as ShowDoober then makes it grow into view.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Progress ring above the chest, and what appears when it is full.</remarks>
public sealed partial class VovadazTreasureChest
{
    private const float DooberTime = 0.25f;

    [Authored] internal SceneObject uiDooberRoot;
    [Authored] internal Image uiMeterFill;

    /// <summary>Rotates with the end of the filling.</summary>
    [Authored] internal SceneObject uiMeterTrailRotation;

    /// <summary>Biscuits for the next dig, and how many it takes.</summary>
    [Authored] internal Label m_Biscuits;

    public void SetUIMeter(int digCount)
    {
        // The cast avoids integer division: 1 dig of 4 gives 0.25, and TrailAt turns that into −90
        // degrees.
        var share = Math.Max(digCount, 0) / (float)DigTarget;
        uiMeterFill.FillAmount = share;
        uiMeterTrailRotation.IsActive = digCount > 0;
        uiMeterTrailRotation.Transform.LocalAngles = TrailAt(share);
        m_Biscuits.Text = StringUtils.FormatNumbers($"{Status?.biscuits ?? 0}/{Status?.biscuitsTarget ?? 0}");
    }

    public void AnimateUIMeterTo(int targetDigCount)
    {
        var isComplete = targetDigCount >= DigTarget;
        // On the last dig the reward appears after 1 second and grows for 0.25, so the ring waits
        // 1.5 seconds. It is full at 2.5 seconds, when the trail disappears and the reward is
        // punched.
        var (share, delay) = (Math.Max(targetDigCount, 0) / (float)DigTarget, isComplete ? 1.5f : 1);
        if (isComplete)
            DelayedCallbackExecutor.Instance.Add(ShowDoober, 1);
        uiMeterFill.TweenFill(share, 1).WithEase(Ease.InOutQuadratic).WithDelay(delay).BoundTo(this);
        var trail = uiMeterTrailRotation;
        trail.Transform.TweenAngles(TrailAt(share), 1).WithEase(Ease.InOutQuadratic).WithDelay(delay)
            .OnBegin(() => trail.IsActive = targetDigCount > 0)
            .OnEnd(() =>
            {
                if (!isComplete)
                    return;
                trail.IsActive = false;
                MapTapUtils.Punch(uiDooberRoot, 0.4f);
            })
            .BoundTo(this);
    }

    private static Vector3 TrailAt(float share) => new(0, 0, -360 * share);

    private void HideDoober()
    {
        uiDooberRoot.IsActive = false;
        uiDooberRoot.Transform.LocalPosition = new Vector3(-1.2f, 0, 0);
    }

    private void ShowDoober()
    {
        // The delayed call is not bound to the chest, which may have been destroyed in the
        // meantime.
        if (this == null)
            return;
        // The present scale is the target of the tween, so it has to be read before it is set to
        // zero.
        var size = uiDooberRoot.Transform.LocalScale;
        uiDooberRoot.Transform.LocalScale = Vector3.Zero;
        uiDooberRoot.IsActive = true;
        uiDooberRoot.Transform.TweenScale(size, DooberTime).WithEase(Ease.OutCubic);
    }
}
