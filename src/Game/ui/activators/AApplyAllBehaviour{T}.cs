using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// An effect that is applied whenever its component is switched on, and can be applied or reverted on all of its kind.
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

    /// <summary>Those that are in this state already are not called again.</summary>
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

    /// <param name="force">Goes through all of them also when that was the last thing done.</param>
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
