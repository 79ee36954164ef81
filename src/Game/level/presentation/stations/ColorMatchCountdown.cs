/*
 * Counts down confirmed colour matches and shows the rest through an indexed animation and a fill
 * image. Started reads the total from the station's level, and each confirmation then lowers the
 * number by one through SetNumMatchesRemaining, which updates both displays. The listener is
 * registered on the component's own entity while it is enabled.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows how many more colour matches are needed to unlock a station.</summary>
public sealed class ColorMatchCountdown : Component, IConfirmColorMatchListener
{
    private const int kMinMatches = 0;
    private const int DefaultMatches = 6;

    /// <summary>Indexed by the number of matches left.</summary>
    [Authored] internal IndexedAnimator? m_Animator;
    [Authored] internal int m_NumMatchesRemaining = DefaultMatches;

    /// <summary>Object with the station's configuration; null for the component's own object.</summary>
    [Authored] internal SceneObject? m_StationConfigObject;
    [Authored] internal Image m_ProgressFill;

    /// <summary>
    /// −1 lies below the clamped range, so the first value always counts as a change.
    /// </summary>
    private int m_PrevMatchesRemaining = -1;
    private int m_TotalMatches = DefaultMatches;
    private bool m_Initialized;
    private GameContextPublisher? m_Publisher;

    public void OnConfirmColorMatch(GameEntity entity, StationColor colorMatched, GameEntity? otherEntity) =>
        SetNumMatchesRemaining(m_NumMatchesRemaining - 1, forceUpdate: false);

    public void SetNumMatchesRemaining(int value, bool forceUpdate)
    {
        // At 0, a further match gives −1, which is clamped to 0 and ignored as unchanged.
        value = Math.Max(value, kMinMatches);
        if (!forceUpdate && value == m_PrevMatchesRemaining)
            return;
        m_NumMatchesRemaining = m_PrevMatchesRemaining = value;
        // With 6 in total and 4 left, the fill is (6 − 4) / 6, about 0.33. A total of 0 counts as
        // full and avoids a division by zero.
        m_ProgressFill.FillAmount =
            m_TotalMatches > 0 ? Math.Clamp((m_TotalMatches - value) / (float)m_TotalMatches, 0, 1) : 1;
        if (m_Initialized && m_Animator != null)
            m_Animator.Play(value);
    }

    public void InitializeNumMatchesRemaining()
    {
        m_Initialized = true;
        var owner = m_StationConfigObject == null ? SceneObject : m_StationConfigObject;
        if (StationUtils.FindLevelInParentOrChildren(owner, Contexts.sharedInstance.game) is { } level)
            m_NumMatchesRemaining = level.numColorMatchesToUnlock;
        // The total must be set before the update, which divides by it. The update is forced
        // because the number may be unchanged although the total is new.
        m_TotalMatches = m_NumMatchesRemaining;
        SetNumMatchesRemaining(m_TotalMatches, forceUpdate: true);
    }

    protected override void Started() => InitializeNumMatchesRemaining();

    protected override void Enabled()
    {
        m_Publisher ??= new GameContextPublisher(Contexts.sharedInstance.game);
        var listener = m_Publisher.GetOrCreate();
        if (!listener.hasConfirmColorMatchListener)
            listener.AddConfirmColorMatchListener(this);
    }

    protected override void Disabled()
    {
        if (m_Publisher?.Get() is { hasConfirmColorMatchListener: true } listener)
            listener.RemoveConfirmColorMatchListener(this);
    }
}
