/*
 * Runs the commands of the StringSetter on the same object again whenever
 * StaticConfigHttpController reports loaded texts. It listens only while enabled, and destroys
 * itself if there is no StringSetter.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Updates the <see cref="StringSetter"/> on the same object when texts have been loaded.</summary>
public sealed class LocalizationStringUpdate : Component
{
    private StringSetter? m_StringSetter;

    protected override void Created()
    {
        m_StringSetter = GetComponent<StringSetter>();
        if (m_StringSetter == null)
            Destroy();
    }

    protected override void Enabled() =>
        StaticConfigHttpController.Instance.OnLocalizationRequestComplete += OnLocalizationRequestComplete;

    protected override void Disabled()
    {
        // The controller may already be gone when this is disabled, and then there is nothing to
        // unsubscribe from.
        if (StaticConfigHttpController.InstanceOrNull is { } config)
            config.OnLocalizationRequestComplete -= OnLocalizationRequestComplete;
    }

    private void OnLocalizationRequestComplete()
    {
        if (m_StringSetter != null)
            m_StringSetter.ExecuteSetCommands();
    }
}
