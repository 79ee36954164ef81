namespace Marrowick.Server;

internal sealed record TutorialTable(TutorialTable.Tutorial[] Tutorials)
{
    /// <summary>Number of parties that tutorials add to a level.</summary>
    public int CountPartiesAdded(LevelPath level) =>
        Tutorials.Count(tutorial => tutorial.AddsPartyIn == level.ToString());

    /// <param name="After">"start", or the level whose first star unlocks it.</param>
    /// <param name="TriggerType">Event in the game that starts it, together with its value.</param>
    /// <param name="Assets">File with its steps.</param>
    internal sealed record Tutorial(
        int Id, string Name, string After, string TriggerType, string TriggerValue,
        TutorialAnswer.Asset[] Assets)
    {
        /// <summary>Quest that also has to be complete; 0 for none.</summary>
        public int AfterQuest { get; init; }

        /// <summary>Dish that the player also has to have learned for the fish van; 0 for none.</summary>
        public int AfterRecipe { get; init; }

        /// <summary>Level after which it is no longer shown; empty for none.</summary>
        public string Until { get; init; } = "";

        /// <summary>Quest after which it is no longer shown; 0 for none.</summary>
        public int UntilQuest { get; init; }

        /// <summary>What the player learns in it. It is no longer shown once they have done that; empty for none.</summary>
        public string UntilDone { get; init; } = "";

        /// <summary>Given at the end, also if it is skipped.</summary>
        public ItemQuantity[] Awards { get; init; } = [];

        public bool IsSkippable { get; init; }

        /// <summary>Whether it waits until every level of the restaurants beside the story has been won.</summary>
        public bool AwaitsRestaurants { get; init; }

        /// <summary>Dated tags for the game; "kOther:4001" if it replaces another tutorial at that time.</summary>
        public string[] Tags { get; init; } = [];

        /// <summary>Rewards that steps can request.</summary>
        public Claim[] Claims { get; init; } = [];

        /// <summary>Level to which it adds a party; empty for none.</summary>
        public string AddsPartyIn { get; init; } = "";
    }

    /// <param name="BetterSupplyId">Dish whose second level's price is added for players who lack it; 0 for none.</param>
    internal sealed record Claim(string Name, int BetterSupplyId = 0, ItemQuantity[]? Items = null);
}
