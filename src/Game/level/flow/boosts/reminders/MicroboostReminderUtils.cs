namespace Marrowick.Game;

/// <summary>
/// Reminders that highlight a boost's button when it would help. While a reminder's entity exists, the reminder is
/// active or cooling down.
/// </summary>
public static class MicroboostReminderUtils
{
    // Boosts that have reminders.
    internal const int HappinessBoostId = 4;
    internal const int HelperBoostId = 5;
    internal const int JetpackBoostId = 6;

    private const float AlmostOver = 0.01f;

    public static bool IsMicroboostReminderActiveOrOnCooldown(
        int boostRefId, IReadOnlyCollection<GameEntity> reminderEntities) =>
        GetActiveReminderEntity(boostRefId, reminderEntities) is not null;

    public static GameEntity? GetActiveReminderEntity(
        int boostRefId, IReadOnlyCollection<GameEntity> reminderEntities) =>
        reminderEntities.FirstOrDefault(entity =>
            entity.hasMicroboostReminderActive && entity.microboostReminderActive.boostRefId == boostRefId);

    public static PurchasableComponentView? GetViewForMicroboost(
        int boostRefId, IReadOnlyCollection<GameEntity> purchasableEntities)
    {
        foreach (var entity in purchasableEntities)
        {
            if (entity is not { hasPurchasable: true, purchasable.item: { } item } || item.refId != boostRefId)
                continue;
            var view = GameEntityLink.GetLinkedMonoBehaviour<PurchasableComponentView>(entity);
            if (view != null)
                return view;
        }
        return null;
    }

    /// <summary>Explains the newest boost that the player has but does not know yet.</summary>
    public static bool TryIntroduceOne(IEnumerable<GameEntity> purchasableEntities) =>
        !TutorialManager.Instance.InTutorialMode
        && purchasableEntities
            .OrderByDescending(static entity => entity.purchasable.item?.refId)
            .Select(GameEntityLink.GetLinkedMonoBehaviour<PurchasableComponentView>)
            .Any(static view => view != null && view.TryIntroduce());

    /// <summary>Shows the reminder. If the button is disabled, nothing happens until the next trigger.</summary>
    public static void TryPlayReminder(
        int boostRefId, int maxDurationMilliseconds, int cooldownMilliseconds,
        IReadOnlyCollection<GameEntity> purchasableEntities, GameContext context)
    {
        var view = GetViewForMicroboost(boostRefId, purchasableEntities);
        if (view != null && view.TryPlayReminderAnimation())
            CreateReminderActiveEntity(boostRefId, maxDurationMilliseconds, cooldownMilliseconds, context);
    }

    /// <param name="maxDurationMilliseconds">0 to show it until it is ended.</param>
    public static void CreateReminderActiveEntity(
        int boostRefId, int maxDurationMilliseconds, int cooldownMilliseconds, GameContext context)
    {
        var reminder = context.CreateEntity();
        reminder.AddMicroboostReminderActive(boostRefId, cooldownMilliseconds, false);
        if (maxDurationMilliseconds > 0)
            reminder.AddCountdown(maxDurationMilliseconds / 1000f);
    }

    /// <summary>Ends the reminder in the next frame.</summary>
    public static void EndActiveReminderCountdown(GameEntity? activeReminderEntity)
    {
        if (activeReminderEntity is not { hasMicroboostReminderActive: true, microboostReminderActive.isCoolingDown: false }
            || activeReminderEntity is { hasCountdown: true, countdown.totalTime: < AlmostOver })
            return;
        activeReminderEntity.ReplaceCountdown(0);
        activeReminderEntity.ReplaceTimeRemaining(0);
    }
}
