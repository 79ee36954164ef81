namespace Marrowick.Game;

/// <summary>Only links its object: the state comes when the requests are laid out.</summary>
public sealed class CustomerRequestListStateComponentView : AComponentView<CustomerRequestListStateComponent>
{
    public CustomerRequestListStateComponentView() => m_ReplaceComponentDuringSetupEnabled = false;
}
