/*
 * Shows one progress view for whichever set the player currently waits for. WaitForSetByComponent
 * finds the instantiator on the given object, lets DisplayProgress point the view at the set, then
 * raises OnWaitForSet, which OnBundleErrorPrefabInstantiator uses to start its timeout. Started
 * takes the same path with the authored set, if there is one.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the loading progress of a set that the player waits for.</summary>
public sealed partial class BundleProgressInstantiator : Component
{
    [Authored] internal BundleProgressView m_ViewToInstantiate;
    [Authored] internal SceneObject m_ProgressParent;

    /// <summary>Initial set, or null.</summary>
    [Authored] internal AssetRequirementSet? m_ScheduledSet;

    /// <summary>Shared by all sets.</summary>
    private BundleProgressView? m_View;

    [PerGame]
    public static partial event Action<ILoadable>? OnWaitForSet;

    /// <param name="component">Component on the object that displays the progress.</param>
    public static void WaitForSetByComponent(Component component, AssetRequirementSet scheduledSet)
    {
        var instantiator = component.GetComponent<BundleProgressInstantiator>();
        if (instantiator == null)
        {
            DebugUtils.LogError("Expected BundleProgressInstantiator on component.", context: component);
            return;
        }
        instantiator.DisplayProgress(scheduledSet);
        InvokeUtils.ProtectedInvoke(OnWaitForSetListeners, scheduledSet);
    }

    /// <summary>
    /// Calling this directly updates the view without raising OnWaitForSet. A null set leaves the
    /// view and the remembered set as they were.
    /// </summary>
    public void DisplayProgress(AssetRequirementSet? scheduledSet)
    {
        if (scheduledSet == null)
            return;
        m_ScheduledSet = scheduledSet;
        // The copy is made on first use; later sets replace the one in that view.
        if (m_View == null)
            m_View = m_ViewToInstantiate.SceneObject.CopyUnder(m_ProgressParent).GetComponent<BundleProgressView>()!;
        m_View.ReplaceScheduledSet(scheduledSet);
    }

    public void TryWaitForSet()
    {
        if (m_ScheduledSet != null)
            WaitForSetByComponent(this, m_ScheduledSet);
    }

    protected override void Started() => TryWaitForSet();
}
