namespace Marrowick.Game;

/// <summary>Colour matches: a party becomes happier once when it sits in its own colour or is served in it.</summary>
public static partial class ColorMatchUtils
{
    private const string MatchSound = "event:/sfx/general_gameplay/color_match_notification";
    private const string SeatedSound = "event:/sfx/general_gameplay/customer_seated";

    public static bool AlwaysColorMatch(GameEntity entity, GameEntity otherEntity) =>
        EntityBoostUtils.HasEffect(entity, BoostEffect.Type.AlwaysColorMatch)
        || EntityBoostUtils.HasEffect(otherEntity, BoostEffect.Type.AlwaysColorMatch);

    /// <param name="entity">A party, or a table with its descendants.</param>
    /// <param name="otherEntity">The party's table, or what is served there.</param>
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
        // A guest who sits where she likes never showed a colour.
        if (partyColor != StationColor.kNone && otherEntity.hasCustomerStation && !entity.isAutoOccupyAbility)
        {
            ExplainNewColor(context);
            otherEntity.ReplaceColor(partyColor);
        }
        // Nothing but a sound: hearts would look like those for a match.
        AudioManager.Instance.PlaySound(SeatedSound, obj: GameEntityLink.GetLinkedGameObject(entity));
    }

    /// <summary>Rewards the match, at most once per party and once per table until the next party.</summary>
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

    /// <summary>Removes the station's colour. Used for broken stations.</summary>
    public static void TrySetNoColor(GameEntity stationEntity)
    {
        if (stationEntity is { hasColor: true, color.color: not (StationColor.kNone or StationColor.kAll) })
            stationEntity.ReplaceColor(StationColor.kNone);
    }

    /// <summary>Lets the cook explain once in each run of the game that a table takes on the colour of its guests.</summary>
    private static void ExplainNewColor(GameContext context)
    {
        const string remark = "HelperNewColor";
        if (TutorialManager.Instance.ActiveTutorial is { } lesson)
        {
            // Only the first lesson says so itself. The cook is silent in all of them.
            if (lesson.Data.tutorialConfig.tutorialName == TutorialUtils.TutorialName_FirstOrder)
                SpeechBubbleSystem.TreatAsSaid(remark);
        }
        else if (!SpeechBubbleSystem.HasBeenSaid(remark) && !CustomerStationUtils.DoGuestsSeatThemselves(context))
            // Players are at other tables before they look at this one.
            HelperUtils.AddSpeechBubble(context, remark, layoutAnimSuffix: HelperUtils.Staying);
    }

    private static GameEntity? FindMeter(GameEntity? root, GameContext context) =>
        GameNodeUtils.FindFirst(root, context, EntityHappinessUtils.IsHappinessMeter);

    /// <summary>Returns the nearest ancestor with a colour.</summary>
    private static GameEntity? FindRoot(GameEntity entity, GameContext context) =>
        GameNodeUtils.FindInParents(entity, context, ColorUtils.HasColor);
}
