using System.Text.Json.Nodes;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Remarks of guests and the cook during a shift. Their texts are "Speech:REACTION"; a venue with its own version uses
/// "Speech:ID:REACTION".
/// </summary>
internal static class SpeechLines
{
    /// <summary>
    /// Answers to a click: always given, and only until the next action. The pause ignores double clicks.
    /// </summary>
    private static readonly string[] s_Answers =
    [
        "HelperTapCustomerStation", "HelperPickUpIngredient", "HelperAlreadyMade", "HelperOrderedAsItIs",
        "HelperBoostNoOrders", "HelperBoostClearCounter",
        "HelperDontThrowAway", "HelperNotReady", "HelperChangesOnRack", "HelperNobodyToSeat", "HelperNobodyLeftToSeat",
        "HelperNoFreeTable",
        "HelperStillChoosing", "HelperStillBusy", "HelperBringOrder", "HelperEmptyHands",
        "HelperOpensLater", "HelperOpensInLevel", "HelperNotNeeded", "HelperStandEmpty", "HelperStandFull",
        "HelperRackEmpty", "HelperNobodyToSwap", "HelperServesHimself",
        "HelperNothingOrdered", "HelperNothingMade", "HelperNothingFits", "HelperOneMoreToDiscard",
        "HelperFlameMeter", "HelperFlameMeterBySpeed", "HelperClickFood",
        // What a recipe lacks, or already has.
        "Cooking:MissingModStep", "Cooking:MissingRecipeStep:supply:1014:name",
        "Cooking:MissingRecipeStep:supply:1021:name", "Cooking:MissingRecipeStep:supply:1025:name",
        "Cooking:SameSupplyExists:supply:1002:name", "Cooking:SameSupplyExists:supply:1003:name",
        "Cooking:SameSupplyExists:supply:1005:name", "Cooking:SameSupplyExists:supply:1006:name",
        "Cooking:SameSupplyExists:supply:1008:name", "Cooking:SameSupplyExists:supply:1015:name",
        "Cooking:SameSupplyExists:supply:1016:name", "Cooking:SameSupplyExists:supply:1018:name",
        "Cooking:SameSupplyExists:supply:1027:name", "Cooking:SameSupplyExists:supply:1028:name",
    ];

    /// <summary>Requests of guests, until somebody comes to them, and of the cook.</summary>
    private static readonly string[] s_Requests =
    [
        "IdleReminderTapOnStation", "IdleReminderServeMe", "IdleReminderTakeOrder", "IdleReminderCleanRoom",
        "HandsFullReminderDiscardItem",
    ];

    /// <summary>Hints are always given, small talk only now and then. Pauses are milliseconds.</summary>
    private static readonly (int Priority, int Percent, int Pause, string[] Reactions)[] s_Lines =
    [
        (0, 100, 1000, s_Answers),
        (0, 100, 5000, s_Requests),
        (0, 100, 5000, ["HelperOrderWrongStep", "CustomerNeedLargeStation", "CustomerInexactDelivery"]),
        // Also said without a click: then they have to outlast those that follow.
        (0, 100, 1000, ["HelperPotInHand", "HelperPlaceTaken"]),
        // The first one of all says it both in line and at the table.
        (0, 100, 0, ["CustomerNoNeighbours"]),
        // Answers the bell, and again a click on a table right after it.
        (0, 100, 0, ["CustomerCutsInLine"]),
        (0, 100, 1000, ["CustomerPassesOthers"]),
        (0, 100, 1000, ["CustomerOrderComesFirst"]),
        // Once in a shift is enough.
        (0, 100, 600000,
        [
            "HelperTableBroken", "HelperBurnt", "CustomerChoosesPlace", "HelperSlowsDown",
            "HelperOrdersUntilFull", "HelperMorePoints", "CustomerEitherColor",
            "HelperWindowTable", "HelperSpoilsMoods", "HelperLiftsMoods", "HelperOrdersFrozen",
        ]),
        (0, 100, 5000, ["HelperLevelEnding"]),
        // Each boost has its own text.
        (0, 100, 0, ["HelperBoostEffect"]),
        (1, 100, 600000, ["HelperNewColor", "HelperPearl", "HelperCleanAhead", "HelperSmallHeart"]),
        // Follows when the colour has been explained.
        (2, 100, 600000, ["HelperFlamesHelp"]),
        (2, 30, 600000, ["HelperBigChain"]),
        // Said at every such order, also soon after the guest who stops the cook has sat down.
        (0, 100, 0, ["HelperFrozen"]),
        (1, 100, 5000, ["HelperFirstCustomer", "HelperLastCustomer"]),
    ];

    public static void AddTo(BundleDraft bundle)
    {
        var entries = new JsonObject();
        foreach (var (priority, percent, pause, reactions) in s_Lines)
        {
            foreach (var reaction in reactions)
            {
                entries[reaction] = new JsonObject
                {
                    ["StringKey"] = $"Speech:[VENUE]:{reaction}",
                    ["DefaultDinerStringKey"] = $"Speech:{reaction}",
                    ["DefaultHotelStringKey"] = $"Speech:{reaction}",
                    ["Priority"] = priority,
                    ["ProbabilityPercent"] = percent,
                    ["CooldownMilliseconds"] = pause,
                    ["EndsWithNextAction"] = reactions == s_Answers || reactions == s_Requests,
                    ["AsksForAction"] = reactions == s_Requests,
                };
            }
        }
        var table = new JsonObject { ["SpeechBubbles"] = entries };
        bundle.Add(SpeechBubbleConfigManager.kFileName, new TextAsset(table.ToJsonString()));
    }
}
