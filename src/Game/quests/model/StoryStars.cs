using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tells players how many stars the story needs next, where they can spend them on something else.</summary>
internal static class StoryStars
{
    /// <summary>
    /// Returns a line with the next price of the story and the level to win before, or "" when nothing is left to build.
    /// </summary>
    public static string DescribeNextPrice() => QuestUtils.FindNextBuildingOfStory() switch
    {
        { Price: [] } => "",
        { Price: var price, Level: { } level } => StringManager.Instance.GetString(
            "Map:ForStory:AfterLevel", [Format(price), LevelNames.GetNameInSentence(level)]),
        { Price: var price } => StringManager.Instance.GetString("Map:ForStory", [Format(price)]),
    };

    /// <summary>Shows that line beside looks which cost stars, unless the story itself asks for their place.</summary>
    public static void ShowNextPriceFor(Label label, MapItemGroup? group)
    {
        label.Text = DailyGoalDeepLinkHelper.DoesMapItemGroupHaveMapItemsPurchasableForStars(group)
            && QuestUtils.FindNextBuildingOfStory().GroupId != group!.id
                ? DescribeNextPrice()
                : "";
        label.SceneObject.Parent!.IsActive = label.Text != "";
    }

    /// <summary>Returns a line that says what stars are for after the story.</summary>
    public static string DescribeUseAfterStory() => StringManager.Instance.GetString(
        DailyGoalDeepLinkHelper.IsLookLeftForStars ? "Map:StarsForLooks" : "Map:StarsBoughtAll");

    /// <summary>Names a button that leads to what stars can buy now.</summary>
    public static string NamePurchaseButton() => DailyGoalDeepLinkHelper.HasQuestForStars
        ? StringManager.Instance.GetString("Map:SpendStars")
        : NameButtonForLooks();

    /// <summary>Names a button that leads to looks for the stars which the story does not need next.</summary>
    public static string NameButtonForLooks()
    {
        const int stars = (int)StaticConfig.CurrencyType.kNeighborhood1Star;
        var spare = PlayerDataController.Instance.GetCurrencyBalance(stars)
            - QuestUtils.FindNextBuildingOfStory().Price.Sum(static line => line.quantity);
        return spare < 1
            ? StringManager.Instance.GetString("Map:SpendStars")
            : StringManager.Instance.GetString(
                "QuestModal:Slot:NewLooks", [Format(new ItemQuantity(AwardableItemType.Currency, stars, spare))]);
    }

    private static string Format(params ItemQuantity[] stars) =>
        IconUtils.FormatItemQuantitiesWithInlineIconTag(stars, " ").TrimEnd();
}
