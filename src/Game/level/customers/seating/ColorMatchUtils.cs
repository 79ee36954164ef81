namespace Marrowick.Game;

/// <summary>A party that sits in its own colour, or is served in it, is pleased once.</summary>
public static partial class ColorMatchUtils
{
    private const string MatchSound = "event:/sfx/general_gameplay/color_match_notification";
    private const string SeatedSound = "event:/sfx/general_gameplay/customer_seated";

    public static bool AlwaysColorMatch(GameEntity entity, GameEntity otherEntity) =>
        EntityBoostUtils.HasEffect(entity, BoostEffect.Type.AlwaysColorMatch)
        || EntityBoostUtils.HasEffect(otherEntity, BoostEffect.Type.AlwaysColorMatch);

    /// <param name="entity">A party, or a table with what lies below it.</param>
    /// <param name="otherEntity">Its table, or what is served there.</param>
    public static void CheckColorMatch(GameEntity entity, GameEntity? otherEntity, GameContext context)
    {
        if (otherEntity is not { hasColor: true } || entity.hasConfirmColorMatch)
            return;
        var coloured = GameNodeUtils.FindAlloc(entity, context, ColorUtils.HasColor);
        var matches = AlwaysColorMatch(entity, otherEntity)
            ? coloured
            : coloured.FindAll(
                one => one.color.color != StationColor.kNone && one.color.color == otherEntity.color.color);
        if (matches.Count > 0)
        {
            ConfirmColorMatch(entity, matches, otherEntity, context);
            return;
        }
        var partyColor = ColorUtils.GetCustomerColor(entity, context, ColorUtils.HasColor);
        if (partyColor != StationColor.kNone && otherEntity.hasCustomerStation)
            otherEntity.ReplaceColor(partyColor);
        if (FindMeter(FindRoot(entity, context), context) is { } meter)
            EntityHappinessUtils.PlayHappinessIncreaseAnim(meter, context);
        AudioManager.Instance.PlaySound(SeatedSound, obj: GameEntityLink.GetLinkedGameObject(entity));
    }

    /// <summary>Once for each party, and for each table between two parties.</summary>
    public static void ConfirmColorMatch(
        GameEntity customerPartyEnt, List<GameEntity> colorMatchedEntities, GameEntity otherEntity, GameContext context)
    {
        if (customerPartyEnt.hasConfirmColorMatch)
            return;
        var colorMatched = colorMatchedEntities[0].color.color;
        customerPartyEnt.AddConfirmColorMatch(colorMatched, otherEntity);
        if (StaticConfigController.Instance.GetConstants() is { } constants)
        {
            BriskoPointsUtils.Add(customerPartyEnt, constants.frenzyPointsColorMatch, context);
            EntityHappinessUtils.Add(customerPartyEnt, constants.happinessChangeColorMatch, context, playAnim: false);
        }
        PlayColorMatchAnimation(customerPartyEnt, colorMatched, context);
        AudioManager.Instance.PlaySound(MatchSound, obj: GameEntityLink.GetLinkedGameObject(customerPartyEnt));
        if (LevelStatsUtils.LevelStatsEntity is { levelStats: var stats })
        {
            stats.colorMatches++;
            if (customerPartyEnt.hasCustomerParty)
                stats.colorMatchedPartyIndexes.Add(customerPartyEnt.customerParty.partyIndex);
        }
        CustomerUtils.TryAddColorMatchProjectPoints(customerPartyEnt, context);
    }

    /// <summary>What is broken has no colour.</summary>
    public static void TrySetNoColor(GameEntity stationEntity)
    {
        if (stationEntity is { hasColor: true, color.color: not (StationColor.kNone or StationColor.kAll) })
            stationEntity.ReplaceColor(StationColor.kNone);
    }

    private static GameEntity? FindMeter(GameEntity? root, GameContext context) =>
        GameNodeUtils.FindFirst(root, context, EntityHappinessUtils.IsHappinessMeter);

    /// <summary>The table, or what stands for it.</summary>
    private static GameEntity? FindRoot(GameEntity entity, GameContext context) =>
        GameNodeUtils.FindInParents(entity, context, ColorUtils.HasColor);
}
