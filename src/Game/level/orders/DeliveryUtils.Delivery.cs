namespace Marrowick.Game;

public static partial class DeliveryUtils
{
    /// <summary>Single delivery of supplies to a station.</summary>
    private sealed class Delivery(GameEntity station, GameContext context, int overrideProcessingTime) : IDisposable
    {
        /// <summary>Empty when the station itself has made the request.</summary>
        public List<GameEntity> Customers { get; } = Lists.Take();

        public List<GameEntity> Requests { get; } = Lists.Take();

        public List<GameEntity> Supplies { get; } = Lists.Take();

        public void Dispose()
        {
            Lists.Return(Customers);
            Lists.Return(Requests);
            Lists.Return(Supplies);
        }

        /// <returns>Whether anything was delivered.</returns>
        public bool DeliverMatchingSupplies(bool exactMatches)
        {
            var carried = Supplies.Count;
            if (carried == 0 || Requests.Count == 0)
                return false;

            // Guests with a coin meter repeat their request until the meter is full. Each visit serves it once, because
            // what the heroine still carries may be meant for others.
            var repeats = CoinMeterUtils.RequestWillRepeatForACoinMeterAndOrderIsRepeatable(Customers);
            var isComplete = repeats ? FillCoinMeter(exactMatches) : FulfillRequests(exactMatches);
            if (Supplies.Count < carried)
                BriskoPointsUtils.AddPointsForOrderInCookingLevel(isComplete, Customers, context);
            if (isComplete && Customers.Count > 0)
                FinishCustomersRequests(Customers, station, context, overrideProcessingTime);
            else if (isComplete)
                FinishStationRequests(station, context);
            return Supplies.Count < carried;
        }

        /// <summary>
        /// Fulfils requests from the last slot to the first. Each delivery moves an open request forward from a later
        /// slot, which has already been checked.
        /// </summary>
        private bool FulfillRequests(bool exactMatches)
        {
            var list = CustomerRequestLayoutUtils.FindList(station, context);
            var open = Requests.Count;
            for (var i = Requests.Count - 1; i >= 0; i--)
            {
                if (TryHandOver(Requests[i], exactMatches) is not { } served)
                    continue;
                // The table shows what was served, not what was asked for.
                if (served != Requests[i].supply.config)
                    Requests[i].ReplaceSupply(served);
                CustomerRequestLayoutUtils.FulfillRequest(context, list, Requests[i], Customers);
                open--;
            }
            return open == 0;
        }

        private bool FillCoinMeter(bool exactMatches)
        {
            var carried = Supplies.Count;
            for (var i = Requests.Count - 1; i >= 0; i--)
            {
                if (TryHandOver(Requests[i], exactMatches) is not null && CoinMeterUtils.AnyCustomerFull(Customers))
                    return true;
            }
            if (CoinMeterUtils.AnyCustomerFull(Customers))
                return true;
            if (Supplies.Count < carried)
                CustomerRequestLayoutUtils.Repeat(CustomerRequestLayoutUtils.FindList(station, context), context);
            return false;
        }

        /// <returns>What was served, if anything.</returns>
        private Supply? TryHandOver(GameEntity request, bool exactMatches)
        {
            if (Supplies.Find(supply => IsAccepted(supply, request, exactMatches)) is not { } accepted)
                return null;
            var config = accepted.supply.config!;
            if (Customers.Count > 0)
                Please(accepted, exactMatches ? null : Match(accepted, request));
            Supplies.Remove(accepted);
            if (!config.isSelfServe)
                Remove(accepted, context);
            LevelStatsUtils.AddToSuppliesServed(config.id, 1);
            return config;
        }

        /// <summary>
        /// Returns whether the supply is accepted. The right supply in the wrong colour is not an exact match. Stations
        /// with no colour or all colours accept any.
        /// </summary>
        private bool IsAccepted(GameEntity supply, GameEntity request, bool exactMatches)
        {
            var match = Match(supply, request);
            if (!match.isExactMatch)
                return !exactMatches && match.isSufficientMatch;
            var hasRightColour = !GameEntityTagUtils.HasTag(supply, GameEntityTag.ColorMatchItem)
                || StationUtils.TakeNextColor(station) is StationColor.kNone or StationColor.kAll
                || supply.hasColor && supply.color.color == station.color.color;
            return hasRightColour == exactMatches;
        }

        private void Please(GameEntity supply, SupplyUtils.SupplyMatchResult? nearMatch)
        {
            var constants = StaticConfigController.Instance.GetConstants()!;
            CustomerUtils.AddPendingEarnings(Customers, supply.supply.config);
            EntityHappinessUtils.Add(station, constants.happinessChangeDeliveryPartial, context, playAnim: true);
            if (GameEntityTagUtils.HasTag(supply, GameEntityTag.ColorMatchItem))
                ColorMatchUtils.CheckColorMatch(station, supply, context);
            if (nearMatch is null)
                return;
            EntityHappinessUtils.Add(station, constants.happinessChangeDeliveryInexact, context, playAnim: true);
            if (nearMatch.Value.feedbackString is { Length: > 0 } complaint)
                SpeechBubbleUtils.Add(
                    context, ReactionType.Customer, "CustomerInexactDelivery", Customers[0].id.value, [complaint]);
        }
    }
}
