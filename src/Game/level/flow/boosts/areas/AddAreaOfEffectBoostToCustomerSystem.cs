/*
 * Turns the abilities of a seated party into area components on its members. A derived class picks
 * the event and an extra condition, and Filter lets through parties that have no area yet but do
 * have an ability with an effect in this venue. Execute pairs member entities with configured
 * guests; AddAreas then has AreaOfEffectBooster build each area and EntityAreaOfEffectBooster
 * attach it.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Base of systems that create the area of effect of a guest's abilities when the guest sits down. Derived classes
/// define the trigger.
/// </summary>
public abstract class AddAreaOfEffectBoostToCustomerSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    private readonly Group<GameEntity> m_Sources =
        contexts.game.GetGroup(GameEntityTagMatcher.AllOf(GameEntityTag.AreaOfEffectSource));

    private static int VenueId => Math.Max(LevelSelectionController.Instance.GetSelectedVenueId(), 0);

    protected abstract bool FiltersTriggeringEntity(GameEntity entity);

    /// <summary>Returns whether to ignore effects that are applied only once.</summary>
    protected abstract bool FiltersContinuousEffect();

    protected abstract Trigger<GameEntity> GetTriggerOnEvent();

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GetTriggerOnEvent());

    /// <summary>
    /// The child check keeps a party from getting its areas twice. HasAreaAbility can only succeed
    /// if the party config exists, which Execute relies on.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        entity.hasCustomerParty
        && FiltersTriggeringEntity(entity)
        && CustomerUtils.IsInSeatedState(entity)
        && !GameNodeUtils.FoundAny(entity, m_Context, static child => child.hasAreaOfEffectBoost)
        && HasAreaAbility(entity);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        var members = ListPool<GameEntity>.SharedInstance.Take();
        foreach (var customer in entities)
        {
            members.Clear();
            CustomerUtils.FindMemberEntities(customer, m_Context, members);
            // Zip pairs by position and stops at the shorter list, so the member entities must
            // come in the order of the configured guests.
            var guests = CustomerPartyUtils.GetPartyConfig(customer)!.members;
            foreach (var (member, guest) in members.Zip(guests))
                AddAreas(member, CharacterDataUtils.GetCharacterAbilities(guest.characterId));
        }
        ListPool<GameEntity>.SharedInstance.Return(members);
    }

    private bool HasAreaAbility(GameEntity customer)
    {
        foreach (var member in CustomerPartyUtils.GetPartyConfig(customer)?.members ?? [])
        {
            foreach (var ability in CharacterDataUtils.GetCharacterAbilities(member.characterId))
            {
                if (AreaOfEffectBooster.Instance.AbilityHasEffect(ability, VenueId, FiltersContinuousEffect()))
                    return true;
            }
        }
        return false;
    }

    private void AddAreas(GameEntity member, CharacterAbility[] abilities)
    {
        var station = CustomerStationUtils.GetStation(member, m_Context);
        // A guest at a station uses the area source that belongs to the same station; without a
        // station or such a source, the guest's own transform serves.
        var position = station is null
            ? member
            : Array.Find(
                m_Sources.GetEntities(), source => CustomerStationUtils.GetStation(source, m_Context) == station)
                ?? member;
        var place = GameEntityLink.GetLinkedTransform(position);
        if (place == null)
            return;
        // The size of the area must not depend on that of the guest.
        var scale = place.LocalScale;
        // Create multiplies the radius by the scale of this transform, so the local scale stays at
        // 1 until all areas are built.
        place.LocalScale = System.Numerics.Vector3.One;
        foreach (var ability in abilities)
        {
            var area = AreaOfEffectBooster.Instance.Create(
                ability, VenueId, place, offsetsSourceFromFeetToCenter: position == member);
            // Abilities without an area give null, which is ignored. The first area wins: a later
            // one for the same member is destroyed.
            EntityAreaOfEffectBooster.Instance.AddAreaExcludingStation(member, area, m_Context);
        }
        place.LocalScale = scale;
    }
}
