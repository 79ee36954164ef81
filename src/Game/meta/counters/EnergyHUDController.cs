using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Switches a counter between ordinary energy and event energy.</summary>
public sealed class EnergyHUDController : Component
{
    [Authored] internal Image m_EnergyIcon;
    [Authored] internal EnergyType m_EnergyType;

    /// <summary>Whether it shows ordinary energy during events, too.</summary>
    [Authored] internal bool m_IsAlwaysOrdinary;

    /// <summary>Particles for arriving energy, tinted for its type.</summary>
    [Authored] internal ParticleEmitter? burstParticle;
    [Authored] internal Material[] burstParticleMaterials = [];

    public void UpdateEnergyType(LTEventInstance? selectedInstance)
    {
        m_EnergyType = !m_IsAlwaysOrdinary && selectedInstance?.ltEvent is { type: LTEventType.nip }
            ? EnergyType.NIPEvent
            : EnergyType.Standard;
        IconUtils.LoadImageAsync(
            m_EnergyIcon, AssetInBundle.GetLargeEnergyIcon(m_EnergyType),
            static (icon, isLoaded) => SceneNodeView.SetActive(icon, isLoaded));
        var counter = GetComponent<EnergyAutoUpdate>();
        if (counter != null)
            counter.EnergyType = m_EnergyType;
        var hint = SceneObject.FindAbove<CounterHint>();
        if (hint != null)
            hint.m_ItemRefId = (int)m_EnergyType;
        if (burstParticle != null && burstParticleMaterials.ElementAtOrDefault((int)m_EnergyType) is var material
            && material != null)
            burstParticle.Material = material;
    }

    protected override void Enabled()
    {
        LevelSelectionController.OnLTEventInstanceSelectionChanged += OnSelectionChanged;
        Runtime.Scenes.ActiveSceneChanged += OnActiveSceneChanged;
        UpdateEnergyType(LevelSelectionController.Instance.SelectedLTEventInstance);
    }

    protected override void Disabled()
    {
        LevelSelectionController.OnLTEventInstanceSelectionChanged -= OnSelectionChanged;
        Runtime.Scenes.ActiveSceneChanged -= OnActiveSceneChanged;
    }

    /// <summary>
    /// Handles only deselection. A selected event opens in another scene, and the counter updates when it is shown
    /// again.
    /// </summary>
    private void OnSelectionChanged(LTEventInstance? previous, LTEventInstance? next)
    {
        if (next is null)
            UpdateEnergyType(null);
    }

    private void OnActiveSceneChanged(Scene? previous, Scene next)
    {
        if (next == SceneObject.Scene)
            UpdateEnergyType(LevelSelectionController.Instance.SelectedLTEventInstance);
    }
}
