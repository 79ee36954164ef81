/*
 * Starts and ends the choice of a party for a boost, and gives each eligible party a tappable
 * collider. The customerSelectionMode component is the single source of truth: it holds the
 * boost's entity id and effects, and AnyEffectApplicable reads it for colliders and colours alike.
 * AddColliders and RemoveColliders form a pair, linked by a shared flag that controls the closing
 * sound.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Selection of the party that receives a boost. Everything that cannot be selected is shown without colour.
/// </summary>
public static partial class CustomerSelectionUtils
{
    private const string ColliderAsset = "customer_selection_collider";
    private const string Sounds = "event:/sfx/general_gameplay/microboost_";

    public static readonly Func<GameEntity, bool> HasCustomerSelectionCollider =
        static entity => entity is { hasAsset: true, asset.assetName: ColliderAsset };

    /// <summary>Determines whether the end of the selection plays its sound.</summary>
    private static bool m_SelectionModeEnabled
    {
        get => GameState.Of<Shared>().IsOn;
        set => GameState.Of<Shared>().IsOn = value;
    }

    public static bool WillSetMode(Boost boost, int venueId) => boost.GetEffects(venueId).Exists(WillSetMode);

    /// <summary>
    /// One effect of this type is enough for a whole boost to need a selection.
    /// </summary>
    public static bool WillSetMode(BoostEffect effect) => effect.type == BoostEffect.Type.SetAutoLeaveTime;

    /// <summary>Ends the selection. Listeners are notified even if no selection was active.</summary>
    public static void RemoveMode(GameContext context)
    {
        // Removal must have something to remove. The temporary mode has source -1 and no effects,
        // so no party becomes eligible, yet its removal still wakes the listeners, which hide a
        // new overlay.
        if (!context.hasCustomerSelectionMode)
            context.SetCustomerSelectionMode(-1, []);
        context.RemoveCustomerSelectionMode();
    }

    /// <summary>
    /// False without a party, without a mode, or with an empty effects list.
    /// </summary>
    public static bool AnyEffectApplicable(GameContext context, GameEntity? party) =>
        party is not null
        && context is { hasCustomerSelectionMode: true, customerSelectionMode.effects.Length: > 0 }
        && CustomerUtils.IsInActiveState(party);

    /// <returns>Null in place of each party that cannot receive the boost.</returns>
    public static GameEntity?[] FilterPartiesByBoost(GameContext context, GameEntity?[] parties) =>
        context is { hasCustomerSelectionMode: true, customerSelectionMode.effects.Length: > 0 }
            ? Array.ConvertAll(parties, party => AnyEffectApplicable(context, party) ? party : null)
            : parties;

    /// <summary>Adds the tappable area for selecting the party.</summary>
    public static SceneObject? AddCollider(GameEntity? party, GameContext context, int sourceId)
    {
        if (party is null)
            return null;
        // A party that has stopped being eligible also loses the collider from an earlier call.
        if (!AnyEffectApplicable(context, party))
        {
            RemoveCollider(party, context);
            return null;
        }
        // An existing collider is reused, so repeated calls do not stack several on one party.
        var collider = GameNodeUtils.FindFirst(party, context, HasCustomerSelectionCollider);
        if (collider is null)
        {
            collider = context.CreateEntity();
            EntityAssetPoolerUtils.View(collider, ColliderAsset);
            EntityGameObjectUtils.AddChild(party, collider, context);
        }
        // Done for reused colliders as well, so that they point to the current source.
        collider.ReplaceConnector(sourceId, party.id.value);
        return GameEntityLink.GetLinkedGameObject(collider);
    }

    public static void RemoveCollider(GameEntity? party, GameContext context)
    {
        foreach (var collider in GameNodeUtils.FindAlloc(party, context, HasCustomerSelectionCollider))
        {
            GameNodeUtils.Remove(collider, context);
            EntityAssetPoolerUtils.Remove(collider);
        }
    }

    /// <returns>Number of selectable parties.</returns>
    public static int AddColliders(GameEntity?[] parties, GameContext context, int sourceId, bool showOverlay)
    {
        EntityGameObjectUtils.SetActive(context.customerSelectionOverlayEntity, showOverlay);
        m_SelectionModeEnabled = true;
        AudioManager.Instance.PlaySound($"{Sounds}enter_select_mode");
        // The predicate does the work: Count visits each party and adds its collider on the way.
        // Of three parties, one null and one inactive, the result is 1.
        return parties.Count(party => AddCollider(party, context, sourceId) != null);
    }

    public static void RemoveColliders(GameEntity?[] parties, GameContext context)
    {
        // RemoveMode also leads here when no selection was active. The flag is set only by
        // AddColliders, so the sound is not played then; it must be read before it is cleared
        // below.
        if (m_SelectionModeEnabled)
            AudioManager.Instance.PlaySound($"{Sounds}exit_select_mode");
        EntityGameObjectUtils.SetActive(context.customerSelectionOverlayEntity, false);
        m_SelectionModeEnabled = false;
        foreach (var party in parties)
            RemoveCollider(party, context);
    }

    private sealed class Shared
    {
        public bool IsOn { get; set; }
    }
}
