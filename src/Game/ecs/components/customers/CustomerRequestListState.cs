namespace Marrowick.Game;

/// <summary>What an order bubble is doing.</summary>
public enum CustomerRequestListState
{
    None,
    FoodAppear_UNUSED,
    Intro,
    Outro_UNUSED,
    Static,
    TransitToHighLight,
    FoodAppearHighLight_UNUSED,
    IntroHighLight_UNUSED,
    OutroHighLight,
    StaticHighLight_UNUSED,
}
