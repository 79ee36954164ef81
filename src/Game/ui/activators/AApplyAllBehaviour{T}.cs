using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Effect that is applied when its component is enabled, and can be applied or reverted for all instances at once.
/// </summary>
/// <typeparam name="T">The derived class itself.</typeparam>
public abstract class AApplyAllBehaviour<T> : Component
    where T : AApplyAllBehaviour<T>
{
    private bool m_ApplyingAll;
    private bool m_Applying;

    public bool Applying
    {
        get => m_Applying;
        set => SetApplying(value);
    }

    public bool ApplyingAll
    {
        get => m_ApplyingAll;
        set => SetApplyingAll(value, force: false);
    }

    /// <summary>Skips instances that are already in this state.</summary>
    public static void SetApplyingToAllFound(bool applying)
    {
        foreach (var found in Runtime.Scenes.FindAll<T>())
        {
            if (found.IsEnabled)
                found.SetApplying(applying);
        }
    }

    public static T? FindFirstApplying() =>
        Runtime.Scenes.FindAll<T>().Find(static found => found.IsEnabled && found.Applying);

    public void SetApplying(bool applying)
    {
        if (m_Applying == applying)
            return;
        m_Applying = applying;
        if (applying)
            Apply();
        else
            Revert();
    }

    /// <param name="force">Goes through all instances even if this was the last state set.</param>
    public void SetApplyingAll(bool applyElseRevert, bool force)
    {
        m_ApplyingAll = applyElseRevert;
        var all = GameState.Of<State>();
        if (all.IsApplying == applyElseRevert && !force)
            return;
        all.IsApplying = applyElseRevert;
        SetApplyingToAllFound(applyElseRevert);
    }

    public void ApplyAll() => SetApplyingToAllFound(true);

    public void RevertAll() => SetApplyingToAllFound(false);

    public abstract void Apply();

    public virtual void Revert() { }

    protected override void Enabled() => Apply();

    private sealed class State
    {
        public bool IsApplying;
    }
}
