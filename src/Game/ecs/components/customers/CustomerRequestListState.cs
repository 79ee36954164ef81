/*
 * Names the states of an order bubble, numbered from 0 in declaration order, so a member inserted
 * in the middle shifts the values after it.
 */
namespace Marrowick.Game;

/// <summary>State of an order bubble.</summary>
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
