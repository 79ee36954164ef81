/*
 * Shows a boost effect when the station that this component belongs to reports a visit. Started
 * settles the parent, map and template, then registers on the entity of the station's view. The
 * first visit copies the template under the parent, and later visits replay the flash animation
 * found in that copy.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays a boost's effect whenever guests sit down at the table.</summary>
public sealed class CustomerVisitedAnimationListener : Component, ICustomerVisitedListener
{
    private const BoostEffect.Type kEffectType = BoostEffect.Type.FixedPartyProcessingInMilliseconds;

    /// <summary>Null for the shared map.</summary>
    [Authored] internal BoostEffectPrefabMap? m_EffectMap;

    /// <summary>Null to use the template from the map.</summary>
    [Authored] internal SceneObject? m_EffectPrefab;

    /// <summary>Null for the loot location.</summary>
    [Authored] internal SceneObject? m_AnimationParent;

    private SceneObject? m_EffectObject;
    private FlashAnimController? m_Flash;
    private CustomerStationComponentView? m_Publisher;
    private bool m_HasStarted;

    /// <summary>
    /// Reacts only while the entity is enabled and is the one linked to this station's view.
    /// </summary>
    public void OnCustomerVisited(GameEntity entity, bool arriving)
    {
        if (entity.isEnabled && m_Publisher != null && entity == m_Publisher.LinkedEntity)
            ActivateEffect();
    }

    public void ActivateEffect()
    {
        // Without an existing effect or a template, nothing happens.
        if (m_EffectObject != null)
            TryReplayFlash();
        else if (m_EffectPrefab != null)
            m_EffectObject = m_EffectPrefab.CopyUnder(m_AnimationParent == null ? SceneObject : m_AnimationParent);
    }

    /// <summary>
    /// Looks for the flash on first need and caches it. Returns false if there is no effect yet or
    /// it contains no flash; otherwise the result is that of playing it.
    /// </summary>
    public bool TryReplayFlash()
    {
        if (m_Flash == null && m_EffectObject != null)
            m_Flash = m_EffectObject.FindBelow<FlashAnimController>(withInactive: true);
        if (m_Flash == null)
            return false;
        // The search includes inactive objects, so the flash may have to be switched on before it
        // plays.
        m_Flash.SceneObject.IsActive = true;
        return m_Flash.Play(m_Flash.LabelToAutoPlay, playLooped: false);
    }

    protected override void Started()
    {
        var spawn = SceneObject.FindBelow<LootSpawnComponentView>(withInactive: true);
        // Authored values win at each step here. The map has to be settled before the template,
        // which is taken from it.
        if (m_AnimationParent == null)
            m_AnimationParent = spawn == null ? SceneObject : spawn.Location;
        if (m_EffectMap == null)
            m_EffectMap = BoostEffectPrefabMapLoader.Get();
        if (m_EffectPrefab == null && m_EffectMap != null)
            m_EffectPrefab = m_EffectMap.GetPrefab(kEffectType);
        // Set only once the fields are settled; Enabled registers by itself from then on.
        m_HasStarted = true;
        AddListener();
    }

    protected override void Enabled()
    {
        if (m_HasStarted)
            AddListener();
    }

    protected override void Disabled()
    {
        // The station may be gone or disabled by now, so its entity is checked before the listener
        // is removed.
        if (m_Publisher != null && m_Publisher.LinkedEntity is { isEnabled: true, hasCustomerVisitedListener: true } station)
            station.RemoveCustomerVisitedListener(this);
    }

    /// <summary>
    /// Looks up the view once and keeps it. Without one, an error is logged and visits have no
    /// effect.
    /// </summary>
    private void AddListener()
    {
        if (m_Publisher == null)
            m_Publisher = SceneObject.GetComponent<CustomerStationComponentView>();
        if (m_Publisher == null)
            DebugUtils.LogError("AddListener: publisher=null. So this cannot react.");
        else
            m_Publisher.Entity.AddCustomerVisitedListener(this);
    }
}
