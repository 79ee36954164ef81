using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Remembers that the bell could not swap the first two parties. Who clicks on a table right after it expects to seat the
/// second one.
/// </summary>
public static class RefusedSwap
{
    /// <summary>Maximum seconds between clicks that belong together.</summary>
    private const float Moment = 4;

    /// <summary>Says why the first party stays in front, and remembers it for the next click on a table.</summary>
    public static void Answer(GameEntity? first, GameContext context)
    {
        GameState.Of<Memory>().Time = Runtime.Clock.GameTime;
        Explain(first, context);
    }

    /// <summary>Call when the bell has swapped the parties after all.</summary>
    public static void Forget() => GameState.Of<Memory>().Time = double.NegativeInfinity;

    /// <summary>
    /// Tells the player that the first party is still in front, if a table suits only the second one and another is free. The
    /// next click on it seats the first party.
    /// </summary>
    /// <returns>Whether the first party has to stay in line.</returns>
    public static bool TryRefuseTable(GameEntity table, GameEntity first, GameContext context)
    {
        var isRecent = Runtime.Clock.GameTime < GameState.Of<Memory>().Time + Moment;
        Forget();
        if (!isRecent || SuitsAnyOf(table, first) || !SuitsAnyOf(table, Array.Find(
            context.GetGroup(GameMatcher.CustomerParty).GetEntities(),
            static party => CustomerUtils.HasCustomerState(party, CustomerState.ReadyToSwap)))
            || TableChoice.FindFor(first).All(free => free == table))
            return false;
        table.ReplaceNotifyStationStatus(StationStatusNotification.ActionDenied);
        Explain(first, context);
        return true;
    }

    private static void Explain(GameEntity? first, GameContext context)
    {
        if (first is not { isCutsInLine: true })
        {
            HelperUtils.AddSpeechBubble(context, "HelperNobodyToSwap");
            return;
        }
        first.ReplaceCustomerAnimationOverride(CustomerAnimationOverrideType.RefuseSwap, null);
        SpeechBubbleUtils.Add(context, ReactionType.Customer, "CustomerCutsInLine", first.id.value);
    }

    private static bool SuitsAnyOf(GameEntity table, GameEntity? party) =>
        TableChoice.FindColourFor(table, party) != StationColor.kNone;

    private sealed class Memory
    {
        public double Time { get; set; } = double.NegativeInfinity;
    }
}
