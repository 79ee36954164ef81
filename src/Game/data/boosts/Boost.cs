/*
 * Holds a boost's effects and answers questions about them, for a single boost or for a collection
 * that the caller passes in. GetEffect and GetEffects let an effect for the venue itself replace
 * one for all venues, and GetExtremeValue builds on GetEffect. HasEffect and GetBoostWithEffect
 * ignore venues, so a match there does not mean that the effect applies where the player is. The
 * static queries treat a null collection as having no boosts.
 */
namespace Marrowick.Game;

/// <summary>Item that the player can take into a level, where it changes the rules.</summary>
public sealed class Boost : ObjectWithIntIdAssets, IConsumableInLevel, ILocalizable
{
    public static readonly Func<DictParser, Boost> Parse = parser => new(parser);

    public readonly string name = "";
    public readonly string locIdName;
    public readonly string locIdDescription = "";
    public readonly int venueId;

    /// <summary>Bought and used during a level, not taken along.</summary>
    public readonly bool isMicro;
    public readonly int unlockVenueId;
    public readonly int unlockChapterId;
    public readonly int unlockLevelId;
    public readonly BoostEffect[] effects;

    /// <summary>Creates a boost with a single effect for all venues, which is not part of the configuration.</summary>
    public Boost(BoostEffect.Type effectType, int value) : base(-1, null)
    {
        // The fields not set here keep their defaults: isMicro is false and the unlock ids are 0.
        // As the effect applies to all venues, ConsumableInLevelIntro returns true for any venue.
        locIdName = effectType.ToString();
        effects = [new BoostEffect(effectType, value)];
    }

    private Boost(DictParser parser) : base(parser.GetInt("id"), parser.GetAssets())
    {
        name = parser.GetString("name");
        locIdName = parser.GetString("locIdName");
        locIdDescription = parser.GetString("locIdDescription");
        effects = parser.GetParsedObjects("effects", BoostEffect.Parse);
        venueId = parser.GetInt("venueId");
        isMicro = parser.GetBool("isMicro");
        unlockVenueId = parser.GetOptInt("unlockVenueId", 0);
        unlockChapterId = parser.GetOptInt("unlockChapterId", 0);
        unlockLevelId = parser.GetOptInt("unlockLevelId", 0);
    }

    public string LocIdName => locIdName;
    public string LocIdDescription => locIdDescription;
    public ChapterPath UnlockChapterPath => new(unlockVenueId, unlockChapterId);
    public LevelPath UnlockLevelPath => new(unlockVenueId, unlockChapterId, unlockLevelId);

    public static bool HasEffect(IEnumerable<Boost>? boosts, BoostEffect.Type type) =>
        GetBoostWithEffect(boosts, type) != null;

    /// <summary>
    /// Takes the first match in the collection's order, even if a later boost has a larger value.
    /// </summary>
    public static Boost? GetBoostWithEffect(IEnumerable<Boost>? boosts, BoostEffect.Type type) =>
        boosts?.FirstOrDefault(boost => boost.HasEffect(type));

    // Called in every frame of a level: plain loops avoid garbage.
    public static bool AnyEffectHasPositiveValue(IEnumerable<Boost>? boosts, BoostEffect.Type type, int venueId)
    {
        foreach (var boost in boosts ?? [])
        {
            foreach (var effect in boost.effects)
            {
                // Looks at each effect by itself, without the precedence of GetEffect. With 5 for
                // all venues and 0 for this venue the result is true, although GetEffect would
                // return the effect with 0.
                if (effect.type == type && effect.HasPositiveValue(venueId))
                    return true;
            }
        }
        return false;
    }

    /// <summary>
    /// Returns the largest value, or the smallest if all are below the centre. Returns the centre without any values.
    /// </summary>
    public static int GetExtremeValue(
        IEnumerable<Boost>? boosts, BoostEffect.Type type, int venueId, int centerPercent)
    {
        // The start values are crossed on purpose: smallest stays above largest until a first
        // value arrives, which is how the check after the loop recognises that nothing was found.
        var (smallest, largest) = (int.MaxValue, int.MinValue);
        foreach (var boost in boosts ?? [])
        {
            if (boost.GetEffect(type, venueId) is not { } effect)
                continue;
            // GetEffect returns effects that apply to this venue, so GetValue gives the stored
            // value here and not its 0 for other venues.
            smallest = Math.Min(smallest, effect.GetValue(venueId));
            largest = Math.Max(largest, effect.GetValue(venueId));
        }
        if (smallest > largest)
            return centerPercent;
        // With a centre of 100, the values 80 and 120 give 120, and 50 and 80 give 50. A value
        // equal to the centre is not below it, so 50 and 100 give 100.
        return largest < centerPercent ? smallest : largest;
    }

    /// <summary>
    /// Turns the percentage into a factor, so 150 becomes 1.5.
    /// </summary>
    public static float GetExtremeFraction(
        IEnumerable<Boost>? boosts, BoostEffect.Type type, int venueId, int centerPercent) =>
        GetExtremeValue(boosts, type, venueId, centerPercent) * 0.01f;

    public bool HasEffect(BoostEffect.Type type) => effects.Any(effect => effect.type == type);

    public bool HasAnyEffect(IEnumerable<BoostEffect.Type> types) => types.Any(HasEffect);

    /// <summary>
    /// Returns one effect of each type. Effects for this venue take precedence over those for all venues.
    /// </summary>
    public List<BoostEffect> GetEffects(int venueId)
    {
        var found = new List<BoostEffect>();
        foreach (var effect in effects)
        {
            if (!effect.HasValue(venueId))
                continue;
            // Replacing in place keeps the position of the type's first effect. Once an effect for
            // this venue is stored, later ones of its type are ignored; until then each later one
            // replaces the stored one.
            var known = found.FindIndex(other => other.type == effect.type);
            if (known < 0)
                found.Add(effect);
            else if (found[known].venue != venueId)
                found[known] = effect;
        }
        return found;
    }

    public BoostEffect? GetEffect(BoostEffect.Type type, int venueId)
    {
        // Only a fallback, because an effect for this venue may still follow. Among several for
        // all venues the last wins, and among several for this venue the first, which matches
        // GetEffects.
        BoostEffect? forAllVenues = null;
        foreach (var effect in effects)
        {
            if (effect.type != type)
                continue;
            if (effect.venue == venueId)
                return effect;
            if (effect.venue == BoostEffect.kAllVenuesId)
                forAllVenues = effect;
        }
        return forAllVenues;
    }

    /// <summary>
    /// Asks whether an effect applies to the venue, not whether its value differs from 0.
    /// </summary>
    public bool HasEffects(int venueId) => effects.Any(effect => effect.HasValue(venueId));

    public bool ConsumableInLevelIntro(int venueId) => !isMicro && HasEffects(venueId);

    public AwardableItemType GetAwardableType() => AwardableItemType.Boost;

    public override string ToString() => locIdName != ""
        ? $"Boost(id={id}, {locIdName})"
        : $"Boost(id={id}, effects={string.Join<BoostEffect>(", ", effects)})";
}
