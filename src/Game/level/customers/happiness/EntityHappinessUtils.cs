namespace Marrowick.Game;

/// <summary>
/// Reads and changes the happiness of a party, which is a percentage stored on the meter's entity. All access must go
/// through this class.
/// </summary>
public static partial class EntityHappinessUtils
{
    /// <summary>Adds a change. All changes within a frame are applied together.</summary>
    /// <param name="root">A party or its table.</param>
    public static void Add(GameEntity root, int amount, GameContext context, bool playAnim)
    {
        if (amount == 0
            || (TutorialVariables.TryGetOverride("DisableHappinessIncrease", out bool isDisabled) && isDisabled)
            || FindHappinessEntityForCustomer(root, context) is not { } meter)
            return;
        meter.ReplaceHappinessChange(amount + PendingChange(meter));
        if (playAnim && amount < 0)
            EntityLowerHappinessUtils.StartMeterAnim(meter);
        else if (playAnim)
            PlayHappinessIncreaseAnim(meter, context);
    }

    public static void SetAtLeast(GameEntity root, float amount, GameContext context, bool playAnim)
    {
        if (FindHappinessEntityForCustomer(root, context) is { } meter)
            Add(root, Math.Max(0, (int)MathF.Ceiling(amount - meter.happiness.currentPercent)), context, playAnim);
    }

    public static float ChangePercent(float currentPercent, float deltaPercent) =>
        Math.Clamp(currentPercent + deltaPercent, 0, GetMaxOverflowPercent());

    public static float GetMaxOverflowPercent() =>
        100 + (StaticConfigController.Instance.GetConstants()?.happinessMeterOverflowPercent ?? 0);

    /// <summary>
    /// Returns whether the entity is a meter. Leaving parties keep their last value, but do not count as the meter of
    /// their table.
    /// </summary>
    public static bool IsHappinessMeter(GameEntity entity) => entity is { hasHappiness: true, hasCustomerParty: false };

    public static GameEntity? FindHappinessEntityForCustomer(GameEntity customerOrStation, GameContext context)
    {
        var root = CustomerUtils.GetLocation(customerOrStation, context) ?? customerOrStation;
        if (GameNodeUtils.FindFirst(root, context, IsHappinessMeter) is { } meter)
            return meter;
        foreach (var other in context.GetGroup(GameMatcher.Happiness).GetEntities())
        {
            if (GetOwner(other, context) == customerOrStation)
                return other;
        }
        return null;
    }

    public static float GetHappinessPercentForCustomer(GameEntity customer, GameContext context, float defaultValue)
    {
        if (customer.hasCoinMeterTarget)
            return 100;
        var holder = customer.hasHappiness ? customer : FindHappinessEntityForCustomer(customer, context);
        return holder is null ? defaultValue : GetPercent(holder);
    }

    /// <summary>Returns the happiness including this frame's changes.</summary>
    public static float GetPercent(GameEntity happinessEntity) =>
        happinessEntity.happiness.currentPercent + PendingChange(happinessEntity);

    public static bool IsUnhappy(GameEntity customer, GameContext context) =>
        GetHappinessPercentForCustomer(customer, context, 0) < 100;

    public static GameEntity? GetOwner(GameEntity meter, GameContext context) =>
        meter.hasOwnerEntity ? context.GetEntityWithId(meter.ownerEntity.ownerEntityId) : null;

    public static GameEntity? GetParentCustomerParty(GameEntity meter, GameContext context) =>
        GetOwner(meter, context) is { hasCustomerParty: true } customer ? customer : null;

    private static float PendingChange(GameEntity meter) =>
        meter.hasHappinessChange ? meter.happinessChange.deltaPercent : 0;
}
