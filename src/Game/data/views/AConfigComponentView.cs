using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Shows the name of a configured object, and selects it when its button is pressed.</summary>
public abstract class AConfigComponentView<T> : AComponentView<T> where T : class, IComponent, new()
{
    [Authored] internal Label m_NameText;
    [Authored] internal Button m_SelectButton;

    protected static StaticConfigController Controller => StaticConfigController.Instance;

    /// <summary>Whether the object exists and can be selected.</summary>
    protected virtual bool IsAvailable => true;

    /// <summary>Updates the display from the configuration.</summary>
    protected virtual void View() { }

    protected virtual void OnClicked() { }

    protected override void Created() => Controller.OnLoaded += View;

    protected override void Enabled()
    {
        m_SelectButton.Clicked.Add(OnClicked);
        View();
    }

    protected override void Disabled()
    {
        base.Disabled();
        m_SelectButton.Clicked.Remove(OnClicked);
    }

    protected override void Destroyed()
    {
        if (StaticConfigController.InstanceOrNull is { } controller)
            controller.OnLoaded -= View;
        base.Destroyed();
    }
}
