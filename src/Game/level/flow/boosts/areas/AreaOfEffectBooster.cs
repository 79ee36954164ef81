/*
 * Builds areas from abilities, shows them and keeps the boost lists of targets in step with them.
 * Create finds the effect type for an ability, lets CreateArea read the venue's values, then
 * scales and displays the result. Afterwards the TryChange methods only compare, while the Toggle
 * methods update the list. No record of who is inside is kept here: a target counts as inside an
 * area when its list contains that area's boost. Only areas passed in are compared, so whoever
 * removes an area must also deal with the boosts it gave.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Areas of effect: circles around a guest's table with a boost that applies to everything inside.</summary>
public sealed class AreaOfEffectBooster : ASingleton<AreaOfEffectBooster>
{
    private const float FeetToCenter = 0.3125f;

    /// <summary>
    /// A new area ability needs an entry here and a matching case in CreateArea; without either,
    /// Create returns null.
    /// </summary>
    private static readonly BoostEffectLink[] s_EffectLinks =
    [
        new(typeof(PimsySpeedMultiplierAbility), BoostEffect.Type.PimsyPathSpeedPercentModifier),
        new(typeof(LowerCustomerSpeedAbility), BoostEffect.Type.SetCustomerSpeedPercent),
        new(typeof(LowerHappinessAbility), BoostEffect.Type.SetHappinessPercent),
    ];

    /// <returns>Null when the ability has no area effect here.</returns>
    public AreaOfEffectBoostComponent? CreateArea(
        CharacterAbility ability, BoostEffect.Type effectType, int venueId)
    {
        switch (ability)
        {
            case LowerHappinessAbility happiness when effectType == BoostEffect.Type.SetHappinessPercent:
                var mood = happiness.GetVenueOverride(venueId);
                // The ability states how much happiness is lowered, so the sign is turned round
                // for the boost. A percent of -20 gives a boost of 20 that is applied once and
                // flung; 15 gives a lasting boost of -15.
                var cheersUp = mood.percent < 0;
                return mood.percent == 0
                    ? null
                    : new()
                    {
                        radius2D = mood.radius, boost = new Boost(effectType, -mood.percent), instant = cheersUp,
                        flingsProjectile = cheersUp,
                    };
            case LowerCustomerSpeedAbility speed when effectType == BoostEffect.Type.SetCustomerSpeedPercent:
                var pace = speed.GetVenueOverride(venueId);
                return new() { radius2D = pace.radius, boost = new Boost(effectType, pace.percent) };
            case PimsySpeedMultiplierAbility avatar when effectType == BoostEffect.Type.PimsyPathSpeedPercentModifier:
                var step = avatar.GetVenueOverride(venueId);
                // The multiplier becomes a whole percentage, so 1.25 is stored as 125.
                return new()
                {
                    radius2D = step.radius, boost = new Boost(effectType, (int)MathF.Round(step.multiplier * 100)),
                    willPauseInActivitySpace = true,
                };
            default:
                return null;
        }
    }

    /// <param name="source">Centre of the area. If null, the area is not shown.</param>
    public AreaOfEffectBoostComponent? Create(
        CharacterAbility? ability, int venueId, Transform? source, bool offsetsSourceFromFeetToCenter)
    {
        var type = BoostEffect.Type.Unknown;
        if (ability is null || !BoostEffectLink.TryFindEffectType(ability.GetType(), s_EffectLinks, ref type))
            return null;
        var area = CreateArea(ability, type, venueId);
        // Without a source the area is returned unscaled and nothing is displayed, which lets
        // AbilityHasEffect use Create as a mere test.
        if (area is null || source == null)
            return area;
        area.source = source;
        area.offsetsSourceFromFeetToCenter = offsetsSourceFromFeetToCenter;
        // The configured radius is relative to the source: 2 at a scale of 1.5 becomes 3.
        area.radius2D *= source.Scale.Y;
        // Guests who cheer up others do so once, with flying hearts.
        area.depthSortsRelativeToSource = type == BoostEffect.Type.SetHappinessPercent && !area.instant;
        // Only lasting mood effects and the Pimsy speed effect get a prefab. Other areas work
        // without being visible, as TryDisplay and TryHide do nothing for them.
        if (area.depthSortsRelativeToSource)
            area.sourceApplyingPrefab = new LazyPooledPrefab { Path = AssetInBundle.kCharacterQuillanAntiHappyPath };
        else if (type == BoostEffect.Type.PimsyPathSpeedPercentModifier)
            area.sourceApplyingPrefab = new LazyPooledPrefab { Path = AssetInBundle.kLoopRing };
        TryDisplay(area);
        return area;
    }

    /// <param name="requiresContinuousEffect">True to ignore effects that are applied only once.</param>
    public bool AbilityHasEffect(CharacterAbility ability, int venueId, bool requiresContinuousEffect) =>
        Create(ability, venueId, source: null, offsetsSourceFromFeetToCenter: false) is { } area
        && !(requiresContinuousEffect && area.instant);

    public void TryDisplay(AreaOfEffectBoostComponent area)
    {
        if (area.sourceApplyingPrefab is not { } shown || area.source == null)
            return;
        var place = area.source.Position;
        place.Y += area.offsetsSourceFromFeetToCenter ? FeetToCenter : 0;
        // The first case stays at a fixed distance from the source's own depth. The second
        // squeezes depths into a narrow band but keeps their order: 0 becomes 2.2 and 512 becomes
        // 2.7.
        place.Z = area.depthSortsRelativeToSource ? place.Z - 0.2f : place.Z / 1024 + 2.2f;
        // The prefab is scaled to the diameter, hence twice the radius.
        shown.SetPositionAndScale(place, 2 * area.radius2D);
    }

    public void TryHide(AreaOfEffectBoostComponent area) => area.sourceApplyingPrefab?.PutInPool();

    /// <summary>
    /// This only puts the visual back in its pool. The component stays on its entity until the
    /// caller removes it.
    /// </summary>
    public void Destroy(AreaOfEffectBoostComponent area) => TryHide(area);

    /// <summary>Returns whether the target is inside the area or on its edge.</summary>
    public bool InRange(AreaOfEffectBoostComponent area, Transform? target) =>
        target != null && area.source != null
        && Vector2.DistanceSquared(target.Position.AsVector2(), area.source.Position.AsVector2())
            <= area.radius2D * area.radius2D
        && !SceneNodeView.IsChildOf(target, area.excludedRoots);

    /// <summary>Returns whether the target has entered or left the area since its boosts were last updated.</summary>
    public bool TryChangeSource(Transform? target, List<Boost>? targetBoosts, AreaOfEffectBoostComponent area) =>
        InRange(area, target) != (targetBoosts?.Contains(area.boost!) ?? false);

    /// <summary>
    /// Stops at the first area whose state differs and changes nothing, so it suits the filters of
    /// reactive systems.
    /// </summary>
    public bool TryChangeSources(
        Transform? target, List<Boost>? targetBoosts, List<AreaOfEffectBoostComponent> areas)
    {
        foreach (var area in areas)
        {
            if (TryChangeSource(target, targetBoosts, area))
                return true;
        }
        return false;
    }

    /// <returns>Whether anything has changed.</returns>
    public bool ToggleChangedSource(
        Transform? target, ref List<Boost>? targetBoosts, AreaOfEffectBoostComponent area)
    {
        if (!TryChangeSource(target, targetBoosts, area))
            return false;
        // The list may be created here, so the caller has to store the one it gets back through
        // the ref parameter.
        targetBoosts ??= [];
        // Range and list are known to disagree at this point. If the boost can be removed, the
        // target has left the area; if not, it has just entered.
        if (!targetBoosts.Remove(area.boost!))
            targetBoosts.Add(area.boost!);
        return true;
    }

    public bool ToggleChangedSources(
        Transform? target, ref List<Boost>? targetBoosts, List<AreaOfEffectBoostComponent> areas)
    {
        var hasChanged = false;
        // The non-short-circuiting operator matters: with || the areas after the first change
        // would not be toggled.
        foreach (var area in areas)
            hasChanged |= ToggleChangedSource(target, ref targetBoosts, area);
        return hasChanged;
    }
}
