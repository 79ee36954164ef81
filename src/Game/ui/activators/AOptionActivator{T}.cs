using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Shows its object while an option is on, or lets a toggle control the option. All activators of the same option type
/// share its state until the game ends.
/// </summary>
public abstract class AOptionActivator<T> : Component
    where T : struct, Enum
{
    [Authored] internal T m_Option;
    [Authored] internal Toggle? m_Toggle;

    /// <summary>Shows the object while the option is off instead.</summary>
    [Authored] internal bool m_IsDeactivator;

    private static OptionSetter Setter => GameState.Of<OptionSetter>();

    public T GetOption() => m_Option;

    public void SetIsOn(bool isOn) => Setter.SetIsOn(m_Option, isOn);

    public void UpdateIsOn(T option, bool isOn)
    {
        if (!EqualityComparer<T>.Default.Equals(option, m_Option))
            return;
        if (m_Toggle != null)
            m_Toggle.IsChecked = isOn;
        else
            SceneObject.IsActive = isOn != m_IsDeactivator;
    }

    /// <summary>Subscribes only once, even when called repeatedly.</summary>
    public virtual void AddListener()
    {
        RemoveListener();
        Setter.OptionChanged += UpdateIsOn;
        if (m_Toggle != null)
            m_Toggle.Changed.Add(SetIsOn);
        UpdateIsOn(m_Option, Setter.GetIsOn(m_Option));
    }

    public virtual void RemoveListener()
    {
        Setter.OptionChanged -= UpdateIsOn;
        if (m_Toggle != null)
            m_Toggle.Changed.Remove(SetIsOn);
    }

    protected override void Started() => AddListener();

    protected override void Destroyed() => RemoveListener();

    public sealed class OptionSetter
    {
        private readonly Dictionary<T, bool> m_Options = [];

        public event Action<T, bool>? OptionChanged;

        /// <summary>Options are off by default.</summary>
        public bool GetIsOn(T option) => m_Options.GetValueOrDefault(option);

        public void SetIsOn(T option, bool isOn)
        {
            if (GetIsOn(option) == isOn)
                return;
            m_Options[option] = isOn;
            OptionChanged?.Invoke(option, isOn);
        }
    }
}
