/*
 * Mirrors the availability of cheats in a toggle. A click posts an event, and the observer of that
 * event sets the toggle back to what CheatsController reports, so clicking changes nothing
 * lasting. Listeners are added when the component is enabled and removed when it is disabled.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Toggle that shows whether cheats are available. Hidden in player builds.</summary>
public sealed class CheatsEnabledToggle : Component
{
    private Toggle? m_ToggleComponent;

    public void UpdateView()
    {
        if (m_ToggleComponent != null)
            m_ToggleComponent.IsChecked = CheatsController.Instance.Enabled;
    }

    public void OnToggleChanged(bool value) => OnCheatsEnabledTogglePressed.Post(value);

    public void OnCheatsChanged(GameEvent gameEvent) => UpdateView();

    protected override void Enabled()
    {
        if (CheatsController.Instance.BuildEnabled)
        {
            AddListener();
            return;
        }
        // In player builds the whole object is hidden and no listener is added.
        SceneNodeView.SetActive(SceneObject, false);
        SceneNodeView.SetActive(m_ToggleComponent, false);
    }

    protected override void Disabled()
    {
        // The toggle is null if AddListener never ran or found none.
        if (m_ToggleComponent != null)
            m_ToggleComponent.Changed.Remove(OnToggleChanged);
        GameEventManager.RemoveObserver<OnCheatsEnabledTogglePressed>(OnCheatsChanged);
    }

    private void AddListener()
    {
        m_ToggleComponent = GetComponent<Toggle>();
        if (m_ToggleComponent == null)
            return;
        m_ToggleComponent.Changed.Add(OnToggleChanged);
        UpdateView();
        GameEventManager.AddObserver<OnCheatsEnabledTogglePressed>(OnCheatsChanged);
    }
}
