using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Shows something of the configuration by name and selects it when its button is pressed.</summary>
public abstract class AConfigComponentView<T> : AComponentView<T> where T : class, IComponent, new()
{
    [Authored] internal Label? m_NameText;
    [Authored] internal Button? m_SelectButton;

    protected static StaticConfigController Controller => StaticConfigController.Instance;

    /// <summary>Whether there is something to show and to select.</summary>
    protected virtual bool IsAvailable => true;

    /// <summary>Shows what the configuration says now.</summary>
    protected virtual void View() { }

    protected virtual void OnClicked() { }

    protected override void Created() => Controller.OnLoaded += View;

    protected override void Enabled()
    {
        if (m_SelectButton != null)
            m_SelectButton.Clicked.Add(OnClicked);
        View();
    }

    protected override void Disabled()
    {
        base.Disabled();
        if (m_SelectButton != null)
            m_SelectButton.Clicked.Remove(OnClicked);
    }

    protected override void Destroyed()
    {
        if (StaticConfigController.InstanceOrNull is { } controller)
            controller.OnLoaded -= View;
        base.Destroyed();
    }
}
