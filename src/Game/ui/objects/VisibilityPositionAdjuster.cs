/*
 * Moves each adjuster between two authored places, depending on whether another object is visible.
 * Created and Frame both run UpdateAdjustments, which derives the wanted state of every entry and
 * acts only where it differs from CurrentAdjustType. A change goes through SetAdjustment, which
 * moves the object and records the state, and then to the listener registered for that object.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Moves objects out of the way while others are visible.</summary>
public sealed class VisibilityPositionAdjuster : Component
{
    [Authored] internal Adjust[] m_Adjustments = [];

    private readonly Dictionary<CanvasTransform, Action<AdjustType>> m_AdjustListeners = [];

    public enum AdjustType
    {
        Default = 0,
        Adjusted = 1,
    }

    public void UpdateAdjustments()
    {
        foreach (var adjust in m_Adjustments)
        {
            if (adjust.m_Adjuster == null || adjust.m_IsVisibleAdjustee == null)
                continue;
            // Both flags being equal means adjusted, so m_AdjustIfVisible = false reacts to
            // hiding: hidden (false) == false gives Adjusted, visible gives Default.
            var isAdjusted = adjust.m_IsVisibleAdjustee.GetIsVisible() == adjust.m_AdjustIfVisible;
            var type = isAdjusted ? AdjustType.Adjusted : AdjustType.Default;
            // CurrentAdjustType starts as Default, so an entry that begins in that state is
            // neither moved to m_DefaultTransform nor reported until it has been adjusted once.
            if (type == adjust.CurrentAdjustType)
                continue;
            SetAdjustment(adjust, type, isAdjusted ? adjust.m_AdjustTransform : adjust.m_DefaultTransform);
            // Listeners expect "Adjusted" for every movement, even the one back.
            InvokeListenerForAdjustType(AdjustType.Adjusted, adjust.m_Adjuster);
        }
    }

    /// <summary>Replaces an earlier listener for the same object.</summary>
    public void ListenForAdjustmentState(CanvasTransform adjuster, Action<AdjustType> onPositionAdjusted) =>
        m_AdjustListeners[adjuster] = onPositionAdjusted;

    public static void SetAdjustment(Adjust adjust, AdjustType adjustType, CanvasTransform? adjustTransform)
    {
        if (adjust.m_Adjuster != null && adjustTransform != null)
            adjust.m_Adjuster.Position = adjustTransform.Position;
        // Recorded even when a missing transform prevented the move; otherwise UpdateAdjustments
        // would see a change and call the listener again every frame.
        adjust.CurrentAdjustType = adjustType;
    }

    public void InvokeListenerForAdjustType(AdjustType adjustType, CanvasTransform adjuster) =>
        InvokeUtils.ProtectedInvoke(m_AdjustListeners.GetValueOrDefault(adjuster), adjustType);

    protected override void Created() => UpdateAdjustments();

    protected override void Frame() => UpdateAdjustments();

    public sealed class Adjust
    {
        [Authored] internal CanvasTransform? m_Adjuster;
        [Authored] internal IsVisible? m_IsVisibleAdjustee;
        [Authored] internal CanvasTransform? m_DefaultTransform;
        [Authored] internal CanvasTransform? m_AdjustTransform;
        [Authored] internal bool m_AdjustIfVisible;

        public AdjustType CurrentAdjustType { get; internal set; }
    }
}
