namespace Marrowick.Server;

internal sealed record TutorialTable(TutorialTable.Tutorial[] Tutorials)
{
    /// <summary>Parties that tutorials bring along into a level.</summary>
    public int CountPartiesAdded(LevelPath level) =>
        Tutorials.Count(tutorial => tutorial.AddsPartyIn == level.ToString());

    /// <param name="After">"start", or the level after whose first star it opens.</param>
    /// <param name="TriggerType">With its value, what starts it in the game.</param>
    /// <param name="Assets">Its step file.</param>
    internal sealed record Tutorial(
        int Id, string Name, string After, string TriggerType, string TriggerValue,
        TutorialAnswer.Asset[] Assets)
    {
        /// <summary>Has to be complete too, or 0.</summary>
        public int AfterQuest { get; init; }

        /// <summary>It comes too late once this level is passed; empty for never.</summary>
        public string Until { get; init; } = "";

        /// <summary>The same for a quest, or 0.</summary>
        public int UntilQuest { get; init; }

        /// <summary>Paid at the end, also to whoever skips it.</summary>
        public ItemQuantity[] Awards { get; init; } = [];

        public bool IsSkippable { get; init; }

        /// <summary>Dates that the game goes by; "kOther:4001" while it comes in place of another.</summary>
        public string[] Tags { get; init; } = [];

        /// <summary>What steps can ask for.</summary>
        public Claim[] Claims { get; init; } = [];

        /// <summary>The level that gets one more party by it; empty for none.</summary>
        public string AddsPartyIn { get; init; } = "";
    }

    /// <param name="BetterSupplyId">The price of the second level of this dish comes besides; 0 for none.</param>
    internal sealed record Claim(string Name, int BetterSupplyId = 0, ItemQuantity[]? Items = null);
}
