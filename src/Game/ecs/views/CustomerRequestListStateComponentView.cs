namespace Marrowick.Game;

/// <summary>Only links its object: the component is added when requests are laid out.</summary>
public sealed class CustomerRequestListStateComponentView : AComponentView<CustomerRequestListStateComponent>
{
    public CustomerRequestListStateComponentView() => m_ReplaceComponentDuringSetupEnabled = false;
}
