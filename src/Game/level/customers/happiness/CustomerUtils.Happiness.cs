/*
 * Creates a party's happiness meter, shows or hides it, tints it and removes it, and supplies the
 * numbers for its decay. The meter is an entity of its own that stores the percentage and the
 * decay time and refers to the party by owner id. AddHappyMeterForCustomer sets it up, and later
 * calls find it through the party's station or the party itself. Parties with a coin meter get
 * none.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Happiness meter of a party, from its arrival to its farewell.</summary>
public static partial class CustomerUtils
{
    private const float DefaultHappinessPercent = 60;
    private const float DefaultHappinessDecaySeconds = 60;
    private const float BriskoTintAmount = 0.9f;

    private static readonly Colour s_BriskoTint = new(1, 0, 1, 1);

    public static bool IsCustomerHappinessMeterLocation(GameEntity entity) =>
        GameEntityTagUtils.HasTag(entity, GameEntityTag.CustomerHappinessMeterLocation);

    /// <returns>Null for a party with a coin meter.</returns>
    public static GameEntity? AddHappyMeterForCustomer(
        HappinessBoostUtils boostUtils, GameEntity? customer, GameEntity locationRoot, GameContext context)
    {
        if (customer is null || CustomerPartyUtils.GetPartyConfig(customer) is not { } party)
        {
            DebugUtils.LogError(customer is null
                ? $"AddHappyMeterForCustomer: Expected customer was defined. locationRoot={locationRoot}"
                : "AddHappyMeterForCustomer: Expected party was defined. "
                    + $"parties={DataUtils.ToString(CustomerPartyUtils.Parties)} locationRoot={locationRoot}");
            return null;
        }
        if (customer.hasCoinMeterTarget)
            return null;
        var meter = context.CreateEntity();
        // Comes before the tint, which needs the renderer of the view.
        EntityAssetPoolerUtils.View(meter, CustomerStationUtils.GetCustomerHappinessMeterPath());
        // Lets EntityHappinessUtils get from the meter to its party, and find the meter by its
        // owner if it is not below the searched node.
        meter.ReplaceOwnerEntity(customer.id.value);
        meter.ReplaceHappiness(GetStartingHappinessPercent(party, boostUtils), newIsVisible: true);
        meter.ReplaceHappinessDegrade(MinHappinessDecayInSeconds(party));
        TintInBriskoMode(meter);
        var location = GameNodeUtils.FindFirst(locationRoot, context, IsCustomerHappinessMeterLocation);
        // Falls back to the party itself, keeping the position, if the root has no marked
        // location.
        EntityGameObjectUtils.AddChild(location ?? customer, meter, context, isResetPosition: location is not null);
        return meter;
    }

    /// <summary>
    /// A configured happiness below 1 counts as not set and gives 60. The boost is added on top
    /// without a limit: 95 with a boost of 10 starts at 105.
    /// </summary>
    public static float GetStartingHappinessPercent(Party? party, HappinessBoostUtils boostUtils) =>
        (party is { happiness: >= 1 } ? party.happiness : DefaultHappinessPercent)
        + boostUtils.InitialHappinessLevelIncrease;

    /// <summary>Returns how long a full meter lasts.</summary>
    public static float MinHappinessDecayInSeconds(Party? party) =>
        party?.happinessDecayInMilliseconds / 1000f ?? DefaultHappinessDecaySeconds;

    /// <summary>
    /// The factors multiply: 0.5 for waiting in line and 2 for the party give 1, times the
    /// tutorial's variable, which is a factor despite its name. A variable of 0 makes the whole
    /// modifier 0.
    /// </summary>
    public static float GetHappinessDecayModifier(GameEntity? customer) => customer is null
        ? 1
        : (IsInLineState(customer) ? LevelSelectionController.Instance.GetSelectedInQueueHappinessDecayModifier() : 1)
            * (customer.hasHappinessDecayMultiplier ? customer.happinessDecayMultiplier.value : 1)
            * TutorialState.GetStateVariableValue<float>("HappinessDecayPercent");

    /// <summary>
    /// Uses IsHappinessMeter because a leaving party also has a happiness component, which must not
    /// be taken for the table's meter.
    /// </summary>
    public static GameEntity? GetHappinessEntity(GameEntity customer, GameContext context) => GameNodeUtils.FindFirst(
        CustomerStationUtils.GetStationElseThis(customer, context), context, EntityHappinessUtils.IsHappinessMeter);

    /// <summary>Removes the meter from the party's table. In the line, the meter belongs to the party itself.</summary>
    public static void TryRemoveCustomerHappiness(GameEntity customer, GameContext context)
    {
        foreach (var meter in GameNodeUtils.FindAlloc(GetLocation(customer, context), context, e => e.hasHappinessFill))
            EntityAssetPoolerUtils.Remove(meter);
    }

    public static void SetHappyMeterVisibilityForCustomer(GameEntity meter, bool visible)
    {
        var view = GameEntityLink.GetLinkedGameObject(meter);
        // Without a view nothing is changed, not even the stored visibility.
        if (view == null)
            return;
        foreach (var renderer in view.FindAllBelow<SpriteRenderer>(withInactive: true))
            renderer.IsEnabled = visible;
        // Keeps the percentage and stores the visibility, which UpdateHappinessTick checks before
        // it draws.
        meter.ReplaceHappiness(meter.happiness.currentPercent, visible);
        if (visible)
            TintInBriskoMode(meter);
        else
            view.FindAllBelow<FlashAnimController>(withInactive: true)
                .ForEach(effect => effect.SceneObject.IsActive = false);
    }

    /// <param name="optionalTweenTime">Seconds.</param>
    public static void SetHappinessMeterTintColor(
        GameEntity meter, Colour tintColor, float tintAmount, float optionalTweenTime = 0)
    {
        if (!meter.hasHappinessFill || meter.happinessFill.renderer == null)
            return;
        var material = meter.happinessFill.renderer.OwnMaterial;
        // The colour changes at once. Only its strength is tweened, so a tint fades in and out
        // without passing through other colours.
        material.Set("_TintColor", tintColor);
        if (optionalTweenTime > 0)
            material.TweenNumber("_TintAmount", tintAmount, optionalTweenTime);
        else
            material.Set("_TintAmount", tintAmount);
    }

    /// <summary>
    /// Sets the current tint, which shows that guests do not lose patience now. In restaurants they always do. Needed for
    /// every new meter, since pooled ones keep the tint of their last party.
    /// </summary>
    /// <param name="seconds">Duration of the colour change.</param>
    internal static void TintInBriskoMode(GameEntity meter, float seconds = 0) => SetHappinessMeterTintColor(
        meter, s_BriskoTint, BriskoModeUtils.IsFrenzyEnabledInCookingLevel() ? BriskoTintAmount : 0, seconds);
}
