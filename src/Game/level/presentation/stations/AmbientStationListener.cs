/*
 * Tries to play one shared boost effect at a randomly drawn free table each time a countdown ends.
 * Boost notifications register this component for a table's state, and both boost and state
 * changes run through Refresh, which adds the table's location to the deck or takes it out. The
 * countdown sits on the component's own publisher entity; when it ends, a location is drawn, the
 * effect is put there and the next random delay begins. Started has to fill both decks before it
 * calls Listen, because Listen already draws the first delay.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Shows now and then at a free table that a boost is active.</summary>
public sealed class AmbientStationListener : Component, IActiveBoostsListener, IStationStateListener,
    ICountdownEndedListener
{
    /// <summary>
    /// Lower limit for the countdown, in the same unit as the delays: an authored delay of 0
    /// becomes 1/128 = 0.0078125.
    /// </summary>
    private const float kMinDelay = 1f / 128;

    /// <summary>Delays between two animations, used in random order.</summary>
    [Authored] internal float[] m_DelaySeconds = [];

    /// <summary>Locations for the animation. The tables that receive the boost are added at runtime.</summary>
    [Authored] internal Location[] m_Locations = [];
    [Authored] internal BoostEffectPrefabMap.BoostEffectLink m_EffectLink = new();
    [Authored] internal string m_AnimationName = "";

    private readonly Deck<float> m_DelayDeck = new();
    /// <summary>
    /// Starts with the authored locations; Refresh then adds and removes single ones.
    /// </summary>
    private readonly Deck<Location> m_LocationDeck = new();
    private GameContextPublisher? m_Publisher;
    private Group<GameEntity>? m_CustomerStationGroup;
    private SceneObject? m_EffectObject;
    private Animator? m_EffectAnimator;
    private ReplacementShaderListener? m_Shader;
    /// <summary>
    /// Until this is set, Enabled does nothing, since the decks have not been filled yet.
    /// </summary>
    private bool m_HasStarted;

    private static GameContext Context => Contexts.sharedInstance.game;

    /// <summary>Returns the position of the table's order bubble, or null while it is hidden.</summary>
    public static Transform? TryGetLocationTransform(GameEntity entity, GameContext context)
    {
        var shown = GameEntityLink.GetLinkedGameObject(CustomerStationUtils.GetRequestLocation(entity, context));
        return shown != null && shown.IsActiveInTree ? shown.Transform : null;
    }

    public void OnActiveBoosts(GameEntity entity, List<Boost> active)
    {
        // A table whose order bubble is hidden yields no location, so its listener and its entry
        // in the deck stay as they are.
        if (GetOrCreateLocation(entity) is not { } location)
            return;
        // Removing first keeps this registered once per table, however many boost notifications
        // arrive.
        StopFollowing(entity);
        entity.AddStationStateListener(this);
        Refresh(location, entity);
    }

    public void OnStationState(GameEntity entity, StationState value)
    {
        if (GetOrCreateLocation(entity) is not { } location)
            return;
        // Vacancy alone can switch a known location back on; Refresh then applies the other
        // conditions.
        location.enabled = value == StationState.Vacant;
        Refresh(location, entity);
    }

    public void OnCountdownEnded(GameEntity entity)
    {
        if (TrySpawnAnimation() && m_Shader != null)
            m_Shader.UpdateObject(m_EffectObject!);
        // Restarts even if nothing could be spawned, so that the attempts go on.
        StartDelay();
    }

    public void SetShader(ReplacementShaderListener shader, bool beginning) => m_Shader = beginning ? shader : null;

    public Location? GetOrCreateLocation(GameEntity entity)
    {
        var place = TryGetLocationTransform(entity, Context);
        return place == null ? null : GetOrCreateLocation(place, defaultEnabled: true);
    }

    /// <summary>
    /// Finds a location by its transform. The default applies only to a new one; a known location
    /// keeps its flag.
    /// </summary>
    public Location GetOrCreateLocation(Transform transform, bool defaultEnabled)
    {
        var location = Array.Find(m_Locations, location => location.transform == transform);
        if (location is null)
        {
            location = new Location { transform = transform, enabled = defaultEnabled };
            m_Locations = [.. m_Locations, location];
        }
        return location;
    }

    /// <returns>False when no table is free.</returns>
    public bool TrySpawnAnimation()
    {
        var place = m_LocationDeck.Length > 0 ? m_LocationDeck.NextCard()?.transform : null;
        if (place == null)
            return false;
        // The effect is copied on first use and only moved after that, so successive tables share
        // one object and its cached animator.
        if (m_EffectObject == null)
        {
            if (m_EffectLink.prefab == null)
                return false;
            m_EffectObject = m_EffectLink.prefab.CopyUnder(place.SceneObject);
            m_EffectAnimator = m_EffectObject.FindBelow<Animator>();
        }
        else
        {
            m_EffectObject.SetParent(place.SceneObject, keepWorld: false);
        }
        if (m_EffectAnimator != null)
            m_EffectAnimator.Play(m_AnimationName);
        return true;
    }

    public override string ToString() => $"{base.ToString()}(m_LocationDeck={m_LocationDeck})";

    protected override void Started()
    {
        m_HasStarted = true;
        m_DelayDeck.Initialize(m_DelaySeconds, copies: 1);
        m_LocationDeck.Initialize(m_Locations, copies: 1);
        Listen();
    }

    protected override void Enabled()
    {
        if (m_HasStarted)
            Listen();
    }

    /// <summary>
    /// Undoes what Listen and OnActiveBoosts registered. An existing publisher entity is looked up,
    /// not created, as there would be nothing to remove from a new one.
    /// </summary>
    protected override void Disabled()
    {
        ReplacementShaderListener.OnReplaced -= SetShader;
        foreach (var station in m_CustomerStationGroup?.GetEntities() ?? [])
            StopFollowing(station);
        if (m_Publisher?.Get() is not { } own)
            return;
        if (own.hasActiveBoostsListener)
            own.RemoveActiveBoostsListener(this);
        if (own.hasCountdownEndedListener)
            own.RemoveCountdownEndedListener(this);
    }

    private void Listen()
    {
        m_CustomerStationGroup = Context.GetGroup(GameMatcher.CustomerStation);
        // Unsubscribing first prevents a double subscription when Listen runs again.
        ReplacementShaderListener.OnReplaced -= SetShader;
        ReplacementShaderListener.OnReplaced += SetShader;
        m_Publisher ??= new GameContextPublisher(Context);
        var own = m_Publisher.GetOrCreate();
        if (!own.hasActiveBoostsListener)
            own.AddActiveBoostsListener(this);
        if (!own.hasCountdownEndedListener)
            own.AddCountdownEndedListener(this);
        StartDelay();
    }

    /// <summary>
    /// Replaces a countdown that is still running, so that only one is pending.
    /// </summary>
    private void StartDelay() =>
        m_Publisher!.GetOrCreate().ReplaceCountdown(Math.Max(m_DelayDeck.NextCard(), kMinDelay));

    /// <summary>
    /// Other listeners may be registered on the same table, so the list is searched for this one
    /// before removal.
    /// </summary>
    private void StopFollowing(GameEntity station)
    {
        if (station.hasStationStateListener && station.stationStateListener.value.Contains(this))
            station.RemoveStationStateListener(this);
    }

    private void Refresh(Location location, GameEntity entity)
    {
        // Tables outside the level's layout are locked before anybody listens.
        location.enabled &= EntityBoostUtils.HasEffect(entity, m_EffectLink.effectType)
            && !StationUtils.IsInState(entity, StationState.Locked)
            && !StationUtils.IsParentStationLocked(entity, LevelSelectionController.Instance);
        // The flag can only be lowered above: for a vacant table without the boost, true and false
        // give false, and the location leaves the deck. OnStationState has to raise it again.
        if (location.enabled)
            m_LocationDeck.TryAddOnce(location);
        else
            m_LocationDeck.TryRemoveOne(location);
    }

    public sealed class Location
    {
        public Transform? transform;
        public bool enabled;
    }
}
